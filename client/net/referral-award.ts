import { Log } from '#core/log';
import { C2LS_GetReferralAward, LS2C_GetReferralAward_Ack } from '#messages/player';
import { ask } from './ask';

const toasts = { Success: '领取成功,请到邮件查看', Repeated: '不可重复领取', Expire: '奖励已过期，不可领取', else: '' };

/** Claims what a recommendation on Douyin promised, and tells the player. */
export async function reqClaimReferralAward(referralId: number): Promise<void> {
  const claim = new C2LS_GetReferralAward({ referralId });
  const { failure } = await ask('POST /mibo/v1/game/dy/claim_referral_award', claim, LS2C_GetReferralAward_Ack, {
    toasts,
  });
  if (failure && failure.kind !== 'refused') Log.Error('领取推荐卡奖励失败', failure.kind, failure.code);
}
