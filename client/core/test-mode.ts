/** `isTest` is true from the start of a test scene on. It ships, unlike those scenes, because views read it. */
export const TestMode = { isTest: false };
