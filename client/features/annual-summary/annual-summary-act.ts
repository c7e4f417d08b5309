import { type NoData, ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { EActEntranceContainerType, EActState, EActType } from '#live/act/act-config';
import { BaseAct } from '#live/act/base-act';
import { PopManagerNew } from '#ui/dialog';
import { AnnualSummaryDataMgr } from './annual-summary-data-mgr';

export const ENTRANCE = 'annual-summary/prefab/annual-summary-btn';

declare module '#core/res-config' {
  interface Dialogs {
    DialogAnnualSummary: NoData;
  }
}

/** The book's sticker. The server's switch decides once for the run, and the book never opens by itself. */
export class AnnualSummaryAct extends BaseAct {
  readonly actType = EActType.AnnualSummary;
  override readonly entranceConfigs = [this.entrance(ENTRANCE, EActEntranceContainerType.TopRight, 22)];

  async initAct(): Promise<true> {
    await GameModelDataManager.instance.getServerGameModel();
    this.actEntranceVisible = AnnualSummaryDataMgr.instance.getAnnualOpen();
    this.actState = this.actEntranceVisible ? EActState.Active : EActState.Inactive;
    return true;
  }

  override onClickEntrance(): true {
    PopManagerNew.instance.open<NoData>(ResConfig.DialogAnnualSummary);
    AnnualSummaryDataMgr.instance.setAnnualChecked();
    return true;
  }
}
