/*
 * Builds the nodes of the world chat dialog and hands them to the components that run it. The
 * default export puts sky, stars, chat, title and tabs on one panel, with worldChatView adding the
 * message list and the input. Messages aren't built in advance: WorldChatView gets two functions
 * that call commentItem for either side. The title stays empty and the pages inactive until
 * DialogWorldChatMain fills and switches them.
 */
import { Node, prefab, Sprite, tween } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { chatInput } from '#ui/chat/chat-input';
import { flatList } from '#ui/chat/flat-list';
import { chatRow, type Side } from '#ui/chat/sender-line';
import { UiButton } from '#ui/dialog';
import { closeButton, picture, redDot, ribbon, tabs, text, veil } from '#ui/kit';
import { spinner } from '#ui/loading/spinner';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { colours, texts } from '#ui/theme';
import { DialogWorldChatMain } from './dialog-world-chat-main';
import { WorldChatCommentBaseItem } from './world-chat-comment-base-item';
import { WorldChatUserInfo } from './world-chat-user-info';
import { WorldChatView } from './world-chat-view';

const LIST = { width: 690, height: 868, y: 34 };
/** How much wider the rings around a face are than the face. */
const RING = 120 / 88;

function commentItem(side: Side): WorldChatCommentBaseItem {
  const isOwn = side === 'right';
  const quiet = { path: 'world-chat/slip', colour: colours.cream, margin: 20 };
  // The order is that of the names taken from line.slips below: name, area, date. The last two
  // share the quiet look.
  const slips = [{ tint: isOwn ? colours.sun : colours.lilac, margin: 36 }, quiet, quiet];
  const { node, sender: line, bubble } = chatRow(LIST.width - 12, side, slips, isOwn ? colours.own : colours.cream);
  const [name, area, date] = line.slips;
  const { head } = line;
  // The rings grow with the face: a head 88 wide gets rings of 120, which is 16 more on each side.
  const ring = { width: head.width * RING, height: head.height * RING };
  const headLook = head.addChild(new Node({ name: 'look', ...ring }));
  // The border hangs on the message's node, not on the head, and therefore copies the head's
  // position. The look is a child of the head and needs none.
  const headBorder = node.addChild(new Node({ name: 'border', x: head.x, y: head.y, ...ring }));
  const headMaterials = [0, 1, 2].map((gender) => `head/look/${gender}`);
  return node.add(WorldChatCommentBaseItem, {
    userInfo: line.node.add(WorldChatUserInfo, { line, name, area, date, headLook, headMaterials, headBorder }),
    bubble,
    glow: picture(bubble.node, 'world-chat/glow', { name: 'glow' }).node,
    contentCover: picture(bubble.node, 'world-chat/sparkle', { name: 'cover' }).node,
    achievementBoard: node.addChild(new Node('achievement-board')).add(Sprite).node,
    achievement: text(node, '', texts.mark, { name: 'achievement' }),
  });
}

function worldChatView(parent: Node): WorldChatView {
  // Only the list, its tip and the spinner belong to this page and appear with its tab. The
  // village and the input hang on the panel, so they don't depend on the tab.
  const node = parent.addChild(new Node({ name: 'world', active: false }));
  const view = flatList(node, LIST.width, LIST.height, { y: LIST.y });
  // The newest message stands clear of the hills.
  view.footroom = 26;
  // As part of the scrolled content, the tip moves with the messages. Its anchor is the upper
  // edge, so the text at -52 lies within the height of 84.
  const fullCommentTip = view.scroll.content.addChild(
    new Node({ name: 'full', height: 84, anchorY: 1, active: false }),
  );
  text(fullCommentTip, '——— 只展示最近100条消息 ———', texts.small, { y: -52 });
  picture(parent, 'world-chat/village', { name: 'village', anchorY: 0, y: -parent.height / 2 });
  const { field, send } = chatInput(parent, { y: -510 });
  return node.add(WorldChatView, {
    view,
    fullCommentTip,
    // A cell for each face of a full list, and for those that come while it is open.
    atlas: node.add(HeadAtlasDialogBase, { atlasConfig: { x: 1024, y: 64 } }),
    selfCommentItem: () => commentItem('right'),
    otherCommentItem: () => commentItem('left'),
    commentInput: field,
    commentSendBtn: send.button,
    commentSendText: send.label,
    loadingFlag: spinner(node),
  });
}

/** Stars that twinkle: x, y and the seconds of one breath. */
const STARS = [
  [-150, 300, 1.3],
  [290, 380, 1.7],
  [250, 60, 1.1],
  [310, -190, 1.9],
  [120, -290, 1.5],
  [-300, -60, 2.1],
] as const;

export default prefab(() => {
  const node = new Node('dialog-world-chat');
  veil(node);
  const panel = picture(node, 'world-chat/sky', { name: 'panel', y: -30 }).node;
  for (const [x, y, seconds] of STARS) {
    const star = picture(panel, 'world-chat/sparkle', { name: 'star', x, y, scale: 0.8, opacity: 200 }).node;
    // The seconds cover one direction only: a star with 1.3 is smallest after 1.3 seconds and back
    // after 2.6. The second step ends at the values the star was created with, so the repetition
    // doesn't jump.
    const breath = tween(star).to(seconds, { scale: 0.4, opacity: 90 }).to(seconds, { scale: 0.8, opacity: 200 });
    tween(star).forever(breath).start();
  }
  const view = worldChatView(panel);
  picture(panel, 'world-chat/clouds', { name: 'clouds', y: 528 });
  picture(panel, 'world-chat/moon', { name: 'moon', x: -262, y: 584 });
  const titleLabel = ribbon(panel, '', { y: 566, width: 330, height: 110, paint: 'sun' }).label;

  const bar = tabs(panel, ['世界频道', '交易频道'], 480, { y: 566 });
  // The dots hang on the tabs' common parent. DialogWorldChatMain makes it inactive, which hides
  // them too and leaves the title alone at this height.
  const tabRoot = bar[0]!.node.parent!;
  redDot(tabRoot, '', { x: -16, y: 30 }).node.add(RedDotUi, { path: 'game,wishBottle,list,my' });
  redDot(tabRoot, '', { x: 226, y: 30 }).node.add(RedDotUi, { path: 'game,wishBottle,list,get' });
  // tabList and tabContList are read with the same index, 0 for the world and 1 for trade. The
  // empty trade node keeps them equally long; without it, switching tabs would fail on a missing
  // page.
  return node.add(DialogWorldChatMain, {
    popNode: panel,
    closeBtnArray: [closeButton(panel, { x: 312, y: 562 })],
    titleLabel,
    tabRoot,
    tabList: bar.map(({ node: tab, selected }) => ({ button: tab.add(UiButton), selected })),
    tabContList: [view.node, panel.addChild(new Node({ name: 'trade', active: false }))],
    worldChatView: view,
  }).node;
}, 'world-chat');
