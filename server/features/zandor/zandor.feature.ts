/*
 * Answers three planet messages for one guild game: a paid start, the claim of a win, and the
 * player's record. A claim leans on an earlier start, which `Starts` keeps. The total of wins is
 * stored for good, while the wallpapers of the wins last a day and also serve as the day's count.
 */
import {
  AskStartPlanetGame,
  AskStartPlanetGameAck,
  C2PS_Zandor_GetInfo,
  ClaimPlanetGameReward,
  ClaimPlanetGameRewardAck,
  PlanetGameType,
  PS2C_Zandor_GetInfoAck,
} from '#messages/planet-game';
import { Daily } from '../../frame/daily';
import type { Feature } from '../../services/feature';
import { Starts } from '../../services/starts';

const { AckCode: Start } = AskStartPlanetGameAck;
const { AckCode: Claim } = ClaimPlanetGameRewardAck;

const WINS_A_DAY = 3;

/** The guild's block-moving game: members pay for a start, and are believed when they say that they won. */
export const zandor: Feature = (services) => {
  const { sockets, store, clock, guilds, switches } = services;
  const starts = new Starts(services, PlanetGameType.Zandor);
  const wins = store.table<number>('zandor/wins');
  /** The wallpapers of today's wins. */
  const wallpapers = new Daily<number[]>(store, clock, 'zandor/wallpapers', []);

  // WeChat's players hear of the maker's other games.
  switches.add({ wx_to_zandor: true, planet_to_zandor: true, planet_to_orrim: true });

  // The coins come last, so a player who is turned away for another reason pays nothing.
  function start(uid: string, gameType: PlanetGameType): number {
    if (gameType !== PlanetGameType.Zandor) return Start.GameTypeNotOpen;
    if (!guilds.of(uid)) return Start.Fail;
    // The limit holds back new starts, not claims: after the third win the next start is refused.
    if (wallpapers.get(uid).length >= WINS_A_DAY) return Start.TodayCompleted;
    return starts.start(uid, null) ? Start.Success : Start.LessCoin;
  }

  sockets.on(
    'planet',
    AskStartPlanetGame,
    ({ gameType }, { uid }) => new AskStartPlanetGameAck({ code: start(uid, gameType) }),
  );

  sockets.on('planet', ClaimPlanetGameReward, ({ gameType, background }, { uid }) => {
    if (gameType !== PlanetGameType.Zandor) return new ClaimPlanetGameRewardAck({ Code: Claim.Fail });
    // The win is counted inside the callback, not after the call, because a repeated claim gets
    // its items told again without being a new win.
    const items = starts.win(uid, 'zandor', () => {
      wins.update(uid, (count = 0) => count + 1);
      // The same background may be added twice. The length of the list is the day's number of
      // wins, so it must not become a set.
      wallpapers.change(uid, (seen) => seen.push(background));
    });
    return new ClaimPlanetGameRewardAck({ Code: items ? Claim.Success : Claim.NotPay, items });
  });

  sockets.on(
    'planet',
    C2PS_Zandor_GetInfo,
    (_, { uid }) => new PS2C_Zandor_GetInfoAck({ winNum: wins.get(uid), backgrounds: wallpapers.get(uid) }),
  );
};
