/*
 * Makes the entrance sticker for the package on offer, driven by PassPackageBtn.
 */
import { offerBtnPrefab, PassPackageBtn } from './offer-btns';

export default offerBtnPrefab(PassPackageBtn, { name: '礼包', paint: 'mint', dot: 'game,shop' });
