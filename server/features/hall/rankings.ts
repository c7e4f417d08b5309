import { C2SS_GetRankInfo, CityInfo, GetRankInfoResp, RankUser } from '#messages/hall';
import { bytesOf } from '#schema/message';
import { bytesIn, decode } from '../../frame/messages';
import { areas, homes } from '../../services/areas';
import type { Feature } from '../../services/feature';
import type { Profile } from '../../services/town/residents';

const passed = 1;
const failed = 2;
/** How many areas a page of the hall has room for, and how many players of each. */
const AREAS = 37;
const FLOCK = 36;
/** The code of the whole country, and of players without an area. */
const NOWHERE = '0';

type Result = Pick<RankUser, 'state' | 'fail' | 'ts'> & { skin?: number };

/** Real players come before residents, winners before losers, and the earlier before the later. */
function ranked(adCode: string, played: [Profile, Result][]): CityInfo {
  const list = played
    .sort(
      ([one, a], [other, b]) => Number(one.isResident) - Number(other.isResident) || a.state - b.state || a.ts - b.ts,
    )
    .slice(0, FLOCK)
    .map(([{ uid, fid, avatar, skin }, result]) => new RankUser({ uid: Number(uid), fid, avatar, skin, ...result }));
  const winScore = played.filter(([, { state }]) => state === passed).length;
  return new CityInfo({ adCode, winScore, failScore: played.length - winScore, allScore: played.length, list });
}

/** The players and residents who have played today, by area. */
export const rankings: Feature = ({ routes, today, town, switches, emptyMeadow }) => {
  switches.add({ home_page_my_mibo: true });

  function* played(): Iterable<[Profile, Result]> {
    for (const [uid, { state, fail, skin, time = 0 }] of today.all())
      if (state) yield [town.profile(uid)!, { state, fail, skin, ts: time }];
    for (const resident of emptyMeadow ? [] : town.residents) {
      const game = town.gameOf(resident.uid);
      if (game) yield [resident, { state: game.percent === 100 ? passed : failed, fail: game.fail, ts: game.time }];
    }
  }

  routes.post('/mibo/v1/game/rank_info_byte_new', ({ uid, body }) => {
    const { level, adCode } = decode(C2SS_GetRankInfo, bytesIn(body, 'info'));
    /** The listed area in which a home lies, if it lies in any. */
    const partOf = (home: string): string | undefined => {
      const area = areas().get(home) ?? areas().get(NOWHERE)!;
      const around = [NOWHERE, area.provinceCode, area.cityCode, area.adCode];
      return around[level] === adCode ? around[level + 1] : undefined;
    };
    const { area: home } = town.profile(uid)!;
    const groups = new Map<string | undefined, [Profile, Result][]>();
    for (const each of [home, ...homes().map((area) => area.adCode)]) groups.set(partOf(each), []);
    for (const each of played()) {
      const part = partOf(each[0].area);
      if (!groups.get(part)?.push(each)) groups.set(part, [each]);
    }
    const all = [...groups]
      .flatMap(([part, group]) => (part ? ranked(part, group) : []))
      .sort((one, other) => other.winScore - one.winScore || other.allScore - one.allScore);
    const list = all.slice(0, AREAS);
    const own = all.find((area) => area.adCode === partOf(home));
    if (own && !list.includes(own)) list[AREAS - 1] = own;
    return bytesOf(new GetRankInfoResp({ list }));
  });
};
