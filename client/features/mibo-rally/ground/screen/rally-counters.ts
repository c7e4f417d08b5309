import { DateManager } from '#core/time/date-manager';
import { Component, type Label, type Node } from '#engine';
import { AnimalStatus } from '#messages/rally';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';

const rally = MiboRallyNewManager.instance;
const utils = MiboRallyNewUtils.instance;

/** The numbers around a ground: free workers, mushrooms, and the times to the next refresh and to the end. */
export class RallyCounters extends Component {
  idleMiboLabel!: Label;
  powerAmountLabel!: Label;
  remainRefreshTimeLabel!: Label;
  activityRemainTimeLabel!: Label;
  /** The refresh button's picture when it is ready, and while it waits. */
  canRefreshIcon!: Node;
  refreshBtnIcon!: Node;

  updateBaseInfo(): void {
    const animals = rally.selfRallyPlayInfo?.animals;
    if (!animals) return;
    this.idleMiboLabel.text = `${animals.filter(({ status }) => status === AnimalStatus.Free).length}/${animals.length}`;
    this.powerAmountLabel.text = `x${rally.powerPropAmount}`;
    this.updateRefreshRemainTime();
  }

  updateTimes(): void {
    this.updateRefreshRemainTime();
    this.activityRemainTimeLabel.text = utils.getActivityRemainTime();
  }

  private updateRefreshRemainTime(): void {
    if (!rally.isHome) return;
    const from = rally.selfRallyPlayInfo?.groundState?.refreshAwardsTs ?? 0;
    const left = Math.max(0, Math.floor(from - DateManager.instance.serverSeconds));
    this.remainRefreshTimeLabel.text = left ? utils.formatRemainTime(left, true, false) : '';
    this.canRefreshIcon.active = !left;
    this.refreshBtnIcon.active = left > 0;
  }
}
