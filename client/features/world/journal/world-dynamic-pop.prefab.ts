/*
 * Assembles the journal: the book with its date, four pages, the bar of bookmarks, and the help
 * and close buttons. Each page builder gets an empty sheet and returns the tab component that
 * steers it, and each bookmark pairs such a page with its button and highlight. WorldDynamicPop
 * receives them all and decides which page is open.
 */
import { Node, prefab } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { closeButton, picture, text, veil } from '#ui/kit';
import type { RedDotPath } from '#ui/red-dot/red-dot-tree';
import { colours, texts } from '#ui/theme';
import { WorldDynamic4 } from './activity/world-dynamic4';
import { checkInPage } from './check-ins/check-in-page';
import { feedPage } from './feed/feed-page';
import { newsDot, PAGE } from './page';
import { achievementPage } from './titles/achievement-page';
import { BAR_WIDTH, type Bookmark, WorldDynamicPop } from './world-dynamic-pop';
import type { WorldDynamicTab } from './world-dynamic-tab';

const BAR_Y = -548;

export default prefab(
  () => {
    const node = new Node('worldDynamicPop');
    const heads = node.add(HeadAtlasDialogBase);
    veil(node);
    const book = picture(node, 'journal/book', { name: 'book', width: 704, height: 1236, y: -14 }).node;
    for (const x of [-250, -150, -50, 50, 150, 250]) picture(book, 'journal/ring', { x, y: 604 });
    picture(book, 'journal/tape', { x: -170, y: 530, width: 280, height: 68, angle: 2, tint: colours.mint });
    text(book, '旅行手账', texts.heading, { x: -170, y: 530, angle: 2 });
    const postmark = picture(book, 'journal/postmark', { x: 140, y: 530, angle: -3 }).node;
    const dateLabel = text(postmark, '', texts.note, { x: -34 });

    // Sheets start inactive, and a page's init switches its own sheet on. Thus a page that was
    // never chosen stays hidden.
    const sheet = (name: string) => book.addChild(new Node({ name, ...PAGE, y: 4, active: false }));
    // The bar is 24 wider than the room the tabs share, which leaves 12 free at either end.
    const bottomNode = picture(book, 'journal/bar', {
      name: 'tabs',
      x: -70,
      y: BAR_Y,
      zIndex: 1,
      width: BAR_WIDTH + 24,
      tint: colours.sun,
    }).node;
    const bookmark = (name: string, words: string, dot: RedDotPath, page: WorldDynamicTab): Bookmark => {
      // No x or width here: arrangeBar sets both once it knows whether an activity runs. Four tabs
      // get 116.25 each, three get 155.
      const tab = bottomNode.addChild(new Node({ name: `tab-${name}`, height: 108 }));
      const selected = picture(tab, 'journal/bookmark', { name: 'selected', y: 10, active: false }).node;
      picture(tab, `journal/tab-${name}`, { y: 24 });
      text(tab, words, texts.label, { y: -24 });
      newsDot(tab, dot, { x: 38, y: 42 });
      return { button: tab.add(UiButton), selected, page };
    };
    // The order must match JournalTab and the list of analytics actions, as WorldDynamicPop finds
    // pages by index. The activity has to stay last, because without one the bar shows just the
    // tabs before it.
    const tabs = [
      bookmark('trend', '动态', 'game,world,dynamic,trend', feedPage(sheet('trend'), heads)),
      bookmark('check-in', '打卡', 'game,world,dynamic,detailsFood', checkInPage(sheet('check-in'))),
      bookmark('achievement', '成就', 'game,world,dynamic,achievement', achievementPage(sheet('achievement'))),
      bookmark('activity', '活动', 'game,world,dynamic,collectFortune', sheet('activity').add(WorldDynamic4)),
    ];

    const help = picture(book, 'journal/help', { name: 'help', x: 254, y: BAR_Y }).node;
    text(help, '玩法介绍', texts.mark, { y: -24 });
    const closeBtn = closeButton(book, { x: 312, y: 566 });
    return node.add(WorldDynamicPop, {
      popNode: book,
      tabs,
      bottomNode,
      dateLabel,
      helpBtn: help.add(UiButton),
      closeBtn,
    }).node;
  },
  'world-journal',
  'world-titles',
);
