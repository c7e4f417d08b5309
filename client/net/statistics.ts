import { Log } from '#core/log';
import { player } from '#core/player/player';
import { C2LS_StatisticsGet, LS2C_StatisticsGet_Ack } from '#messages/player';
import { postToLogicServer } from './messages';

/** Learns how many videos the player watched and how much money they paid. False when the server has no answer. */
export async function getAdCount(): Promise<boolean> {
  try {
    const ack = await postToLogicServer(new C2LS_StatisticsGet(), LS2C_StatisticsGet_Ack);
    if (ack.code !== LS2C_StatisticsGet_Ack.AckCode.Success) return false;
    player.total_ad_num = ack.totalAdNum;
    player.payAmount = ack.payAmount;
    return true;
  } catch (error) {
    Log.Error('getAdCount err:', error);
    return false;
  }
}
