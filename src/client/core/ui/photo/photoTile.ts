import './photoTile.css';
import { html, nothing } from 'lit-html';

export interface PhotoTile {
  readonly label: string;
  /** The Base64 text of a JPEG. Without it and `picture` the tile asks for a photo. */
  readonly photo?: string | null;
  /** The address of a picture that stands in for a photo. */
  readonly picture?: string;
  readonly onTap: () => void;
}

export const jpegAddress = (photo: string) => `data:image/jpeg;base64,${photo}`;

/** A square that shows a photo or asks for one, above its label. */
export function photoTile({ label, photo, picture, onTap }: PhotoTile) {
  const address = photo ? jpegAddress(photo) : picture;
  return html`<button class="photoTile" ?data-empty=${!address} @click=${onTap}>
    <span class="frame"><img src=${address ?? 'images/core/add-photo.png'} alt="" /></span>
    ${label ? html`<span class="label">${label}</span>` : nothing}
  </button>`;
}

/** Three in a line; they belong in a card. */
export function photoTiles(tiles: readonly PhotoTile[]) {
  return html`<div class="photoTile_grid">${tiles.map(photoTile)}</div>`;
}
