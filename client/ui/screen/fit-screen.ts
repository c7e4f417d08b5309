import { stage } from '#engine';

/**
 * On tablets and the like the whole height of the design is on the screen, with more at its sides; on all others the
 * whole width. A scene calls it before it builds anything.
 */
export function fitScreen(): void {
  const { width, height } = stage.visible;
  stage.fit = height / width < 16 / 9 ? 'height' : 'width';
}
