import { chromium } from 'playwright';
import { findBrowser } from '../../scripts/prepare.mjs';

const needlessFeatures = [
  // For each new phone Chromium would load pages for its address bar, which costs more than the app does.
  'WebUIOmniboxPopup,WebUIOmniboxAimPopup,SpareRendererForSitePerProcess',
  // From Playwright's own list, which this one replaces.
  'AvoidUnnecessaryBeforeUnloadCheckSync,DestroyProfileOnBrowserClose,HttpsUpgrades,LensOverlay,MediaRouter',
  'PaintHolding,OptimizationHints,NetworkTimeServiceQuerying,AimEnabled,PreconnectToSearch',
];

export const launchBrowser = () =>
  chromium.launch({ executablePath: findBrowser(), args: [`--disable-features=${needlessFeatures}`] });
