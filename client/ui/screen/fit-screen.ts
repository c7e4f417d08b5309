import { machine, stage } from '#engine';

/**
 * On tablets and the like the whole height of the design is on the screen, with more at its sides; on all others the
 * whole width. Hosts choose once, before anything is built; a browser's window may change at any time.
 */
export function fitScreen(): void {
  const { width, height } = stage.visible;
  if (machine().host === 'browser') stage.fit = 'whole';
  else stage.fit = height / width < 16 / 9 ? 'height' : 'width';
}
