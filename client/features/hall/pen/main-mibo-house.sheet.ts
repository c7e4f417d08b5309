/*
 * Shows the pen with a fixed cast: the player's mibo wears costume 10 and eleven others wear
 * `ids`, because two answers of the costume manager are replaced. All twelve find room, as 600 by
 * 400 units give 24 places.
 */
import { assets, Node, prefab } from '#engine';
import { backdrop } from '#ui/kit';
import { crowd } from '#ui/mascot/crowd';
import { MASCOT, pathOfPage } from '#ui/mascot/wardrobe';
import { Costume } from '../../costume/costume.api';
import { SkinDataManager } from '../../costume/skin-data-manager';
import pen from './main-mibo-house.prefab';

const ids = [2, 3, 8, 11, 13, 15, 18, 24, 29, 39, 2228];
const costumes = new SkinDataManager();
await costumes.loadSkinCfg();
costumes.getCurrentSkinId = () => 10;
costumes.reqMiboHouseIds = async () => ids;

// Everything is here when the picture is made.
const mascot = await assets.load(MASCOT, crowd.mascot);
for (const id of [10, ...ids]) {
  const { page } = mascot.skin(costumes.getSkinName(id))!.attachments[0]!.region;
  // The extra reference keeps the page loaded until the mibos are dressed.
  (await assets.load(pathOfPage(page), crowd.page)).addRef();
}

/** The pen on the hall's ground. */
export default prefab(() => {
  Costume.manager = costumes;
  const hall = new Node('hall');
  backdrop(hall, 'mint', 237);
  hall.addChild(pen.build()).y = -20;
  return hall;
});
