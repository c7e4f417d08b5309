// Nothing in the game uses this.

import { mainBtnPrefab } from '#live/entrance/sticker';
import { BlessingBtn } from '../blessing-btn';
import { AnniversarySignMgr } from './anniversary-sign-mgr';

/** A button for the anniversary's board, which the hall could show in place of the act's entrance. */
class Anniversary2ndSignMainBtn extends BlessingBtn {
  protected readonly dialog = AnniversarySignMgr.instance.resConfig.AnniversarySignPop;
}

export default mainBtnPrefab(
  Anniversary2ndSignMainBtn,
  { name: '周年庆签到', picture: 'sign-in-entrances/cake', paint: 'sun' },
  'sign-in-entrances',
);
