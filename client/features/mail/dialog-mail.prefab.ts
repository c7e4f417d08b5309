/*
 * Builds the node tree of the mailbox dialog and hands its parts to `DialogMail`, which fills and
 * switches them. Texts that depend on the page or on loading start empty, and the parts for an
 * empty or failed list start inactive. `pages` supplies the words and red dot paths of the tabs,
 * and `mailItemView` makes the contents that `MailList` puts into its boxes.
 */
import { Layout, Node, prefab, TouchBlocker } from '#engine';
import { UiButton } from '#ui/dialog';
import { button, caption, closeButton, list, picture, redDot, ribbon, tabs, text, veil } from '#ui/kit';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { faded, texts } from '#ui/theme';
import { DialogMail, pages } from './dialog-mail';
import { mailItemView } from './mail-item-view';
import { MailList, SPACING } from './mail-list';

const quiet = faded(texts.body);

/** A letter box on its post, with the door open. */
export default prefab(() => {
  const node = new Node('dialog-mail');
  const shade = veil(node);
  const panel = node.addChild(new Node({ name: 'panel', width: 690, height: 1030, y: -30 }));
  picture(panel, 'mail/post', { y: -510, anchorY: 1 });
  picture(panel, 'mail/postie', { x: -170, y: 570 }).node.add(TouchBlocker);
  picture(panel, 'mail/box');
  const close = closeButton(panel, { x: 316, y: 476 });

  const words = pages.map(({ word }) => word);
  // `DialogMail` finds a tab's page by its index, so the tabs must keep the order of `pages`. The
  // dot's count comes from `setDots` through the path.
  const pageTabs = tabs(panel, words, 480, { y: 390 }).map(({ node: tab, selected }, index) => {
    const dot = redDot(tab, '', { x: 98, y: 30 });
    dot.node.add(RedDotUi, { path: pages[index]!.dot, textLabel: dot.label });
    return { button: tab.add(UiButton), selected };
  });
  const title = ribbon(panel, '', { y: 396, height: 100 });

  const { node: view, scroll, content } = list(panel, 620, 750, { y: -45 });
  Object.assign(content.get(Layout)!, { spacingY: SPACING, padding: [0, 12, 0, SPACING] });
  const nothing = picture(panel, 'mail/nothing', { name: 'empty', y: 10, active: false }).node;

  // `onLoad` already uses `tabs`, `retry` and `list`, so they have to be handed over here.
  node.add(DialogMail, {
    popNode: panel,
    closeBtnArray: [close],
    veil: shade,
    tabBar: panel.find('tabs')!,
    tabs: pageTabs,
    title,
    list: view.add(MailList, { scroll, makeContent: mailItemView }),
    empty: { node: nothing, label: text(nothing, '', quiet, { y: -180 }) },
    waiting: text(panel, '', quiet, { y: 10 }),
    sleeper: picture(panel, 'ui/nobody', { name: 'sleeper', y: 122, active: false }).node,
    retry: button(panel, '重试', { paint: 'mint', y: -90, active: false }).button,
    keepNote: caption(panel, '', { y: -460 }).label,
  });
  return node;
}, 'mail');
