/*
 * Puts the hunt's button in the hall and opens the pop-up that points at it. It talks with the
 * hunt's act through the shared data manager: a flag says that the button is there, one event
 * reports that it has loaded, and another asks for the hand.
 */
import { ResConfig } from '#core/res-config';
import { ActEntranceComp } from '#live/entrance/act-entrance-comp';
import { activityBtnPrefab } from '#live/entrance/sticker';
import { openDialog } from '#ui/dialog';
import { MiboShearingDataManager } from './mibo-shearing-data-manager';
import { resConfig } from './shearing-config';

const data = MiboShearingDataManager.instance;

/** The hunt's button in the hall. */
class MiboShearingBtn extends ActEntranceComp {
  protected override onLoad(): void {
    // The flag and the listener come before the report, because the act answers it by reading the
    // flag and may then ask for the hand.
    data.hasEntrance = true;
    data.event.showGuide.on(this.showGuide, this);
    data.event.loadBtnFinish.emit();
  }

  protected override onDestroy(): void {
    data.hasEntrance = false;
  }

  private showGuide(): void {
    openDialog(ResConfig.btnPop, {
      btnNode: this.node,
      clickEvent: () => void openDialog(resConfig.MiboShearingMain),
      tipText: '快去参与新活动吧！',
      tipPosition: { x: -550, y: 0 },
    });
  }
}

const look = { name: '寻宝节', picture: 'mibo-shearing/entrance', paint: 'mint' } as const;
export default activityBtnPrefab(MiboShearingBtn, look, 'shearing-entrance');
