/** Marks the moment when the next picture is on the screen. The browser counts it from the request for the page. */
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
