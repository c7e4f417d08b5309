import { getUserData } from '#core/save/save';
import { assets, clock, Node } from '#engine';
import { registerHeadImgLoader } from '#ui/atlas/register-head-image';
import { Costume } from '../../client/features/costume/costume.api';
import { costume } from '../../client/features/costume/costume.feature';
import { faceOf } from './lists';

/** Teams of twenty for a guilds' race. The player is in the first. No two members have the same costume or face. */
export async function fullTeams(count: number, Score: number) {
  await assets.open('content/resources.json');
  registerHeadImgLoader();
  costume.start?.();
  await Costume.manager!.loadSkinCfg();
  getUserData().userID = '1';
  const user = (number: number) => ({ UserId: `${number}`, Skin: 10 + number, Score, Avatar: faceOf(number) });
  return Array.from({ length: count }, (_, TeamId) => ({
    TeamId,
    PlanetId: `${418078 + TeamId}`,
    PlanetName: '星光茶园',
    Users: Array.from({ length: 20 }, (_, seat) => user(1 + 20 * TeamId + seat)),
  }));
}

/** Lets a race run to its end, and counts the nodes that it makes. */
export function nodesMadeWhile(root: Node, isRacing: () => boolean): number {
  // PixiJS numbers what is drawn. So a new node has a higher number than one that waited in its pool.
  const newest = new Node().display.uid;
  const made = new Set<Node>();
  while (isRacing()) {
    clock.step(0.1);
    root.walk((node) => node.display.uid > newest && made.add(node));
  }
  return made.size;
}
