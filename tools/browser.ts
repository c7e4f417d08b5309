import { type Browser, chromium } from 'playwright-core';
import { findBrowser } from './setup.mjs';

/**
 * Features that are switched off. An address bar that nobody sees would cost two seconds of processor time a page. The
 * browser obeys only the last such list, so this one repeats what matters here of Playwright's.
 */
const ABSENT = `
  WebUIOmniboxPopup WebUIOmniboxAimPopup WebUIOmniboxFullPopup AimEnabled LensOverlay MediaRouter PaintHolding
  AvoidUnnecessaryBeforeUnloadCheckSync DestroyProfileOnBrowserClose HttpsUpgrades HttpsFirstBalancedModeAutoEnable
  ThirdPartyStoragePartitioning AvoidCorsURLLoaderRestartOnRedirect OptimizationHints NetworkTimeServiceQuerying
  PreconnectToSearch SpareRendererForSitePerProcess`
  .trim()
  .replaceAll(/\s+/g, ',');

/** Opens this machine's browser. It draws WebGL in software, as players see it. Without `hasCard` it has no WebGL. */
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
