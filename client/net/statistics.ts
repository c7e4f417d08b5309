import { Log } from '#core/log';
import { player } from '#core/player/player';
import { C2LS_StatisticsGet, LS2C_StatisticsGet_Ack } from '#messages/player';
import { ask } from './ask';

/** Learns how many videos the player watched and how much money they paid. False when the server has no answer. */
export async function getAdCount(): Promise<boolean> {
  const { ack, failure } = await ask('logic', new C2LS_StatisticsGet(), LS2C_StatisticsGet_Ack);
  if (failure) {
    Log.Error('getAdCount err:', failure.kind, failure.code);
    return false;
  }
  player.total_ad_num = ack.totalAdNum;
  player.payAmount = ack.payAmount;
  return true;
}
