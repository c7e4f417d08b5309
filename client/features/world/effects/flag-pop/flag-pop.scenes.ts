/*
 * Opens the title offer for three activities: winter and flowers have scenery of their own, summer
 * shows its tile.
 */
import { ResConfig } from '#core/res-config';
import { AchievementId } from '#schema/world';
import { scene } from '#testing';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';

const offer = (activity: number) =>
  scene({ after: 1.5 }, async ({ open }) => {
    // The dialog reads the activity and the title's row while it opens, so both come first.
    MiboWorldDataManager.instance.setAchievementId(activity);
    await MiboWorldDataManager.instance.loadCfg();
    await open(ResConfig.worldFlagPop, {});
  });

export default {
  summer: offer(AchievementId.Summer),
  winter: offer(AchievementId.WinterDream),
  flowers: offer(AchievementId.DreamFlower),
};
