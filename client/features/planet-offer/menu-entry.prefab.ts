/*
 * Makes a menu entry with the same look and action as the hall's button.
 */
import { menuEntryPrefab } from '#live/entrance/menu-entry';
import { entrance, openBoard } from './main-offer-btn';

export default menuEntryPrefab(entrance, openBoard, 'offer-entrance');
