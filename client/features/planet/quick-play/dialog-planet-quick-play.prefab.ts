/*
 * Builds the dialog in which a member picks a game, with a height that follows from the rows it
 * will hold. The games are filtered first, since their number sets the height of the list and of
 * the panel around it. Then come the game rows, a line of words and, where there are promoted
 * games, a shelf of them. The rows' components go to `DialogPlanetQuickPlay`, which updates their
 * badges later.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Layout, Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { caption, list, picture, redDot, row, tag, text } from '#ui/kit';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { faded, texts } from '#ui/theme';
import { galaxyDialog } from '../galaxy/galaxy';
import { EPlanetCpsType, EPlanetTaskType } from '../planet.api';
import { DialogPlanetQuickPlay } from './dialog-planet-quick-play';
import { type Game, games, otherGames } from './games';
import { PlanetQuickCpsItem, PlanetQuickPlayItem } from './planet-quick-play-item';

const WIDTH = 640;
/** The heights of a game with room for its badge, of the note, and of the row of the maker's other games. */
const ROW = 164;
const LINE = 64;
const CPS = 150;
/** The panel's room above and below the list, and the list's greatest height. */
const MARGIN = { top: 66, bottom: 34 };
const TALLEST = 1064;

export default prefab(
  () => {
    // A game without `isListed` gives undefined here, which counts as listed.
    const listed = games.filter((game) => game.isListed?.() ?? true);
    const promoted = otherGames.filter(
      ({ key }) => isPlatform(Platform.wx) && GameModelDataManager.instance.getActivityServerInfo(key),
    );
    // Six games and the note need 6 × 164 + 64 = 1048, which fits. With the shelf it would be
    // 1198, so the list stops at 1064 and the panel is 1064 + 100 = 1164 high.
    const height = Math.min(TALLEST, listed.length * ROW + LINE + (promoted.length > 0 ? CPS : 0));
    const size = [690, height + MARGIN.top + MARGIN.bottom] as const;
    const { node, panel, close, veil } = galaxyDialog('dialog-planet-quick-play', '玩法选择', ...size);
    panel.y = -28;
    // The margin is larger above than below, so the list sits (34 - 66) / 2 = -16 from the panel's
    // middle.
    const { content } = list(panel, WIDTH, height, { y: (MARGIN.bottom - MARGIN.top) / 2 });
    // `ROW` already holds the gap between games. Spacing on top of it would make the content
    // taller than the height worked out above.
    content.get(Layout)!.spacingY = 0;
    const items = listed.map((game) => gameRow(content, game));
    const line = content.addChild(new Node({ name: 'note', width: WIDTH, height: LINE }));
    const note = promoted.length > 0 ? '咪波咪波出品小游戏' : '更多玩法，敬请期待';
    text(line, note, faded(texts.note), { y: -4 });
    if (promoted.length > 0) {
      const shelf = content.addChild(new Node({ name: 'other-games', height: CPS }));
      shelf.add(Layout, { spacingX: 10 });
      for (const game of promoted) cpsRow(shelf, game);
    }
    return node.add(DialogPlanetQuickPlay, { popNode: panel, closeBtnArray: [close], veil, items }).node;
  },
  'planet',
  'planet-games',
);

function gameRow(parent: Node, game: Game): PlanetQuickPlayItem {
  // The enum's reverse mapping gives the member's key, which also names the pictures: `mahjong`
  // leads to `planet-games/mahjong` and `planet-games/mahjong-emblem`. Renaming a member means
  // renaming its pictures.
  const name = EPlanetTaskType[game.taskType];
  const node = parent.addChild(new Node({ name, width: WIDTH, height: ROW }));
  const card = picture(node, `planet-games/${name}`, { name: 'card', y: -7 }).node;
  const emblem = picture(card, `planet-games/${name}-emblem`, { name: 'emblem', x: 190, y: -56, anchorY: 0 }).node;
  text(card, game.name, { ...texts.title, size: 44 }, { x: -280, y: 26, anchorX: 0 });
  text(card, game.line, texts.mark, { x: -282, y: -30, anchorX: 0 });
  const mask = picture(card, 'planet-games/mask', { name: 'mask' }).node;
  picture(mask, 'planet-games/lock', { x: 266, y: -20 });
  const taskBadge = tag(card, '任务', 'coral', { name: 'task', x: 84, y: 62 }).node;
  const timeLabel = caption(card, '', { x: 210, y: -50 }).label;
  if (game.dot) {
    const path = `game,planet,planetGameChoice,${game.dot}` as const;
    redDot(card, '', { x: 296, y: 60, scale: 0.7 }).node.add(RedDotUi, { path });
  }
  const btn = card.add(UiButton, { clickScale: 0.97 });
  return node.add(PlanetQuickPlayItem, { game, btn, timeLabel, taskBadge, mask, emblem });
}

/**
 * Three cells of 202 with two gaps of 10 take 626, which fits the list's width of 640.
 */
function cpsRow(parent: Node, { name, gameType }: (typeof otherGames)[number]): void {
  const node = row(parent, 202, CPS - 6, { name: `cps-${EPlanetCpsType[gameType]}` });
  picture(node, `planet-games/${EPlanetCpsType[gameType]}-emblem`, { y: 22, scale: 0.66 });
  text(node, name, texts.note, { y: -38 });
  node.add(PlanetQuickCpsItem, { gameType, btn: node.add(UiButton) });
}
