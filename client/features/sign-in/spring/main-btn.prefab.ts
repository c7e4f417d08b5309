/*
 * Builds the hall's button for the spring sign-in. Its class only names the dialog and leaves the
 * rest to BlessingBtn.
 */
import { ResConfig } from '#core/res-config';
import { mainBtnPrefab } from '#live/entrance/sticker';
import { BlessingBtn } from '../blessing-btn';

/** Leads to the board of lucky bags. */
class SpringSignMainBtn extends BlessingBtn {
  protected readonly dialog = ResConfig.dialogSpringSign;
}

export default mainBtnPrefab(
  SpringSignMainBtn,
  { name: '神龙福袋', picture: 'sign-in-entrances/bag', paint: 'sun' },
  'sign-in-entrances',
);
