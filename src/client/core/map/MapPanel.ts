import './MapPanel.css';
import { html, nothing, render } from 'lit-html';
import type { GeoMap } from '../../../platform/map';
import { isServerThere } from '../isServerThere';
import type { NetworkListener } from '../MyShellEventManager';
import { notSupportedPanel } from '../ui/view/notSupportedPanel';
import { waitingPanel } from '../ui/view/waitingPanel';
import { MapApi } from './MapApi';
import { zoomControls } from './zoomControls';

/** The box of a map, as high as what it stands in. A screen that a map fills is a `MapView`. */
export class MapPanel {
  readonly element = document.createElement('div');
  private readonly onNetwork: (listener: NetworkListener) => void;

  /** `onNetwork` listens until the screen is left. */
  constructor(onNetwork: (listener: NetworkListener) => void) {
    this.onNetwork = onNetwork;
    this.element.className = 'MapPanel';
  }

  /**
   * Loads the library and makes the map, with the service's logo. Where that fails it says so, and tries again with
   * the network or at a tap: the screen may have been left when the map comes.
   */
  async open({ hasZoomKeys = false } = {}): Promise<GeoMap> {
    let isTapped = false;
    while (!(await MapApi.load())) {
      // An older browser asks only once in a page for a script.
      if (isTapped && (await isServerThere())) location.reload();
      isTapped = await this.nextTry();
      render(waitingPanel, this.element);
    }
    const map = MapApi.newMap();
    render(html`${map.element}${hasZoomKeys ? zoomControls(map) : nothing}`, this.element);
    map.addCopyrightLogo(0);
    map.enableScrollWheelZoom();
    return map;
  }

  /** Waits for a reason to try again: true for the user's tap, false for the network that is back. */
  private nextTry(): Promise<boolean> {
    return new Promise((tryAgain) => {
      render(
        notSupportedPanel(() => tryAgain(true)),
        this.element,
      );
      this.onNetwork({ onOnline: () => tryAgain(false) });
    });
  }
}
