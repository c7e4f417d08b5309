/*
 * Lays out the question with its two answers and hands the buttons to ExitPop, whose init gives
 * them their actions: the cross counts as staying, like the cancel button.
 */
import { prefab } from '#engine';
import { button, dialog, picture } from '#ui/kit';
import { ExitPop } from './exit-pop';

export default prefab(() => {
  const { node, panel, close } = dialog('exit-pop', '退出吗?', 605, 530);
  picture(panel, 'small-talk/leaving', { y: 56 });
  const place = { y: -150, width: 250 };
  const determineBtn = button(panel, '确 定', { ...place, paint: 'white', x: -138 }).button;
  const cancelBtn = button(panel, '取 消', { ...place, x: 138 }).button;
  return node.add(ExitPop, { popNode: panel, closeBtn: close, determineBtn, cancelBtn }).node;
}, 'small-talk');
