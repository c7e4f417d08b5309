import { encodePb } from '#core/encodings';
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import { C2LS_GetReferralAward, LS2C_GetReferralAward_Ack } from '#messages/player';
import { postBytes } from './server';

const { Success, Repeated, Expire } = LS2C_GetReferralAward_Ack.AckCode;
const words: Record<number, string> = {
  [Success]: '领取成功,请到邮件查看',
  [Repeated]: '不可重复领取',
  [Expire]: '奖励已过期，不可领取',
};

/** Claims what a recommendation on Douyin promised, and tells the player. */
export async function reqClaimReferralAward(referralId: number): Promise<void> {
  const url = '/mibo/v1/game/dy/claim_referral_award';
  try {
    const info = encodePb(new C2LS_GetReferralAward({ referralId }));
    const { code } = LS2C_GetReferralAward_Ack.decode(await postBytes({ url, data: { info } }));
    if (words[code]) tell(words[code]);
  } catch (error) {
    Log.Error('领取推荐卡奖励失败', error);
  }
}
