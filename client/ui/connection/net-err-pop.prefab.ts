/*
 * Lays out the panel for a lost connection and hands its parts to `NetErrPop`, whose `init` later
 * fills in the number and connects the buttons.
 */
import { prefab } from '#engine';
import { button, dialog, picture, text } from '#ui/kit';
import { faded, texts } from '#ui/theme';
import { NetErrPop } from './net-err-pop';

export default prefab(() => {
  const { node, panel, close } = dialog('net-err-pop', '连接失败', 605, 880);
  picture(panel, 'connection/unplugged', { y: 220 });
  const room = { width: 500, height: 100, wrap: true, overflow: 'shrink' } as const;
  text(panel, '当前大世界中人数过多，已断开连接，请重试...', texts.body, { y: 10, ...room });
  // Stays empty until `init` writes the number.
  const code = text(panel, '', faded(texts.note), { name: 'code', y: -66 });
  const ok = button(panel, '重新连接', { size: 'large', width: 420, y: -170 }).button;
  const cancel = button(panel, '返回咪波群', { size: 'large', width: 420, y: -312, paint: 'white' }).button;
  // The cross goes in separately because `init` gives it the same answer as `cancel`.
  node.add(NetErrPop, { popNode: panel, code, ok, cancel, cross: close });
  return node;
}, 'connection');
