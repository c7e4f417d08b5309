import { C2SS_GetRankInfo, CityInfo, GetRankInfoResp, RankUser } from '#messages/hall';
import { bytesOf } from '#schema/message';
import { bytesIn, decode } from '../../frame/messages';
import { readTable } from '../../frame/tables';
import type { Feature } from '../../services/feature';
import { type Area, neighbours, type Ranked } from './neighbours';

const passed = 1;
/** How many players of an area the client shows. */
const shown = 36;

function ranked(adCode: string, users: RankUser[]): CityInfo {
  const winScore = users.filter(({ state }) => state === passed).length;
  const allScore = users.length;
  return new CityInfo({ adCode, winScore, failScore: allScore - winScore, allScore, list: users.slice(0, shown) });
}

/** Those who have played today, by area. */
export const rankings: Feature = ({ routes, clock, players, today }) => {
  let areas: Area[] = [];

  function residents(): Ranked[] {
    return today.all().map(([uid, { state, fail, skin }]) => {
      const { area: home, avatar } = players.get(uid);
      const area = areas.find(({ adCode }) => adCode === home) ?? areas[0]!;
      return { area, user: new RankUser({ uid: Number(uid), fid: uid, avatar, skin, state, fail }) };
    });
  }

  routes.post('/mibo/v1/game/rank_info_byte_new', ({ body }) => {
    const { level, adCode } = decode(C2SS_GetRankInfo, bytesIn(body, 'info'));
    if (areas.length === 0) areas = readTable('data/gd_area_data');
    const groups = new Map<string, RankUser[]>();
    for (const { area, user } of [...residents(), ...neighbours(areas, clock)]) {
      // From the country down to the district.
      const around = ['0', area.provinceCode, area.cityCode, area.adCode];
      if (user.state === 0 || around[level] !== adCode) continue;
      const part = around[level + 1]!;
      groups.set(part, [...(groups.get(part) ?? []), user]);
    }
    return bytesOf(new GetRankInfoResp({ list: [...groups].map(([part, users]) => ranked(part, users)) }));
  });
};
