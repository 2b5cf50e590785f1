import { html, nothing, type TemplateResult } from 'lit-html';
import type { GeoMap } from '../../../platform/map';
import { PhoneView } from '../ui/view/PhoneView';
import { MapPanel } from './MapPanel';

/**
 * A screen that a map fills. It gets its map in `onMap`, and hears it through `listen`. What lies on the map is
 * `overMap`, what stands below it `footer`.
 */
export abstract class MapView extends PhoneView {
  protected override swipeBack = false;
  /** The two keys at the right edge. */
  protected hasZoomKeys = false;
  /** None until the library has loaded. */
  protected map: GeoMap | null = null;
  private readonly mapPanel = new MapPanel((listener) => this.onNetwork(listener));

  override onLoad(): void {
    super.onLoad();
    this.openMap();
  }

  /** The map stands, and the screen is still there. */
  protected abstract onMap(map: GeoMap): void;

  /** Keys and panels, each with `position: absolute`. */
  protected overMap(): TemplateResult | typeof nothing {
    return nothing;
  }

  protected override content() {
    return html`${this.mapPanel.element}${this.overMap()}`;
  }

  /** A screen that has to learn something before it shows a map overrides this, and calls it then. */
  protected async openMap(): Promise<void> {
    const map = await this.mapPanel.open({ hasZoomKeys: this.hasZoomKeys });
    if (!this.isActive) return;
    this.map = map;
    this.atEnd(() => map.clearOverlays());
    this.onMap(map);
    this.draw();
  }
}
