import { reportTACommon } from '#core/analytics/analytics';
import { UiDialogCloseable } from '#ui/dialog';
import { MultiTabBase } from '#ui/tabs/multi-tab-base';
import type { RaceHelpData } from '../dialogs';

/** The numbers of the tabs in the analytics. */
const reportKey = [8, 9];

/** The rules, and what the divisions pay. */
export class RaceHelpTabs extends MultiTabBase {
  override onTabClick(index = 0): boolean {
    reportTACommon('race_click', { action: reportKey[index]! });
    return true;
  }
}

/** What a day's race pays. */
export class RaceDailyAwardHelpPop extends UiDialogCloseable<RaceHelpData> {
  override init({ back }: RaceHelpData = {}): void {
    this.closeCallBack = back;
  }
}

/** Explains the race and its seasons. */
export class RaceHelpPop extends RaceDailyAwardHelpPop {
  tabs!: MultiTabBase;

  override init(data: RaceHelpData = {}): void {
    super.init(data);
    this.tabs.init(data.index);
  }
}
