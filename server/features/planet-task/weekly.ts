/*
 * Counts the games of guild members towards the weekly task and answers what clients ask about it.
 * All handlers work on the one `TeamTask`, which keeps the games and pays for a round as its last
 * game is counted; settling a round only notes that a member has seen it.
 */
import {
  C2PS_GetPlanetMissionInfo,
  C2PS_PlanetMissionSettleRound,
  PS2C_GetPlanetMissionInfo_Ack as InfoAck,
  PS2C_PlanetMissionSettleRound_Ack as SettleAck,
} from '#messages/planet-task';
import type { Services } from '../../services/services';
import { countsFor, guildFor } from './tasks';
import { FENNIX, GAMES, MAHJONG, REWARD, ROUNDS, roundOf, type TeamTask } from './team-task';

/** Ids begin so high that those of weeks before the calendar's first are positive too. */
const FIRST_ID = 10_000;
const names: Record<number, string> = { [FENNIX]: 'Quadrel', [MAHJONG]: '麻将' };

/** What players do and see of their guild's weekly task. */
export function weeklyTask(services: Services, team: TeamTask): void {
  const { sockets, players, guilds, gameEnded } = services;

  // Neither `percent` nor `won` is read, so lost games count too.
  gameEnded.on(({ uid, kind }) => {
    const guild = guildFor(services, uid);
    if (guild && countsFor(team.of(guild.id).type, kind)) team.count(guild.id, uid);
  });

  // If this ran before the residents' games are filled in, the newcomer would have those rounds
  // still to settle.
  guilds.on('join', ({ id }, uid) => {
    if (players.has(uid)) team.settle(id, uid, roundOf(team.of(id)));
  });

  sockets.on('planet', C2PS_GetPlanetMissionInfo, (_, { uid }) => {
    const guild = guilds.of(uid);
    if (!guild) return new InfoAck({ code: InfoAck.AckCode.Fail });
    const week = team.of(guild.id);
    const round = roundOf(week);
    // A member's `process` spans all rounds, unlike the guild's. With 25 games the guild shows
    // round 1 and 5 of 20.
    return new InfoAck({
      code: InfoAck.AckCode.Success,
      missionId: FIRST_ID + week.number,
      type: week.type,
      desc: `全员累计完成<color=#E56A5A>${GAMES}</color>局${names[week.type]}`,
      // After the last round the bar stays full.
      process: round === ROUNDS ? GAMES : week.players.length % GAMES,
      target: GAMES,
      reward: REWARD,
      round,
      maxRound: ROUNDS,
      settledRound: week.settled[uid],
      members: guild.members.map(({ uid }) => ({ uid, process: week.players.filter((each) => each === uid).length })),
    });
  });

  // A round that isn't complete is refused; an earlier one succeeds without lowering what is
  // noted.
  sockets.on('planet', C2PS_PlanetMissionSettleRound, ({ settledRound }, { uid }) => {
    const guild = guilds.of(uid);
    if (!guild || settledRound > roundOf(team.of(guild.id))) return new SettleAck({ code: SettleAck.AckCode.Fail });
    team.settle(guild.id, uid, settledRound);
    return new SettleAck({ code: SettleAck.AckCode.Success });
  });
}
