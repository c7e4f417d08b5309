import { C2SS_GetRankInfo, CityInfo, GetRankInfoResp, RankUser } from '#messages/hall';
import { bytesOf, type Values } from '#schema/message';
import { bytesIn, decode } from '../../frame/messages';
import { areas } from '../../services/areas';
import type { Feature } from '../../services/feature';
import type { Profile } from '../../services/town/residents';

const passed = 1;
const failed = 2;
/** How many players of an area the client shows. */
const shown = 36;

function ranked(adCode: string, users: RankUser[]): CityInfo {
  const winScore = users.filter(({ state }) => state === passed).length;
  const allScore = users.length;
  return new CityInfo({ adCode, winScore, failScore: allScore - winScore, allScore, list: users.slice(0, shown) });
}

/** Those who have played today, by area. */
export const rankings: Feature = ({ routes, today, town }) => {
  /** Real players come first. */
  function* played(): Iterable<[Profile, Values<RankUser>]> {
    for (const [uid, { state, fail, skin }] of today.all())
      if (state) yield [town.profile(uid)!, { state, fail, skin }];
    for (const resident of town.residents) {
      const game = town.gameOf(resident.uid);
      if (game) yield [resident, { state: game.percent === 100 ? passed : failed, fail: game.fail, ts: game.time }];
    }
  }

  routes.post('/mibo/v1/game/rank_info_byte_new', ({ body }) => {
    const { level, adCode } = decode(C2SS_GetRankInfo, bytesIn(body, 'info'));
    const groups = new Map<string, RankUser[]>();
    for (const [{ uid, fid, avatar, skin, area: home }, result] of played()) {
      const area = areas().get(home) ?? areas().get('0')!;
      // From the country down to the district.
      const around = ['0', area.provinceCode, area.cityCode, area.adCode];
      if (around[level] !== adCode) continue;
      const part = around[level + 1]!;
      const user = new RankUser({ uid: Number(uid), fid, avatar, skin, ...result });
      groups.set(part, [...(groups.get(part) ?? []), user]);
    }
    return bytesOf(new GetRankInfoResp({ list: [...groups].map(([part, users]) => ranked(part, users)) }));
  });
};
