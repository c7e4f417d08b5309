/** `isTest` holds from the start of a test scene on. It ships, unlike those scenes, for views read it. */
export const TestMode = { isTest: false };
