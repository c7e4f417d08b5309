import { EActEntranceContainerType, EActType } from '#live/act/act-config';
import { EActivityType } from '#messages/activity';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { SignInAct, Z_ORDER } from '../sign-in-act';
import { AnniversarySignMgr, FOLDER } from './anniversary-sign-mgr';

export const ANNIVERSARY_ENTRANCE = `${FOLDER}/prefab/anniversary-3nd-sign-main-btn`;

const board = AnniversarySignMgr.instance;

/** Shows the anniversary's entrance, with a red dot until today is signed. The board never opens by itself. */
export class AnniversarySignAct extends SignInAct {
  readonly actType = EActType.AnniversarySign;
  readonly activityType = EActivityType.BlessingActivity;
  override readonly entranceConfigs = [
    this.entrance(ANNIVERSARY_ENTRANCE, EActEntranceContainerType.TopRight, Z_ORDER),
  ];
  protected readonly dialogs = Object.values(board.resConfig);

  override onClickEntrance(): boolean {
    if (this.isActive) openDialog(board.resConfig.AnniversarySignPop, {}, { inTurn: true });
    return this.isActive;
  }

  protected async onOpenDay(): Promise<unknown> {
    const answer = await board.fetch();
    const { AnniversarySignPop: garland } = board.resConfig;
    // A board that is open at midnight signs the new day.
    if (answer.ack && PopManagerNew.instance.isPopExist(garland)) openDialog(garland);
    return answer;
  }
}
