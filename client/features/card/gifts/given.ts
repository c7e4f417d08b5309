import { use } from '#core/feature';
import { AddressDataManager } from '#core/player/address-data-manager';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { assets } from '#engine';
import { openDialog } from '#ui/dialog';
import { Costume } from '../../costume/costume.api';
import type { GiftParty } from '../../friends/friends.api';
import { COMMON_CARD_ICON } from '../face/card-face';
import { CardDataMgr } from '../manager/card-data-mgr';

/** The name and the picture that a card has in the friends' dialogs. */
export const cardAsGift = (cardId: number) => ({
  sendAmount: 1,
  itemName: `${CardDataMgr.instance.getCardCfg(cardId)?.cardName ?? ''}卡`,
  itemSpriteFrame: assets.picture(COMMON_CARD_ICON),
});

/** Shows the player and the friend who has got their card. */
export function showGiven(cardId: number, friendInfo: GiftParty): void {
  const { userID: userId, nickName: nickname, avatar } = getUserData();
  const adCode = AddressDataManager.instance.getSelfAdCode();
  const selfInfo = { userId, nickname, adCode, avatar, skin: use(Costume)?.getCurrentSkinId() ?? 0 };
  openDialog(ResConfig.dialogSendToFriendSuccess, { ...cardAsGift(cardId), selfInfo, friendInfo });
}
