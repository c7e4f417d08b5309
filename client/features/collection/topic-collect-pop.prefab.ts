/*
 * Builds the collection's dialog: a row of tabs, a board in front of it and one empty page for
 * each tab. Tabs and pages are both made from the same list, so an index means the same in both. A
 * page starts inactive and holds a place that another feature fills, with a spinner until its
 * content arrives or is lost. The dialog component is made before the pages, because they need it
 * as their host, and gets its tabs afterwards.
 */
import { tell } from '#core/events/tell';
import { Layout, Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { closeButton, panel, picture, redDot, text, veil } from '#ui/kit';
import { lateSpinner } from '#ui/loading/spinner';
import { Place } from '#ui/place';
import type { RedDotPath } from '#ui/red-dot/red-dot-tree';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { MultiTabBase, MultiTabContent } from '#ui/tabs/multi-tab-base';
import { texts } from '#ui/theme';
import { COLLECT_PAGE, COLLECT_SPOTS, type CollectPlace } from './collection.api';
import { TopicCollectPop } from './topic-collect-pop';

interface Tab {
  name: string;
  sign: string;
  at: CollectPlace;
  dot?: RedDotPath;
}

/** In the order of `TopicCollectTab`. */
const TABS: Tab[] = [
  { name: '装扮', sign: 'ui/icon-costume', at: 'collect/skin' },
  { name: '砖块', sign: 'collection/block', at: 'collect/block', dot: 'game,collect,blockTab' },
  { name: '卡牌', sign: 'collection/card', at: 'collect/card', dot: 'game,collect,card' },
];

const RIM = 20;
/** The height of the board's side, which is visible below its face. */
const EDGE = 14;
const MIDDLE = COLLECT_SPOTS.page.y;
/**
 * The upper edge of the board: -70 + 530 + 20 = 480. Tabs and cross are placed from here.
 */
const TOP = MIDDLE + COLLECT_PAGE.height / 2 + RIM;

/** The room for a tab's name, beside its picture. */
const WORD = { width: 100, height: 46, overflow: 'shrink' } as const;

/** A tab that stands behind the board like a card in a box. The chosen one is pulled up. */
function tab(row: Node, { name, sign, dot }: Tab): UiButton {
  // With this width and the row's gap of 6, the middle of the second tab is at -320 + 188 + 6 + 94
  // = -32, and the row is at 480 + 38 = 518. `COLLECT_SPOTS.blockTab` repeats these numbers, so
  // change them together.
  const node = row.addChild(new Node({ name: 'tab', width: 188, height: 88 }));
  const look = (kind: 'idle' | 'selected', y: number): void => {
    const face = picture(node, `collection/tab-${kind}`, { name: kind, y: y - 20, width: node.width }).node;
    picture(face, sign, { x: -48, y: 22, width: 54, height: 54 });
    text(face, name, kind === 'idle' ? texts.line : texts.tab, { x: 30, y: 22, ...WORD });
  };
  look('idle', -10);
  look('selected', 0);
  if (dot) redDot(node, '', { x: 80, y: 28, scale: 0.7 }).node.add(RedDotUi, { path: dot });
  return node.add(UiButton, { clickScale: 0.96 });
}

function page(board: Node, { at }: Tab, host: TopicCollectPop): MultiTabContent {
  const node = board.addChild(new Node({ name: at.replace('/', '-'), y: EDGE / 2, active: false, ...COLLECT_PAGE }));
  const waiting = lateSpinner(node);
  const onLost = (): void => {
    // Loading may fail after the dialog was closed and its nodes destroyed.
    if (!node.isValid) return;
    waiting.active = false;
    tell('加载失败，请重试');
  };
  node.add(Place<CollectPlace>, { at, host, onLost });
  // Content that is added to the node ends the waiting, whichever feature it comes from.
  node.on('children', () => {
    waiting.active = false;
  });
  return node.add(MultiTabContent);
}

export default prefab(() => {
  const node = new Node('topicCollectPop');
  veil(node);
  const popNode = node.addChild(new Node('pop'));
  const row = popNode.addChild(new Node({ name: 'tabs', x: -320, y: TOP + 38, anchorX: 0, height: 88 }));
  row.add(Layout, { flow: 'row', spacingX: 6 });
  const { width, height } = COLLECT_PAGE;
  // The board is 1114 high and its middle is at -77, which puts its top at 480. Pages are raised
  // by half the edge, 7, and so are centred on -70 again.
  const board = panel(popNode, width + 2 * RIM, height + 2 * RIM + EDGE, { y: MIDDLE - EDGE / 2 });
  const close = closeButton(popNode, { x: 318, y: TOP + 26 });

  const dialog = node.add(TopicCollectPop, { popNode, closeBtnArray: [close] });
  dialog.tabs = row.add(MultiTabBase, {
    tabList: TABS.map((each) => tab(row, each)),
    contentList: TABS.map((each) => page(board, each, dialog)),
  });
  return node;
}, 'collection');
