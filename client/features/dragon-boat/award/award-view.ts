/*
 * Builds the node tree of the award dialog from a theme's ground, strip, mount and guild boat. The
 * scenery lies in a masked view, while the frame, tabs, title and foot sit on the board around it.
 * The two pages are only passed on as functions, so the dialog decides which of them gets built.
 */
import { Mask, Node, type NodeFields } from '#engine';
import { closeButton, picture, ribbon, tabs, text, veil } from '#ui/kit';
import { texts } from '#ui/theme';
import type { GuildBoat } from '../boat/guild-boats';
import { DialogDragonBoatAward } from './dialog-dragon-boat-award';
import { planetPanel } from './planet-panel';
import { type Mount, selfPanel } from './self-panel';

interface AwardLook {
  ground: string;
  /** The picture that is repeated along the ground. */
  strip: string;
  mount: Mount;
  guildBoat(parent: Node): GuildBoat;
}

const VIEW = { width: 672, height: 900 };
const HORIZON = 300;

export const awardAtlases = ['dragon-boat', 'dragon-boat-boards', 'guild-race'];

/** The award dialog in one theme: a window on a stretch of its course. */
export function awardView({ ground, strip, mount, guildBoat }: AwardLook): Node {
  const node = new Node('dialog-dragon-boat-award');
  const shade = veil(node);
  const board = node.addChild(new Node({ name: 'board', width: VIEW.width, height: VIEW.height + 160, y: -10 }));
  const view = board.addChild(new Node({ name: 'view', ...VIEW }));
  view.add(Mask, { corners: 36 });
  const part = (name: string, fields: NodeFields) => picture(view, `dragon-boat/${name}`, fields);
  part('sky', { width: 760, height: 190, y: HORIZON - 6, anchorY: 0 });
  part('sun', { x: 170, y: HORIZON + 66, scale: 0.6 });
  for (const depth of [0, 1, 2]) part(`far-${depth}`, { y: HORIZON - 2, anchorY: 0, scale: 0.72 });
  // Hangs from the horizon at 300 down to -480, past the view's lower edge at -450, so the mask
  // cuts it and no gap shows.
  part(ground, { width: 760, height: 780, y: HORIZON, anchorY: 1 });
  // A child of the board, not of the view, so the mask doesn't clip it. Pages added to the view
  // later still lie beneath it.
  picture(board, 'dragon-boat-boards/frame', { width: VIEW.width + 22, height: VIEW.height + 22 });

  // 900 / 2 + 22 = 472, just above the view's upper edge at 450. The foot mirrors it at -484.
  const top = VIEW.height / 2 + 22;
  const foot = picture(board, 'dragon-boat-boards/sign', { y: -top - 12, width: 650, height: 66 }).node;
  return node.add(DialogDragonBoatAward, {
    popNode: board,
    veil: shade,
    tabs: tabs(board, ['个人奖励', '星球奖励'], 480, { y: top }),
    titleNode: ribbon(board, '奖励兑换', { paint: 'coral', y: top }).node,
    tipLabel: text(foot, '', texts.mark, { y: 4 }),
    closeBtnArray: [closeButton(board, { x: 312, y: top })],
    makeSelfPanel: () => selfPanel(view, strip, mount),
    makePlanetPanel: () => planetPanel(view, strip, guildBoat),
  }).node;
}
