/** Notes when the next picture is on the screen, in milliseconds since the page was asked for. */
export function pictureShown(): void {
  requestAnimationFrame(() => setTimeout(() => Object.assign(window, { firstPicture: performance.now() })));
}
