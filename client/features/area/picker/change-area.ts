import { tell } from '#core/events/tell';
import { ChangeSelfAreaAdCodeEvent } from '#core/player/address-data-manager';
import { player } from '#core/player/player';
import { setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import { I18n } from '#core/text/i18n';
import { C2SS_UserUpdateAdCode, SS2C_UserUpdateAdCodeAck } from '#messages/hall';
import { ask } from '#net/ask';
import { outdateUserRank } from '#net/results';

/** Makes an area the player's home. The player reads whether it worked. */
export async function reqChangeAreaChangeInfo(adCode: string): Promise<void> {
  const wish = new C2SS_UserUpdateAdCode({ adCode });
  const { ack } = await ask('POST /mibo/v1/game/update_user_ad_code', wish, SS2C_UserUpdateAdCodeAck, {
    toasts: { else: '更改失败,请稍后重试' },
  });
  if (!ack) return;
  outdateUserRank();
  tell(I18n.instance.trans('toast_mibo_replace'));
  setItem(STORAGEKEY.selectAddressTime, 1);
  // Today's result stays with the area for which it was played.
  if (player.rankUserInfo && !player.rankUserInfo.state) player.rankUserInfo.ad_code = adCode;
  ChangeSelfAreaAdCodeEvent.emit(adCode);
}
