/*
 * Makes the menu entry that leads into the race through `openMiboRace`.
 */
import { menuEntryPrefab } from '#live/entrance/menu-entry';
import { openMiboRace } from './open-mibo-race';

export default menuEntryPrefab({ name: '咪波咪波竞赛', picture: 'ui/icon-race' }, () => void openMiboRace());
