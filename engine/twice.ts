/** Devices and apps may refuse a call once, and allow it the next moment. */
export function twice<Result>(call: () => Result): Result {
  try {
    return call();
  } catch {
    return call();
  }
}
