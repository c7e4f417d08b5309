/** In ms. Race, tasks and machine are all covered or locked while they wait for an answer. */
export const limit = 10_000;
