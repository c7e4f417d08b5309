/*
 * Lays out the ranking: the three period tabs on top, the list in the middle and the player's own
 * row at the bottom. It only builds the parts; the caller hands them to a `PlanetDonationRank`,
 * which fills them. The rows of the list and the own row both come from `rankRow` and share one
 * `HeadAtlasDialogBase`.
 */
import { bringTypedLetters } from '#core/text/typed-letters';
import type { Node } from '#engine';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { pill, row, text } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { medal } from '#ui/medal';
import { rows } from '#ui/rows';
import { colours, texts } from '#ui/theme';
import { PLANET_INFO_PAGE } from '../../planet/planet.api';
import { PlanetDonationRankItem } from './planet-donation-rank-item';

const { width: WIDTH, height: HEIGHT } = PLANET_INFO_PAGE;
const ROW = 136;
const TABS = 84;

/** The parts of a `PlanetDonationRank`, as large as a page of the guild's info. They need the atlas `medal`. */
export function ranking(page: Node) {
  void bringTypedLetters();
  const heads = page.add(HeadAtlasDialogBase);
  // The order matters, because the index of a tab is the period it asks for. The tabs stand at x
  // -200, 0 and 200.
  const tabs = ['日排行', '周排行', '总排行'].map((name, index) => {
    const tab = pill(page, name, { name: 'period', width: 184, x: (index - 1) * 200, y: HEIGHT / 2 - 36 });
    return { ...tab, button: tab.node.add(UiButton) };
  });
  // Tabs of 84, the own row of 136 and a gap of 14 leave the list HEIGHT - 234. Its centre moves
  // up by (136 + 14 - 84) / 2 = 33 to fit between them.
  const list = rows(page, WIDTH, HEIGHT - TABS - ROW - 14, (parent) => rankRow(parent, heads), {
    y: (ROW + 14 - TABS) / 2,
  });
  const ownRow = Object.assign(rankRow(page, heads), { isSpecialSelfPos: true });
  // This y puts the row's lower edge on that of the page. The row stays hidden until `fill` finds
  // the player.
  ownRow.node.set({ name: 'own-row', y: (ROW - HEIGHT) / 2, tint: colours.lilac, active: false });
  return { tabs, list, ownRow };
}

function rankRow(parent: Node, heads: HeadAtlasDialogBase): PlanetDonationRankItem {
  const node = row(parent, WIDTH - 12, ROW);
  const left = { x: -136, anchorX: 0, align: 'left', width: 220, height: 36, overflow: 'shrink' } as const;
  const right = { x: 238, width: 124, height: 44, overflow: 'shrink' } as const;
  const face = avatar(node, 88, { x: -192, y: 2 });
  return node.add(PlanetDonationRankItem, {
    heads,
    place: medal(node, { x: -272, y: 2 }),
    avatarBtn: face.add(UiButton),
    avatarFrame: face.find('rim')!,
    mibo: miboFigure(node, { x: 128, y: -52, scale: 0.32 }),
    labels: {
      name: text(node, '', texts.line, { ...left, y: 38, overflow: 'name' }),
      area: text(node, '', texts.mark, { ...left, y: 2 }),
      days: text(node, '', texts.mark, { ...left, y: -32 }),
      tip: text(node, '', texts.mark, { ...right, x: 248, y: 26 }),
      amount: text(node, '', texts.body, { ...right, y: -16 }),
    },
  });
}
