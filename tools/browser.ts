import { type Browser, chromium } from 'playwright-core';
import { findBrowser } from './setup.mjs';

/** The browser of this machine. It draws WebGL in software, so pictures are those that players see, or has none at all. */
export function openBrowser({ hasCard = true } = {}): Promise<Browser> {
  const executablePath = findBrowser();
  if (!executablePath)
    throw new Error(
      'No Chromium found: install Debian\'s package "chromium", or set CHROMIUM to the path of a browser',
    );
  const args = hasCard ? ['--use-angle=swiftshader', '--enable-unsafe-swiftshader'] : ['--disable-gpu'];
  return chromium.launch({ executablePath, args: [...args, '--disable-audio-output'] });
}
