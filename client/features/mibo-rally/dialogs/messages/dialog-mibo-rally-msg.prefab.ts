/*
 * Builds the rally's message dialog: a cart with two tabs and one hidden page for each.
 * DialogMiboRallyMsg receives the tabs and pages as fields, and its init later hands out the
 * pictures and opens a page. Tab captions, red dot paths and the dialog's tab indexes are matched
 * by position alone, so they must change together.
 */
import { Node } from '#engine';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { redDot, text } from '#ui/kit';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { rows } from '#ui/rows';
import { faded, texts } from '#ui/theme';
import { mineCart, nothingHere, plankTabs, rallyDialog } from '../frames';
import { DialogMiboRallyMsg } from './dialog-mibo-rally-msg';
import { logRow } from './log-row';
import { giftPage } from './mibo-rally-msg-gift-panel';
import { MiboRallyMsgLogPanel } from './mibo-rally-msg-log-panel';

const dots = ['game,miboRally,msg,log', 'game,miboRally,msg,gift'] as const;

function logPage(parent: Node): MiboRallyMsgLogPanel {
  const node = parent.addChild(new Node({ name: 'log', active: false }));
  const heads = node.add(HeadAtlasDialogBase, { atlasConfig: { x: 1024, y: 128 } });
  const page = node.add(MiboRallyMsgLogPanel, { noInfoTip: nothingHere(node, '暂无消息～') });
  // The pictures go in as a function, so a row reads the page's array when it is shown, not the
  // value it had while the prefab was built.
  page.list = rows(node, 600, 750, (list) => logRow(list, heads, () => page.smallAwardSfArray), { y: -30, spacing: 8 });
  text(node, '※保留最近30条消息', faded(texts.mark), { y: -436 });
  return page;
}

export default rallyDialog(() => {
  const { node, panel, close } = mineCart('msg', '矿场消息', 1020);
  const tabs = plankTabs(panel, ['消息', '星球消息'], 400);
  for (const [index, path] of dots.entries()) {
    redDot(tabs[index]!.button.node, '', { x: 120, y: 24, scale: 0.7 }).node.add(RedDotUi, { path });
  }
  const parts = { tabs, logPanel: logPage(panel), giftPanel: giftPage(panel) };
  return node.add(DialogMiboRallyMsg, { popNode: panel, closeBtnArray: [close], ...parts }).node;
});
