/*
 * Builds the button that leads to the world chat: a plate with an icon and a label that shrinks to
 * fit its box. The button sits on the root node, not on the icon or label.
 */
import { Node, prefab } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { WorldChatMainBtn } from './world-chat-main-btn';

export default prefab(() => {
  const node = new Node({ name: 'world-chat', width: 252, height: 56, y: -10 });
  picture(node, 'ui/quiet', { width: node.width, height: 56 });
  picture(node, 'world-chat-entry/icon', { x: -84, y: 1, scale: 0.9 });
  text(
    node,
    '世界聊天',
    { ...texts.note, colour: texts.bare.colour },
    { x: 30, width: 156, height: 44, overflow: 'shrink' },
  );
  return node.add(WorldChatMainBtn, { btn: node.add(UiButton) }).node;
}, 'world-chat-entry');
