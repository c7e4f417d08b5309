/*
 * Builds the dialog about the player's guild, with the galaxy behind it and two or three pages
 * under a bar of tabs. The pages are made first, then the bar takes them in their order, and
 * `DialogPlanetMessage` gets the bar to open a page by its index. Red dots and guide hands are
 * hung on the tab or button that they point at.
 */
import { assets, Layout, Node, prefab } from '#engine';
import { guideHand } from '#ui/guide/guide-hand-ui';
import { button, iconButton, redDot, taggedLine, well } from '#ui/kit';
import { Place } from '#ui/place';
import type { RedDotPath } from '#ui/red-dot/red-dot-tree';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { MultiTabContent } from '#ui/tabs/multi-tab-base';
import { tabBar } from '#ui/tabs/tab-views';
import { infoBoard } from '../board/info-board';
import { galaxyDialog } from '../galaxy/galaxy';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { membersPage } from '../members/members-page';
import { PLANET_INFO_PAGE } from '../planet.api';
import { DialogPlanetMessage, PlanetMessageTab } from './dialog-planet-message';
import { BOARD_PLACE, memberRing } from './member-ring';
import { PlanetMessage, QR_CODE_DOT } from './planet-message';

const dot = (parent: Node, path: RedDotPath, x: number, y: number) =>
  redDot(parent, '', { x, y, scale: 0.7 }).node.add(RedDotUi, { path });

export default prefab(
  () => {
    const { node, panel, close } = galaxyDialog('dialog-planet-message', '我的星球', 690, 1160);
    panel.y = -28;
    const pages: [string, MultiTabContent][] = [
      ['星球信息', infoPage(panel)],
      ['星球成员', membersPage(panel)],
    ];
    // The ranking is pushed last, so that without it the other two pages still match
    // `PlanetMessageTab`. The status is read while the dialog is being built: one that is already
    // built doesn't gain the page.
    if (PlanetDataMgr.instance.getOpenStatus('planetDressUpStatus')) pages.push(['贡献排行', rankPage(panel)]);
    const bar = tabBar(panel, pages, PLANET_INFO_PAGE.width, { y: 466 });
    const membersTab = bar.tabList[PlanetMessageTab.member]!.node;
    // Half the width less 14 keeps the dot just inside the right edge, however wide the tab is.
    dot(membersTab, 'game,planet,planetInfo,planetMembers', membersTab.width / 2 - 14, 28);
    guideHand(membersTab, 'autoKickOut_planetMember', { x: 50 });
    return node.add(DialogPlanetMessage, { popNode: panel, closeBtnArray: [close], bar }).node;
  },
  'planet',
  'planet-info',
);

function infoPage(panel: Node): PlanetMessage {
  const node = panel.addChild(new Node('info'));
  const { window, ring } = memberRing(node, { y: 46 });
  infoBoard(window, BOARD_PLACE);
  const help = iconButton(window, 'help', '帮助', { name: 'help', x: 258, y: 304 });
  const qrCode = iconButton(window, 'help', '群聊', { name: 'qr-code', paint: 'mint', x: -258, y: 304 });
  // The button is made with the picture of `help`. This puts the group code's own in its place.
  qrCode.icon.picture = assets.picture('planet-info/qr-code');
  dot(qrCode.node, QR_CODE_DOT, 42, 44);

  const notice = well(node, 630, 76, { name: 'notice', y: -378 });
  const noticeLabel = taggedLine(notice, '公告', 'coral', 598);

  const buttons = node.addChild(new Node({ name: 'buttons', height: 92, y: -490 }));
  buttons.add(Layout, { spacingX: 24 });
  const settings = button(buttons, '星球设置', { paint: 'lilac', width: 290 });
  const dressUp = button(buttons, '星球装扮', { name: 'dress-up', width: 290 });
  dot(dressUp.node, 'game,planet,planetInfo,planetDressUp', 126, 36);
  guideHand(dressUp.node, 'planetDressUp_dressUpBtn', { x: 80, y: 10, angle: 170 });
  return node.add(PlanetMessage, {
    ring,
    noticeLabel,
    settingsBtn: settings.button,
    helpBtn: help.button,
    dressUpBtn: dressUp.button,
    qrCodeBtn: qrCode.button,
  });
}

function rankPage(panel: Node): MultiTabContent {
  const node = panel.addChild(new Node({ name: 'contribution', y: -66, ...PLANET_INFO_PAGE }));
  // The page has no content of its own: it is a node with a `Place` for `planet/contribution`, and
  // a plain `MultiTabContent` that lets the bar treat it like the others.
  node.add(Place<'planet/contribution'>, { at: 'planet/contribution' });
  return node.add(MultiTabContent);
}
