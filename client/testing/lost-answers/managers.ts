/** All managers of the game, and the doors to features. In `tools/lost/sweep.ts` the bundler adds each to the list. */
export const managers: object[] = [];

export function known<Manager extends object>(manager: Manager): Manager {
  managers.push(manager);
  return manager;
}
