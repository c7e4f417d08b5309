// PixiJS asks for a navigator as soon as it is imported; Node 20 has none.
globalThis.navigator ??= { userAgent: 'node' } as Navigator;
