import { Node } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, paintButton, text } from '#ui/kit';
import { texts } from '#ui/theme';
import type { GamePlayModel } from '../wall-list';
import { booth, gameIcon, jumpTo, type OnClickPlay, WallCard } from './wall-card';

const CELL = { width: 146, height: 236 };
const ACROSS = 4;

/** `PlayPlayPopCell`: a tap anywhere on it counts. */
function cell(parent: Node, entry: GamePlayModel, x: number, y: number, onClickPlay: OnClickPlay): void {
  const node = parent.addChild(new Node({ name: 'cell', ...CELL, x, y }));
  gameIcon(node, entry, 116, { y: 54 });
  text(node, entry.name ?? '', texts.mark, { y: -26, width: CELL.width - 6, height: 34, overflow: 'shrink' });
  const play = button(node, '点击进入', { size: 'small', y: -80, scale: 0.9, width: 152 });
  paintButton(play, 'ink', 'small');
  for (const each of [play.button, node.add(UiButton)]) {
    each.onClick(() => {
      jumpTo(entry);
      onClickPlay(entry);
    });
  }
}

/** `PlayPlayPopItem2`: the card of a group. */
export function groupedCard(entries: readonly GamePlayModel[], index: number, onClickPlay: OnClickPlay): Node {
  const rows = Math.ceil(entries.length / ACROSS);
  const { node, box } = booth('playPlayPopItem2', 84 + rows * CELL.height, entries[0]!, index);
  const across = Math.min(ACROSS, entries.length);
  for (const [place, entry] of entries.entries()) {
    const x = ((place % ACROSS) - (across - 1) / 2) * ((CELL.width * ACROSS) / across);
    cell(box, entry, x, ((rows - 1) / 2 - Math.floor(place / ACROSS)) * CELL.height - 30, onClickPlay);
  }
  return node.add(WallCard, { box, index, entries }).node;
}
