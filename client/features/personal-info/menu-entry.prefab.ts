/*
 * Builds a menu entry and puts on its button the component that opens the player's own card.
 */
import { prefab } from '#engine';
import { menuEntry } from '#live/entrance/menu-entry';
import { PersonalInfoBtn } from './personal-info-btn';

export default prefab(() => {
  const { node, button } = menuEntry({ name: '俺的名片', picture: 'social/card', dot: 'game,menu,personalInfo' });
  return node.add(PersonalInfoBtn, { btn: button }).node;
}, 'social-entrances');
