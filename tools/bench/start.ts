/** Notes under a name when the next picture is on the screen, in milliseconds since the page was asked for. */
export function pictureShown(name: string): Promise<void> {
  return new Promise((done) => {
    requestAnimationFrame(() =>
      setTimeout(() => {
        Object.assign(window, { [name]: performance.now() });
        done();
      }),
    );
  });
}
