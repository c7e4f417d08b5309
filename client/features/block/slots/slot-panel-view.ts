import { Node } from '#engine';
import { ESlotType } from '#messages/costume';
import { UiButton } from '#ui/dialog';
import { button, picture, pill, text, tickBox } from '#ui/kit';
import { lateSpinner } from '#ui/loading/spinner';
import { texts } from '#ui/theme';
import { BLOCK_PARTS, biscuit, cellAt, type Grid } from '../face';
import { SlotPanel } from './slot-panel';
import { TopicBlockItem } from './topic-block-item';

export const TIN_ATLASES = [BLOCK_PARTS, 'block-tin'];

interface Look {
  grid: Required<Grid>;
  /** The size of the paper cups with their blocks. */
  scale: number;
  /** Whether there is room above the tin for its lid and the baker. */
  hasLid: boolean;
  defaultWords: string;
  albumWords: string;
}

const looks: Record<ESlotType, Look> = {
  [ESlotType.Normal]: {
    grid: { columns: 4, rows: 4, pitchX: 142, pitchY: 138 },
    scale: 1,
    hasLid: true,
    defaultWords: '保存搭配',
    albumWords: '图鉴及搭配',
  },
  [ESlotType.Move]: {
    grid: { columns: 5, rows: 8, pitchX: 113, pitchY: 88 },
    scale: 0.66,
    hasLid: false,
    defaultWords: '恢复默认',
    albumWords: '已有砖块',
  },
};

/** The tin's lower edge on the cloth, how thick its wall is around the hollows, and how much of its side shows. */
const TIN = { foot: -322, wall: 38, side: 30 };

function slotButton(parent: Node, index: number, { grid, scale }: Look): TopicBlockItem {
  const size = { width: grid.pitchX, height: grid.pitchY };
  const node = parent.addChild(new Node({ name: `slot-${index + 1}`, ...size, ...cellAt(index, grid) }));
  const cup = picture(node, 'block-tin/cup', { name: 'cup', scale }).node;
  const pressed = cup.addChild(new Node('pressed'));
  const { node: box, icon } = biscuit(pressed, { scale: 0.8 });
  return node.add(TopicBlockItem, { button: node.add(UiButton, { animationNode: pressed }), box, icon });
}

/** A biscuit tin on a chequered cloth, with a paper cup for each slot. It fills a page of the collection. */
export function slotPanel(node: Node, slotType: ESlotType): SlotPanel {
  const look = looks[slotType];
  const { columns, rows, pitchY } = look.grid;
  picture(node, 'block-tin/cloth');
  const container = node.addChild(new Node({ name: 'container', active: false }));

  const height = rows * pitchY + 2 * TIN.wall + TIN.side;
  const top = TIN.foot + height;
  if (look.hasLid) {
    picture(container, 'block-tin/lid', { x: 92, y: top + 80 });
    picture(container, 'block-tin/baker', { x: -212, y: top + 78 });
  }
  const tin = picture(container, 'block-tin/tin', { name: 'tin', width: 648, height, y: top - height / 2 }).node;
  const hollows = tin.addChild(new Node({ name: 'hollows', y: TIN.side / 2 }));
  const count = pill(container, '', { width: 330, ...(look.hasLid ? { x: 92, y: top + 52 } : { y: top + 6 }) });

  const own = pill(container, '', { name: 'use-own', width: 560, y: -372 }).node;
  text(own, '在所有的关卡都使用此组砖块', texts.line, { x: 30 });

  return node.add(SlotPanel, {
    slotType,
    container,
    items: Array.from({ length: columns * rows }, (_, index) => slotButton(hollows, index, look)),
    loadNode: lateSpinner(node),
    countLabel: count.label,
    checkMark: tickBox(own, { x: -222 }).mark,
    useOwnBlockBtn: own.add(UiButton, { clickScale: 0.96 }),
    defaultBtn: button(container, look.defaultWords, { paint: 'mint', width: 290, x: -158, y: -466 }).button,
    haveBlockBtn: button(container, look.albumWords, { paint: 'sun', width: 290, x: 158, y: -466 }).button,
  });
}
