import { ResConfig } from '#core/res-config';
import { CollectAwardMsgReadReqInfo, CollectAwardNtfInfo } from '#messages/world';
import type { Net } from '#net/socket/net';
import { GiftType } from '#schema/world';
import { openDialog } from '#ui/dialog';
import { catchUp } from '#ui/reward/catch-up';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';

/** Costumes that were won on the map, and that the player hasn't been shown. */

const data = MiboWorldDataManager.instance;

/**
 * When a helper won the player's gift on an earlier day, the server names only the costume. `catchUp` asks for the
 * blocks and coins that came with it.
 */
export function hearCollectAwards(net: Net, caller: object): void {
  const onNotice = (notice: CollectAwardNtfInfo) => {
    onNtfCollectAward(net, notice);
    catchUp();
  };
  net.onMsg(caller, onNotice, CollectAwardNtfInfo);
}

/** Gives the player a costume. With source 0 no dialog shows it. */
function onNtfCollectAward(
  net: Net | undefined,
  { award, source }: Pick<CollectAwardNtfInfo, 'award' | 'source'>,
  done?: () => void,
): void {
  void net?.sendMsg(new CollectAwardMsgReadReqInfo({ msgId: award }));
  if (!award) return;
  if (!data.isNews(`costume ${award}`)) {
    done?.();
    return;
  }
  data.worldAddGift({ giftType: GiftType.Skin, giftId: award });
  if (source !== 0) openDialog(ResConfig.changeNewPop, { skinId: award, callBack: done }, { inTurn: true });
}

/** Shows the costumes that the login has listed, one after the other. */
export function checkAchievementSkin(net: Net | undefined, [award, ...rest] = data.getAchievementSkin()): void {
  if (award) onNtfCollectAward(net, { award, source: 1 }, () => checkAchievementSkin(net, rest));
  else data.setAchievementSkinInfo();
}
