import { reportTACommon } from '#core/analytics/analytics';
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { machine } from '#engine';
import { Share } from '#host/share';
import type { MahjongFinishData, MahjongPlayer } from '#messages/mahjong';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { openDialog } from '#ui/dialog';
import { Chat } from '../../chat/chat.api';
import { PlanetWays } from '../../planet/planet.api';
import { MahjongDataMgr } from './mahjong-data-mgr';

/** Seconds between two invitations of any kind. */
const SHARE_COOLDOWN = 20;
let lastShareTime = 0;

/** The words on the share button. Undefined in apps that can't share a room. */
export function hostShareWords(): string | undefined {
  if (isPlatform(Platform.wx)) return '邀请微信好友';
  return isPlatform(Platform.qq) ? '邀请QQ好友' : undefined;
}

async function share(action: number, invite: (roomUid: string) => void): Promise<void> {
  if (!MahjongUtil.checkCanShare()) return;
  const roomUid = await MahjongUtil.getRoomId();
  if (roomUid === '') tell('获取房间信息失败');
  if (!roomUid) return;
  invite(roomUid);
  reportTACommon('mahjong_click', { action });
}

/** Checks before a game or an invitation, and the ways to invite and to kick players. */
export const MahjongUtil = {
  /** Whether the player has the coins for a game. Offers some to those who lack them. */
  checkCost: (): boolean => use(PlanetWays)?.checkCost(MahjongDataMgr.instance.price) ?? false,

  checkCd(): boolean {
    const now = Math.floor(machine().date() / 1000);
    const left = SHARE_COOLDOWN - (now - lastShareTime);
    if (left > 0) tell(`邀请信息处于CD中，再等待${left}秒发送`);
    else lastShareTime = now;
    return left <= 0;
  },

  checkCanShare: (): boolean => MahjongUtil.checkCost() && MahjongUtil.checkCd(),

  async getRoomId(): Promise<string | undefined> {
    const room = MahjongDataMgr.instance;
    return room.roomInfo.roomUid || room.reqMahjongShareRoom();
  },

  askToKick(player: MahjongPlayer | MahjongFinishData, atlasMgr?: HeadAtlasDialogBase): void {
    const room = MahjongDataMgr.instance;
    const btnCb = (isSure: boolean): void => {
      // While the owner decides, somebody else may have taken the seat.
      const seat = room.roomInfo.players.find(({ userId }) => userId === player.userId);
      if (isSure && seat) room.reqKickPlayer(seat.pos);
    };
    openDialog(ResConfig.kickTipPop, { player, atlasMgr, btnCb });
  },

  shareToPlat: (): Promise<void> => share(3, (roomUid) => Share.shareMahjong(roomUid)),
  shareToPlanet: (): Promise<void> => share(4, (roomUid) => use(Chat)?.reqMahjongShareToPlanet(roomUid)),
};
