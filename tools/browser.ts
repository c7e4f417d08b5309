import { type Browser, chromium } from 'playwright-core';
import { findBrowser } from './setup.mjs';

/**
 * An address bar that nobody sees would cost two seconds of a processor for each page. The browser keeps to the last such
 * list, so this one names what Playwright's does for pages like ours too.
 */
const ABSENT = `
  WebUIOmniboxPopup WebUIOmniboxAimPopup WebUIOmniboxFullPopup AimEnabled LensOverlay MediaRouter PaintHolding
  AvoidUnnecessaryBeforeUnloadCheckSync DestroyProfileOnBrowserClose HttpsUpgrades HttpsFirstBalancedModeAutoEnable
  ThirdPartyStoragePartitioning AvoidCorsURLLoaderRestartOnRedirect OptimizationHints NetworkTimeServiceQuerying
  PreconnectToSearch SpareRendererForSitePerProcess`
  .trim()
  .replaceAll(/\s+/g, ',');

/** The browser of this machine. It draws WebGL in software, so pictures are those that players see, or has none at all. */
export function openBrowser({ hasCard = true } = {}): Promise<Browser> {
  const executablePath = findBrowser();
  if (!executablePath)
    throw new Error(
      'No Chromium found: install Debian\'s package "chromium", or set CHROMIUM to the path of a browser',
    );
  const args = hasCard
    ? ['--use-angle=swiftshader', '--enable-unsafe-swiftshader', '--disable-accelerated-2d-canvas']
    : ['--disable-gpu'];
  return chromium.launch({ executablePath, args: [...args, '--disable-audio-output', `--disable-features=${ABSENT}`] });
}
