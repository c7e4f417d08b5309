/*
 * Builds the page of guild members: the count and the applications button on top, the member list,
 * the switch for removing idle members, and a hidden console for acting on one member. The nodes
 * are wired here and then handed to components that hold the behaviour. A click on a row goes to
 * `PlanetMembers`, which owns both the list and the console.
 */
import { Layout, Node } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { guideHand } from '#ui/guide/guide-hand-ui';
import { button, panel, redDot, text, toggle, veil, well } from '#ui/kit';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { rows } from '#ui/rows';
import { faded, type Paint, texts } from '#ui/theme';
import { AutoKickOutSwitch } from '../settings/auto-kick-out-switch';
import { PlanetMembers } from './planet-members';
import { PlanetMembersConsole } from './planet-members-console';
import { memberRow, ROW } from './planet-members-item';

/** The second page of the guild's info. */
export function membersPage(parent: Node): PlanetMembers {
  // In front of the tabs, because the page's console covers them too.
  const node = parent.addChild(new Node({ name: 'members', zIndex: 1 }));
  const heads = node.add(HeadAtlasDialogBase);
  const countLabel = text(node, '', texts.line, { x: -306, y: 376, anchorX: 0 });
  const applications = button(node, '申请列表', { size: 'small', paint: 'sun', width: 190, x: 218, y: 376 });
  const path = 'game,planet,planetInfo,planetMembers,planetMembersApplication';
  redDot(applications.node, '', { x: 82, y: 26, scale: 0.7 }).node.add(RedDotUi, { path });
  const makeRow = (parent: Node) => {
    const row = memberRow(parent, heads);
    // `page` is declared further down. That works because the callback reads it at the click, when
    // the page is complete; reading it directly in `makeRow` could fail while the list is being
    // built.
    row.btn.onClick(() => page.arouseConsole(row));
    return row;
  };
  // With `anchorY` 1 the list hangs from its top edge, from y 332 down to 332 - 880 = -548. The
  // strip of the switch at y -500 lies within that span, so `AutoKickOutSwitch` gets the list's
  // node as well.
  const list = rows(node, ROW.width, 880, makeRow, { y: 332, anchorY: 1, spacing: 6 });
  autoKickOut(node, list.node);
  // `memberConsole` runs here, after the list and the switch were added, so the console becomes
  // the last child and its veil lies over both.
  const page = node.add(PlanetMembers, {
    countLabel,
    list,
    console: memberConsole(node, heads),
    applicationsBtn: applications.button,
  });
  return page;
}

function autoKickOut(page: Node, rows: Node): void {
  const area = well(page, ROW.width, 92, { name: 'auto-kick-out', y: -500 });
  text(area, '星球优化', texts.line, { x: -290, anchorX: 0 });
  text(area, '自动踢出15天未登录的球员', faded(texts.mark), { x: -146, anchorX: 0 });
  const { node, on } = toggle(area, false, { x: 246 });
  guideHand(node, 'autoKickOut_autoToggle', { y: 10, angle: 170 });
  page.add(AutoKickOutSwitch, { area, rows, on, btn: node.add(UiButton) });
}

function memberConsole(page: Node, heads: HeadAtlasDialogBase): PlanetMembersConsole {
  const node = page.addChild(new Node({ name: 'console', active: false }));
  // The veil comes first, so that the copied row and the buttons lie above it and take their own
  // clicks. A click beside them hits the veil and closes the console.
  const maskBtn = veil(node).add(UiButton, { defaultAnim: false });
  const item = memberRow(node, heads, { name: 'chosen' });
  const box = panel(node, 330, 200, { name: 'actions', x: 140 });
  const action = (words: string, paint: Paint) => button(box, words, { paint });
  // The buttons join the column in the order of these calls. The console needs each whole
  // `Button`, not just its click part, because it hides nodes and rewords the admin label. It runs
  // the layout after that and reads the box's height to place it.
  return node.add(PlanetMembersConsole, {
    item,
    maskBtn,
    box: box.add(Layout, { flow: 'column', spacingY: 14, padding: 36 }),
    transferBtn: action('转让球长', 'lilac'),
    adminBtn: action('设为管理', 'mint'),
    removeBtn: action('踢出星球', 'coral'),
  });
}
