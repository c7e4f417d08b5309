import { C2LS_GetReferralAward, LS2C_GetReferralAward_Ack } from '#messages/player';
import { ask } from './ask';
import { mustKnow } from './must-know';

const toasts = { Success: '领取成功,请到邮件查看', Repeated: '不可重复领取', Expire: '奖励已过期，不可领取', else: '' };

/**
 * Claims the reward of a recommendation on Douyin, and tells the player. Calls `paid` whenever the reward may have
 * come.
 */
export function reqClaimReferralAward(referralId: number, paid = (): void => {}): Promise<void> {
  const texts = { ...toasts };
  const claim = mustKnow(async () => {
    const question = new C2LS_GetReferralAward({ referralId });
    const answer = await ask('POST /mibo/v1/game/dy/claim_referral_award', question, LS2C_GetReferralAward_Ack, {
      toasts: texts,
    });
    // If this answer is lost, the next try is told `Repeated`. For the player that is a success.
    texts.Repeated = toasts.Success;
    paid();
    return answer;
  });
  return claim();
}
