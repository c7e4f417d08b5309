/*
 * Builds a dialog with the galaxy behind it and a signboard on its panel.
 */
import { prefab } from '#engine';
import { picture } from '#ui/kit';
import { galaxyDialog } from './galaxy';

export default prefab(() => {
  const { node, panel } = galaxyDialog('galaxy', '俺的小星球', 640, 800);
  picture(panel, 'planet/signboard');
  return node;
}, 'planet');
