import L from 'leaflet';

/** Between two tiles, in milliseconds. */
const pace = 12;
/** How soon a tile that didn't come is asked for again, in milliseconds. The pause doubles up to the longest. */
const firstPause = 2000;
const longestPause = 32_000;

/**
 * A new view needs a dozen tiles. Asked for at once, and coming in at once, they make a cheap phone miss several frames:
 * here they go one after the other, from the middle outwards.
 */
export class PacedTiles extends L.TileLayer {
  private waiting = 0;

  protected override createTile(coords: L.Coords, done: L.DoneCallback): HTMLElement {
    const tile = new Image();
    const address = this.getTileUrl(coords);
    let pause = firstPause;
    tile.alt = '';
    tile.addEventListener('load', () => this._tileOnLoad(done, tile));
    tile.addEventListener('error', () => {
      this._tileOnError(done, tile, new Error(address));
      // A map that stands still would keep the hole, also once the network is back.
      setTimeout(() => {
        if (tile.isConnected) tile.src = address;
      }, pause);
      pause = Math.min(2 * pause, longestPause);
    });
    setTimeout(
      () => {
        this.waiting--;
        // The map may have moved on.
        if (tile.parentNode) tile.src = address;
      },
      pace * ++this.waiting,
    );
    return tile;
  }

  /** Leaflet breaks a tile's request off by loading an empty picture in its place; one that has none on its way is spared that. */
  _removeTile(key: string): void {
    const isLoading = (this._tiles[key]?.el as HTMLImageElement | undefined)?.complete === false;
    Reflect.get((isLoading ? L.TileLayer : L.GridLayer).prototype, '_removeTile').call(this, key);
  }
}
