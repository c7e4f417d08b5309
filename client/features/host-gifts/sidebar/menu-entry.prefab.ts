/*
 * Puts the sidebar's gift into the menu, with a red dot until the day's first tap.
 */
import { getItem, setItem } from '#core/save/items';
import { prefab } from '#engine';
import { gated } from '#live/entrance/gate';
import { menuEntry } from '#live/entrance/menu-entry';
import { openDialog } from '#ui/dialog';
import { sidebar } from './sidebars';

export default prefab(() => {
  const { dialog, dayFlag, isOffered } = sidebar();
  const { node, redDot } = menuEntry({ name: '入口有奖', picture: 'host-entrances/gift' }, () => {
    setItem(dayFlag, 1);
    redDot.active = false;
    openDialog(dialog);
  });
  redDot.active = !getItem(dayFlag);
  // An app that fails to answer counts as one without a sidebar, so the entrance stays away.
  return gated(node, () => isOffered().then(Boolean, () => false));
}, 'host-entrances');
