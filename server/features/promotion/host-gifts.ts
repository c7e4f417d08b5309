/*
 * Answers claims for gifts that are tied to the host a player comes from. A claim is checked for
 * the right host before the wallet books its key, and that booking decides between a gift and the
 * answer that it was taken. Some gifts are granted by the wallet at once and returned in the
 * answer; for the others the wallet books a bare key and the gift follows by mail. The recording
 * gift is booked by the day, and the status route looks up that same key.
 */
import { C2SS_AliFarmUploadCount } from '#messages/match';
import { C2LS_GetReferralAward, LS2C_GetReferralAward_Ack, SS2C_UserDailyStatus_Ack } from '#messages/player';
import * as wire from '#messages/promotion';
import { bytesOf } from '#schema/message';
import { bytesIn, decode } from '../../frame/messages';
import { Refusal, refusals, wrong } from '../../frame/refusal';
import type { Feature } from '../../services/feature';
import { aCostume, coins, propCards } from '../../services/gifts';

/**
 * `host` is what the player's account is checked against, and `folder` is the part of the path.
 * They can differ, as `tt` and `dy` do.
 */
const sidebars = [
  { host: 'tt', folder: 'dy', Info: wire.SS2C_GetDouYinSidebarAward_Ack, Claim: wire.PS2C_ClaimDouYinSidebarAward_Ack },
  {
    host: 'ks',
    folder: 'ks',
    Info: wire.SS2C_GetKuaiShouSidebarAward_Ack,
    Claim: wire.PS2C_ClaimKuaiShouSidebarAward_Ack,
  },
] as const;
const REFERRAL_CARDS = 9;

/** A host's gifts go only to its own accounts. Only the client knows whether the player has done what was asked. */
export const hostGifts: Feature = ({ routes, wallet, players, mail, clock, switches }) => {
  switches.add({ tt_sidebar_open: true, ks_sidebar_open: true, tt_follow_link_open: true });
  // If it is on, players in WeChat get one more question after each win.
  switches.add({ wx_status_share: false });

  /** True the first time: the wallet remembers the key, and the gifts come by mail. */
  const isFirst = (uid: string, key: string) => wallet.grantOnce(uid, key, []) !== undefined;

  for (const { host, folder, Info, Claim } of sidebars) {
    // One list serves both routes, so what the info shows is what the claim grants.
    const gifts = [propCards(2)];
    routes.get(`/mibo/v1/game/${folder}/sidebar_award_info`, ({ uid }) => {
      if (!players.isAt(uid, host)) return bytesOf(new Info());
      const isReceived = wallet.granted(uid, 'sidebar') !== undefined;
      return bytesOf(new Info({ code: Info.AckCode.Success, isReceived, item: wallet.show(gifts) }));
    });
    routes.get(`/mibo/v1/game/${folder}/claim_sidebar_award`, ({ uid }) => {
      if (!players.isAt(uid, host)) return bytesOf(new Claim());
      // The key names no host, so both sidebars share it, and the info route must look up the same
      // one.
      const item = wallet.grantOnce(uid, 'sidebar', gifts);
      return bytesOf(new Claim({ code: Claim.AckCode[item ? 'Success' : 'AlreadyReceived'], item }));
    });
  }

  routes.post('/mibo/v1/game/dy/claim_subscribe_award', ({ uid }) => {
    const Ack = wire.SS2C_GetDouYinSubscribeAward_Ack;
    if (!players.isAt(uid, 'tt')) return bytesOf(new Ack());
    const items = wallet.grantOnce(uid, 'subscription', [aCostume(929)]);
    return bytesOf(new Ack({ code: Ack.AckCode[items ? 'Success' : 'AlreadyGot'], items }));
  });

  routes.get('/mibo/v1/game/dy/claim_screen_award', ({ uid }) => {
    const Ack = wire.PS2C_ClaimScreenRecordingAward_Ack;
    if (!players.isAt(uid, 'tt')) return bytesOf(new Ack());
    // The day is part of the booking, so this gift can be had again tomorrow.
    const item = wallet.grantOnce(uid, 'recording', [propCards(1)], clock.day);
    return bytesOf(new Ack({ code: Ack.AckCode[item ? 'Success' : 'AlreadyReceived'], item }));
  });

  // Alipay's farm itself keeps what a game earns there.
  routes.post('/mibo/v1/game/ali_farm/upload_count', ({ body }) => {
    decode(C2SS_AliFarmUploadCount, bytesIn(body, 'info'));
  });

  routes.get('/mibo/v1/game/user_daily_status', ({ uid }) => {
    const todayRecordScreenAward = wallet.granted(uid, 'recording', clock.day) !== undefined;
    return bytesOf(
      new SS2C_UserDailyStatus_Ack({ code: SS2C_UserDailyStatus_Ack.AckCode.Success, todayRecordScreenAward }),
    );
  });

  routes.post('/mibo/v1/game/dy/claim_referral_award', ({ uid, body }) => {
    const answer = (code: 'Fail' | 'Success' | 'Expire' | 'Repeated') =>
      bytesOf(new LS2C_GetReferralAward_Ack({ code: LS2C_GetReferralAward_Ack.AckCode[code] }));
    const { referralId } = decode(C2LS_GetReferralAward, bytesIn(body, 'info'));
    if (!players.isAt(uid, 'tt')) return answer('Fail');
    // Cards 1 to 9 each have a key of their own, which makes at most 900 coins for a player.
    // Without this range, any other number would open one more key.
    if (referralId < 1 || referralId > REFERRAL_CARDS) return answer('Expire');
    // Asking `isFirst` also books the key, so it has to be the last check. Were it earlier, a
    // refused claim would use up the gift.
    if (!isFirst(uid, `referral ${referralId}`)) return answer('Repeated');
    mail.send(uid, { title: '推荐卡奖励', text: '谢谢你顺着推荐卡找到咪波，这是给你的见面礼。', gifts: [coins(100)] });
    return answer('Success');
  });

  // This one belongs to the maker's account platform.
  routes.post('/platform/reward/once/get', ({ uid, body }) => {
    const name = body.text('event_name');
    // The event's name becomes the wallet key below, so just this one name may pass.
    if (name !== 'DyWatchReward' || !players.isAt(uid, 'tt')) throw wrong('event_name names no reward of this player.');
    if (!isFirst(uid, name)) throw new Refusal(refusals.rewardTaken, 'This reward was taken before.');
    // The same costume goes into the mail and into the answer, which only tells the client what to
    // show as received.
    const costume = aCostume(670);
    mail.send(uid, { title: '关注有礼', text: '谢谢你的关注！这套装扮送给你。', gifts: [costume] });
    return { reward_items: [{ item_id: costume.id, item_count: 1 }] };
  });
};
