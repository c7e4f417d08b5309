/*
 * Makes a menu entry for the world chat, with openWorldChat as its action.
 */
import { menuEntryPrefab } from '#live/entrance/menu-entry';
import { openWorldChat } from './world-chat-main-btn';

export default menuEntryPrefab(
  { name: '世界聊天', picture: 'world-chat-entry/icon' },
  openWorldChat,
  'world-chat-entry',
);
