/*
 * Turns the enciphered counts that a WeChat client passes on into progress on missions, and pays
 * the prizes by mail. An upload is checked against the player's session key, deciphered and merged
 * into the counts kept for the player, and its answer lists the missions as they then stand. A
 * claim takes only the mission's id from the client and judges it by the kept counts, so an upload
 * has to come first. Claim and list use the same wallet key and round, which is how a paid mission
 * shows as finished.
 */
import { createDecipheriv, createHash } from 'node:crypto';
import { ClaimRewardAck } from '#messages/common';
import {
  ClaimMissionReward,
  UpdateWxMissionInfo,
  UpdateWxMissionInfoAck,
  UserWxMissionDataItem,
  type WxGameClubData,
} from '#messages/promotion';
import { bytesOf } from '#schema/message';
import { sessionKeyOf } from '#schema/session-key';
import { Daily } from '../../frame/daily';
import { timeOf } from '../../frame/days';
import { bytesIn, decode } from '../../frame/messages';
import type { Feature } from '../../services/feature';
import { coins } from '../../services/gifts';

/** A mission's id is the type of the host's data that counts for it. All but the first are daily. */
const missions = [
  { id: 1, desc: '加入游戏圈', condition: 1, prize: 200 },
  { id: 4, desc: '给 3 个帖子点赞', condition: 3, prize: 50 },
  { id: 5, desc: '发表 1 条评论', condition: 1, prize: 50 },
  { id: 6, desc: '发布 1 个帖子', condition: 1, prize: 100 },
];
const JOINING = 1;

type Counts = Record<number, number>;

/** The host's counts. Nothing if they weren't enciphered with this key. */
function unlock({ encryptedData, iv }: WxGameClubData, key: Uint8Array): Counts | undefined {
  // A wrong key mostly shows in `final`, as bad padding. Where the padding happens to fit, the
  // garbled text fails in `JSON.parse`. An iv of the wrong length or a missing `dataList` throws
  // in here too.
  try {
    const cipher = createDecipheriv('aes-128-cbc', key, Buffer.from(iv, 'base64'));
    const text = cipher.update(encryptedData, 'base64', 'utf8') + cipher.final('utf8');
    const list: { dataType: { type: number }; value: number }[] = JSON.parse(text).dataList;
    // A value that isn't a number counts as 0. If a type occurs twice, its last entry wins.
    return Object.fromEntries(list.map(({ dataType, value }) => [dataType.type, Number(value) || 0]));
  } catch {
    return undefined;
  }
}

/** Missions in WeChat's game circle. The host says what the player did there, and the client only passes that on. */
export const gameCircle: Feature = ({ routes, players, wallet, mail, store, clock, switches }) => {
  switches.add({ outter_game_circle_task_btn: true, is_direction_game_circle_jump: false, wx_video_link_open: true });
  const today = new Daily<Counts>(store, clock, 'gameCircle', {});
  // Joining has no day as its round. The other missions are booked under the current day, so
  // yesterday's grant doesn't block today's.
  const roundOf = (id: number) => (id === JOINING ? undefined : clock.day);

  function shown(uid: string, { id, desc, condition, prize }: (typeof missions)[number]): UserWxMissionDataItem {
    // A claimed mission is FINISHED whatever its count. With a condition of 3, a count of 2 is
    // INCOMPLETE and 3 is COMPLETED_CAN_CLAIM.
    const { INCOMPLETE, COMPLETED_CAN_CLAIM, FINISHED } = UserWxMissionDataItem.EStatus;
    const curNum = today.get(uid)[id] ?? 0;
    const isClaimed = wallet.granted(uid, `circle ${id}`, roundOf(id)) !== undefined;
    return new UserWxMissionDataItem({
      missionId: id,
      missionType: id,
      status: isClaimed ? FINISHED : curNum >= condition ? COMPLETED_CAN_CLAIM : INCOMPLETE,
      items: wallet.show([coins(prize)]),
      icon: id === JOINING ? 'joined' : '',
      desc,
      curNum,
      condition,
      limitCnt: 1,
      finishCnt: Number(isClaimed),
      order: -id,
    });
  }

  routes.post('/mibo/v1/game/wx/wx_data', ({ uid, body }) => {
    const { Fail, UserSignErr, DecryptErr } = UpdateWxMissionInfoAck.AckCode;
    const refused = (code: UpdateWxMissionInfoAck['code']) => bytesOf(new UpdateWxMissionInfoAck({ code }));
    const { data } = decode(UpdateWxMissionInfo, bytesIn(body, 'info'));
    if (!data || !players.isAt(uid, 'wx')) return refused(Fail);
    const key = sessionKeyOf(players.get(uid).openId);
    // The signature is the hex SHA-1 of the raw data followed by the key's text, whereas
    // deciphering needs the key's bytes.
    if (
      createHash('sha1')
        .update(data.rawData + key.text)
        .digest('hex') !== data.signature
    )
      return refused(UserSignErr);
    const counts = unlock(data, key.bytes);
    if (!counts) return refused(DecryptErr);
    // Types that this upload lacks keep their earlier counts. The change must come before `shown`,
    // which reads the kept counts.
    today.change(uid, (kept) => Object.assign(kept, counts));
    const missionList = missions.map((mission) => shown(uid, mission));
    // The start of the next day, in seconds, while `timeOf` gives milliseconds.
    return bytesOf(new UpdateWxMissionInfoAck({ missionList, endTime: timeOf(clock.dayNumber + 1) / 1000 }));
  });

  routes.post('/mibo/v1/game/wx/claim_wx_award', ({ uid, body }) => {
    const { Success, Fail, AlreadyClaimed } = ClaimRewardAck.AckCode;
    const answer = (code: ClaimRewardAck['code']) => bytesOf(new ClaimRewardAck({ code }));
    const { missionId } = decode(ClaimMissionReward, bytesIn(body, 'info'));
    const mission = missions.find(({ id }) => id === missionId);
    if (!mission || (today.get(uid)[missionId] ?? 0) < mission.condition) return answer(Fail);
    // The empty list only books the key, and the prize itself goes by mail. Since the condition is
    // checked first, a claim that comes too early doesn't use up the key.
    if (!wallet.grantOnce(uid, `circle ${missionId}`, [], roundOf(missionId))) return answer(AlreadyClaimed);
    mail.send(uid, {
      title: '游戏圈奖励',
      text: `你完成了「${mission.desc}」，奖励请收好。`,
      gifts: [coins(mission.prize)],
    });
    return answer(Success);
  });
};
