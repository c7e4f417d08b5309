/** All managers of the game, and the doors to features. The sweep's bundle hands each over as it is made. */
export const managers: object[] = [];

export function known<Manager extends object>(manager: Manager): Manager {
  managers.push(manager);
  return manager;
}
