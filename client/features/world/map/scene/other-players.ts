import { type AllUserNearByNtfInfo, UserActionData, type UserActiveData } from '#messages/world';
import { cellPosition, placeOf, type TileCoord } from '../cells';
import type { MiboMoveSceneMgr } from '../mibo-move-scene-mgr';
import { directionOf, plus, walkTime } from './walkers';

const { Move, Online, Outline } = UserActionData.Action;

/** Puts all other players where the server lists them, even if they were still walking. */
export function placeOthers({ tiles, walkers, SelfUid }: MiboMoveSceneMgr, { showData }: AllUserNearByNtfInfo): void {
  for (const { nodeCoord, users: listed } of showData) {
    const users = listed.filter(({ uid }) => uid !== SelfUid);
    tiles.at(nodeCoord)?.content.setUserData({ users });
    for (const { uid } of users) walkers.drop(uid);
  }
}

/** Somebody has come, gone or taken a step. */
export function followOther(
  map: MiboMoveSceneMgr,
  user: UserActiveData,
  { curCoord, oldCoord, actionType }: UserActionData,
): void {
  const { tiles, walkers } = map;
  const target = tiles.at(curCoord);
  const source = tiles.all.find(({ content }) => content.findMibo(user.uid));
  if (actionType === Move) walk(map, user, oldCoord ?? curCoord!, curCoord!);
  else if (actionType === Online && source && source !== target) walk(map, user, source.ground.coord, curCoord!);
  else {
    if (actionType === Online) target?.content.addUser(user);
    else if (actionType === Outline) target?.content.removeUser(user.uid)?.node.destroy();
    // Otherwise a walk that still runs would bring the player back at its end, with their old looks.
    walkers.drop(user.uid);
  }
}

function walk(map: MiboMoveSceneMgr, user: UserActiveData, from: TileCoord, to: TileCoord): void {
  const { tiles, walkers, _bgSize: size } = map;
  const source = tiles.all.find(({ content }) => content.findMibo(user.uid)) ?? tiles.at(from);
  let mibo = source && walkers.take(user.uid, source.content);
  if (!mibo) {
    // The mibo gets its player's looks when it has arrived.
    mibo = map.miboPf();
    walkers.put(user.uid, mibo, cellPosition(from, size));
    mibo.setSkin();
  }
  const target = tiles.at(to)?.content;
  const [start, end] = [placeOf(mibo.node), target ? plus(target.node, target.getNextPos()) : cellPosition(to, size)];
  walkers.walk(user.uid, {
    title: user.title,
    to: end,
    moveTime: walkTime(start, end),
    dir: directionOf(start, end),
    zIndex: 0,
    arrive: () => tiles.at(to)?.content.addUser(user),
  });
}
