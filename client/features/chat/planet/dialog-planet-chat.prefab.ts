/*
 * Builds the guild's dialog: a frame with a title, two tabs and an empty container for the page.
 * The pages aren't built with it. Each tab carries a `build` function instead, which the dialog
 * calls with the container when it switches to that page. The chat page then joins the list, the
 * input and the button for card requests under one panel component.
 */
import { use } from '#core/feature';
import { Node, prefab } from '#engine';
import { chatLengths } from '#schema/chat';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { flatList } from '#ui/chat/flat-list';
import { UiButton } from '#ui/dialog';
import { button, closeButton, picture, redDot, ribbon, tabs, taggedLine, veil } from '#ui/kit';
import { Place } from '#ui/place';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { Planet } from '../../planet/planet.api';
import { PLANET_CHAT_PAGE, PlanetChatPage } from '../chat.api';
import { ROW_WIDTH } from '../page/chat-item-views';
import { composer } from '../page/composer';
import { Transcript } from '../page/transcript';
import { DialogPlanetChat } from './dialog-planet-chat';
import { PlanetChatPanel } from './planet-chat-panel';

/**
 * Shared by the shelf and the input, which must stay on the same level.
 */
const INPUT_Y = -468;

/**
 * Puts the page together on a loose node and attaches it last, when its components have their
 * fields.
 */
function chatPage(parent: Node): void {
  const node = new Node('chat-page');
  const list = flatList(node, ROW_WIDTH, 826, { y: 2 });
  const notice = picture(node, 'planet-chat/notice', { name: 'notice', y: 452 }).node;
  const noticeLabel = taggedLine(notice, '公告', 'coral', 636, 3);

  picture(node, 'planet-chat/shelf', { name: 'shelf', y: INPUT_Y });
  // Read once for each build. A change of the season shows at the next visit, when the page is
  // built anew.
  const asksCards = use(Planet)?.isCardGainOffered ?? false;
  // The input gives up 152 of its width when the button is there: 144 for the button and 8 for a
  // gap.
  const input = composer(node, chatLengths.planet, { y: INPUT_Y, width: asksCards ? 386 : 538 });
  const ask = button(input.node, '求赠', {
    name: 'card-gain',
    size: 'small',
    paint: 'mint',
    width: 144,
    x: -266,
    active: asksCards,
  });
  redDot(ask.node, '', { x: 60, y: 28, scale: 0.6 }).node.add(RedDotUi, { path: 'game,planet,chat,cardGain' });
  node.add(PlanetChatPanel, {
    atlas: node.add(HeadAtlasDialogBase),
    transcript: list.node.add(Transcript, { list }),
    composer: input,
    cardGainBtn: ask.button,
    noticeLabel,
  });
  parent.addChild(node);
}

/**
 * Only reserves the space, under the name `planet-chat/offer`. The board's content isn't built
 * here.
 */
function offerPage(parent: Node): void {
  parent.addChild(
    new Node({ name: 'offer-page', ...PLANET_CHAT_PAGE }).add(Place<'planet-chat/offer'>, { at: 'planet-chat/offer' })
      .node,
  );
}

/**
 * The order counts: tabs are matched to pages by index, the red dot of the board goes to the
 * second tab, and the dialog falls back to the first.
 */
const pages = [
  { page: PlanetChatPage.chat, name: '星球聊天', build: chatPage },
  { page: PlanetChatPage.offer, name: '星际直聘', build: offerPage },
];

export default prefab(
  () => {
    const node = new Node('dialog-planet-chat');
    veil(node);
    const panel = picture(node, 'planet-chat/pavilion', { name: 'panel', y: -10 }).node;
    const container = panel.addChild(new Node({ name: 'page', y: -62, ...PLANET_CHAT_PAGE }));
    // Lies at nearly the same height as the tabs. The dialog's `init` shows one or the other and
    // fills in the text.
    const title = ribbon(panel, '', { name: 'title', y: 530, height: 108, paint: 'sun', active: false });
    const bar = tabs(
      panel,
      pages.map(({ name }) => name),
      460,
      { y: 522 },
    );
    redDot(bar[1]!.node, '', { x: 98, y: 30, scale: 0.66 }).node.add(RedDotUi, { path: 'game,planet,chat,offerTab' });
    // The tab bar is reached as the parent of its first tab, so that hiding it hides both.
    return node.add(DialogPlanetChat, {
      popNode: panel,
      closeBtnArray: [closeButton(panel, { x: 316, y: 566 })],
      titleBar: title.node,
      titleLabel: title.label,
      tabBar: bar[0]!.node.parent!,
      tabs: bar.map(({ node: tab, selected }, index) => ({ ...pages[index]!, button: tab.add(UiButton), selected })),
      container,
    }).node;
  },
  'planet-chat',
  'chat-links',
);
