/*
 * Shows the new title with a sound. Its equip button doesn't change the title itself but opens the
 * journal at the achievements, where the player chooses.
 */
import { type Dialogs, ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { JournalTab } from '../dialogs';
import type { DynamicAchievementListItem } from './dynamic-achievement-list-item';

/** Tells of a new title, and leads to where it is put on. */
export class WorldGetAchievementPop extends UiDialogCloseable<Dialogs['worldGetAchievementPop']> {
  item!: DynamicAchievementListItem;
  equipBtn!: UiButton;

  override init({ net, info }: Dialogs['worldGetAchievementPop']): void {
    this.item.init(info);
    // After init, because that switches a button on; this popup has its own.
    this.item.closeBtn();
    Audio.playAudioMusic('audio/sound/world/get-achievement.mp3');
    this.equipBtn.onClick(() => {
      openDialog(ResConfig.worldDynamicPop, { net, tagIndex: JournalTab.achievement });
      this.close();
    });
  }
}
