import type { Node, NodeFields } from '#engine';
import { picture, progress, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { PlanetInfoBoard } from './planet-info-board';

/** The signboard, 440 × 184, without the component that fills it in. It needs the atlas `planet`. */
export function boardParts(parent: Node, fields?: NodeFields) {
  const { node } = picture(parent, 'planet/signboard', { name: 'info-board', ...fields });
  const plate = picture(node, 'planet/level-plate', { x: -134, y: -52, width: 100 }).node;
  const planetExpProgress = progress(node, { x: 54, y: -51, width: 262 });
  planetExpProgress.progress = 0;
  const parts = {
    planetNameLabel: text(node, '', texts.title, { y: 46, width: 340, height: 52, overflow: 'name' }),
    planetIdLabel: text(node, '', texts.note, { x: -182, y: -7, anchorX: 0 }),
    planetMemberAmountLabel: text(node, '', texts.note, { x: 184, y: -7, anchorX: 1 }),
    planetLevelLabel: text(plate, '', texts.mark, { y: 2 }),
    planetExpLabel: text(planetExpProgress.node, '', texts.label),
    planetExpProgress,
  };
  return { node, parts };
}

/** The board of the player's guild. After `unbindEvents`, `setPlanetInfo` can show any other guild. */
export function infoBoard(parent: Node, fields?: NodeFields): PlanetInfoBoard {
  const { node, parts } = boardParts(parent, fields);
  return node.add(PlanetInfoBoard, parts);
}
