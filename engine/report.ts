let listener = (error: unknown): void => console.error(error);

/** Takes the errors of functions that the engine calls. So one fault doesn't stop the frame for everybody. */
export function report(error: unknown): void {
  listener(error);
}

/** Sets who hears of such errors: the game's log, or a test that must fail. */
export function onError(call: (error: unknown) => void): void {
  listener = call;
}
