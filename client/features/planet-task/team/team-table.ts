/*
 * Lays out the table for one of two games and supplies the factories with which
 * `DialogPlanetTeamTable` adds mibos and faces. Locating points, chairs and coin columns come from
 * one list in one order; the names of points and columns count from 1, while seats count from 0.
 * Chairs, table, coins and mibos are siblings, so their `zIndex` decides which hides which. The
 * groups of points and faces stand at the table's origin, so a point's coordinates also hold for a
 * mibo or a face.
 */
import { Node, type Point, tween } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { picture, tag } from '#ui/kit';
import { crowdMibo } from '#ui/mascot/crowd-mibo';
import { DialogPlanetTeamMember, SEATS_A_SIDE, seatOrder } from './dialog-planet-team-member';
import { DialogPlanetTeamMemberScore } from './dialog-planet-team-member-score';
import { DialogPlanetTeamMemberAvatar, DialogPlanetTeamTable } from './dialog-planet-team-table';

/** Five seats at each edge, the left half first. The table stands on its corner, so that no mibo hides a neighbour. */
const seats: Point[] = [-1, 1].flatMap((side) =>
  Array.from({ length: SEATS_A_SIDE }, (_, at) =>
    at < 5
      ? { x: side * (42 + 56 * at), y: -262 + 46 * at }
      : { x: side * (262 - 56 * (at - 5)), y: 28 + 41 * (at - 5) },
  ),
);

/** Where a seat's coins stand on the table. */
const columnOf = ({ x, y }: Point): Point => ({ x: x * 0.66, y: y * (y < 0 ? 0.5 : 0.7) });

/** The table is drawn after the members behind it, and before those in front. */
const TABLE_ORDER = 5.5;

export function teamTable(game: 'mahjong' | 'fennix'): DialogPlanetTeamTable {
  const node = new Node({ name: `dialog-planet-team-table-${game}`, y: 18 });
  const points = node.addChild(new Node('seats'));
  picture(node, `planet-team-table/${game}`, { name: 'table', y: -24, zIndex: TABLE_ORDER });
  const coinContainer = node.addChild(new Node({ name: 'coins', zIndex: TABLE_ORDER }));
  // Above the highest seat order, 20, so no mibo covers a face.
  const faces = node.addChild(new Node({ name: 'faces', zIndex: 99 }));
  for (const [index, seat] of seats.entries()) {
    points.addChild(new Node({ name: `mibo_${index + 1}`, ...seat }));
    // The first seat at (-42, -262) has its coins at (-27.72, -131), nearer the middle.
    coinContainer.addChild(new Node({ name: `coin_${index + 1}`, ...columnOf(seat) }));
    // Just behind its own mibo but on the same side of the table: index 4 has order 6 and its
    // chair 5.9, index 5 has 5 and 4.9, with the table at 5.5 between them.
    picture(node, `planet-team-table/${game}-seat`, { name: 'seat', ...seat, zIndex: seatOrder(index) - 0.1 });
  }
  // Coins are cloned from this hidden node. Its height is the step between them, so the fifth coin
  // rests at y 20.
  const coinItemNode = node.addChild(new Node({ name: 'chip', height: 4, active: false }));
  picture(coinItemNode, 'planet-team-table/base', { name: 'base' });
  for (const look of [0, 1, 2]) picture(coinItemNode, `planet-team-table/coin-${look}`, { name: 'coin' });
  return node.add(DialogPlanetTeamTable, {
    makePlayer: () => player(node),
    makeAvatar: () => face(faces),
    playersLocatePointsContainerNode: points,
    playerScore: node.add(DialogPlanetTeamMemberScore, { coinContainer, coinItemNode }),
    heads: node.add(HeadAtlasDialogBase),
  });
}

function player(parent: Node) {
  const node = parent.addChild(new Node('member'));
  // Beside the figure, not in it, because the figure has scale 0 at first and would hide the star
  // too.
  const loadingNode = picture(node, 'planet-task/star', { name: 'loading', y: 24, width: 26, height: 26 }).node;
  tween(loadingNode)
    .forever(tween(loadingNode).by(1, { angle: -360 }))
    .start();
  const figure = node.addChild(new Node('figure'));
  const spine = crowdMibo(figure.addChild(new Node({ name: 'mibo', scale: 0.33 })), 0.45);
  // Also outside the figure, so the area to touch doesn't shrink with it.
  const zone = node.addChild(new Node({ name: 'touch-zone', width: 60, height: 72, y: 36 }));
  const member = node.add(DialogPlanetTeamMember, { spine, figure, loadingNode });
  return { member, button: zone.add(UiButton, { defaultAnim: false }) };
}

function face(parent: Node): DialogPlanetTeamMemberAvatar {
  const node = parent.addChild(new Node('face'));
  const avatarNodeArray = [avatar(node, 36), avatar(node, 36, { shape: 'square', active: false })];
  const selfTipNode = tag(node, '俺', 'sun', { name: 'self-tip', x: 34, y: 18, scale: 0.85 }).node;
  return node.add(DialogPlanetTeamMemberAvatar, { avatarNodeArray, selfTipNode });
}
