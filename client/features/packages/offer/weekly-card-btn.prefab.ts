/*
 * Makes the entrance sticker for the week card, driven by WeeklyCardPackageBtn.
 */
import { offerBtnPrefab, WeeklyCardPackageBtn } from './offer-btns';

export default offerBtnPrefab(WeeklyCardPackageBtn, { name: '周卡' });
