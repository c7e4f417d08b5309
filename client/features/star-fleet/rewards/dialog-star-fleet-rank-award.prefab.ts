/*
 * Lays out the reward dialog: a podium with three places on top, the list of point chests below
 * it, and the fleet's points with a button at the foot. The nodes that the dialog needs later are
 * gathered in `parts` and handed to its component as fields, so their names must match the fields
 * there.
 */
import { Node, prefab, TouchBlocker } from '#engine';
import { button, dialog, list, tag, text, well } from '#ui/kit';
import { texts } from '#ui/theme';
import { part } from '../race/parts';
import { DialogStarFleetRankAward } from './dialog-star-fleet-rank-award';

/** The tops of the podium, from the first place on. */
const PLACES = [
  [0, -52],
  [-192, -74],
  [192, -86],
] as const;

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-star-fleet-rank-award', '活动奖励', 660, 1060);
  // Leaves room above the panel for the chest that opens.
  panel.y = -60;
  const podium = part(panel, 'podium', { y: 296 });
  tag(podium, '排名奖励', 'sun', { x: -216, y: 112 });
  const boxPlaces = PLACES.map(([x, y], index) => podium.addChild(new Node({ name: `place_${index + 1}`, x, y })));
  const ownMark = tag(podium, '我', 'coral', { name: 'own', active: false }).node;

  text(panel, '积分奖励', texts.body, { y: 112 });
  const pointList = list(well(panel, 600, 484, { y: -162 }), 572, 460);
  text(panel, '公会积分', texts.note, { x: -290, y: -458, anchorX: 0 });
  part(panel, 'score', { x: -142, y: -456 });
  const scoreLabel = text(panel, '', texts.heading, { name: 'points', x: -110, y: -458, anchorX: 0 });
  const pointRankBtn = button(panel, '成员贡献', { size: 'small', paint: 'mint', x: 200, y: -458, width: 190 }).button;

  // Added after the panel's other content, so that a chest moved into it appears in front of them.
  const spareContainer = panel.addChild(new Node('opening'));
  // Starts inactive. The dialog turns it on while the chest for the fleet's place opens, to keep
  // taps away until then.
  const inputCover = node.addChild(new Node({ name: 'claim-cover', width: 4000, height: 4000, active: false }));
  inputCover.add(TouchBlocker);
  const parts = { boxPlaces, ownMark, pointList, scoreLabel, pointRankBtn, spareContainer, inputCover };
  return node.add(DialogStarFleetRankAward, { popNode: panel, closeBtnArray: [close], ...parts }).node;
}, 'fleet-race');
