/*
 * Answers the HTTP requests of the recruiting board. Posts and invitations live in Board, and what
 * residents do in reply is left to boardResidents; the handlers here check roles and limits and
 * turn the results into messages. A post with a guildId recruits for that guild, and one without
 * it is by a player who seeks a guild, which decides whether its guild or its player can be looked
 * up. Residents' posts are made up only when a handler calls catchUp, so that has to come before
 * the board is read or added to.
 */
import {
  C2SS_GetPlanetOfferPlanetInfo,
  C2SS_GetPlanetOfferPlayerInfo,
  C2SS_GetPlanetOffers,
  C2SS_SendPlanetOffer,
  C2SS_SendPlanetOfferRecruitment,
  PS2C_GetPlanetOfferPlanetInfoAck as PlanetAck,
  SS2C_GetPlanetOfferPlayerInfoAck as PlayerAck,
  SS2C_SendPlanetOfferRecruitmentAck as PostAck,
  SS2C_GetPlanetOfferInfoAck,
  SS2C_GetPlanetOfferUserInfoAck,
  SS2C_SendPlanetOfferAck,
} from '#messages/planet-offer';
import { bytesOf, type MessageClass } from '#schema/message';
import { OFFER_PATH, OfferSendType, PlanetOfferCfg } from '#schema/planet-offer';
import { bytesIn, decode } from '../../frame/messages';
import type { Feature } from '../../services/feature';
import { type Guild, memberOf } from '../../services/guilds/guild';
import { Board, wordings } from './board';
import { boardResidents } from './residents';

/** The recruiting board, where guilds look for members and players for a guild. */
export const planetOffer: Feature = (services) => {
  const { routes, switches, cards, guilds, admissions } = services;
  const board = new Board(services);
  const residents = boardResidents(services, board);
  switches.add({ planet_offer_open: true });

  // Registers a POST route whose body carries the encoded message in its info field. The object
  // that answer returns is sent back as bytes.
  const post = <T>(name: string, kind: MessageClass<T>, answer: (message: T, uid: string) => object) =>
    routes.post(`${OFFER_PATH}/${name}`, ({ uid, body }) => bytesOf(answer(decode(kind, bytesIn(body, 'info')), uid)));

  // A seeker's post, or a mail that holds no valid invitation for the reader, leads here without
  // an id. When no guild is found the answer is OfferEmpty.
  function showGuild(id = ''): PlanetAck {
    const guild = guilds.get(id);
    if (!guild) return new PlanetAck({ code: PlanetAck.AckCode.OfferEmpty });
    const { name, exp, level, joinLimit, skinLimit: skinLimitType } = guild;
    const members = guild.members.map(({ uid }) => {
      const { fid, name, avatar, skin, adCode } = cards.of(uid) ?? {};
      return { uid, fid, name, avatar, skin, adCode };
    });
    const planet = { planetId: id, name, exp, level, members, joinLimit, skinLimitType };
    return new PlanetAck({ code: PlanetAck.AckCode.Success, planet });
  }

  /** The player who looks for a guild in this post. Nothing for a guild's post. */
  function seekerOf(id: string): string | undefined {
    // Board.get hides posts older than three days, so a post that has run out gives nobody, even
    // before it is swept.
    const found = board.get(id);
    return found?.guildId ? undefined : found?.uid;
  }

  // Only an invitation that passes all checks is sent and counted against the guild's ten a day.
  // The sender's role is checked first, so somebody who manages no guild learns nothing about the
  // post.
  function invite(uid: string | undefined, guild: Guild | undefined): SS2C_SendPlanetOfferAck['code'] {
    const { AckCode } = SS2C_SendPlanetOfferAck;
    if (!guild) return AckCode.IsNotManager;
    if (!uid) return AckCode.OfferEmpty;
    if (memberOf(guild, uid)) return AckCode.Fail;
    // The constructor of Board sets isInvited. It ignores invitations that were used or have run
    // out, so a player who joined and was removed can be invited again.
    if (admissions.isInvited(uid, guild.id)) return AckCode.AlreadySendToUser;
    if (!board.hasInvitationsLeft(guild.id)) return AckCode.TooMany;
    board.invite(uid, guild);
    // A resident decides 30 to 90 seconds later whether to join. For real players this does
    // nothing.
    residents.considerInvitation(uid, guild.id);
    return AckCode.Success;
  }

  routes.get(`${OFFER_PATH}/user_info`, ({ uid }) => {
    const guild = guilds.of(uid);
    const own = { job: guild && memberOf(guild, uid)!.job, planetName: guild?.name, skinLimitType: guild?.skinLimit };
    const { Success: code } = SS2C_GetPlanetOfferUserInfoAck.AckCode;
    return bytesOf(new SS2C_GetPlanetOfferUserInfoAck({ code, mainWinCount: cards.of(uid)!.winCount, ...own }));
  });

  post('info', C2SS_GetPlanetOffers, ({ timestamps }, uid) => {
    residents.catchUp();
    // The list is cut before it is filtered by time, so a client that is far behind gets just the
    // newest posts and not the ones it missed first.
    const newest = board.all().slice(0, PlanetOfferCfg.MaxInfoNum);
    return new SS2C_GetPlanetOfferInfoAck({
      code: SS2C_GetPlanetOfferInfoAck.AckCode.Success,
      list: newest.filter(({ time }) => time > timestamps).map((each) => board.show(each)),
      lastTime: board.lastTimeOf(uid),
    });
  });

  post('send_recruitment', C2SS_SendPlanetOfferRecruitment, ({ type, wordsId }, uid) => {
    const { AckCode } = PostAck;
    const guild = guilds.managedBy(uid);
    const words = wordings().find(({ id }) => id === wordsId[0]);
    // Unknown words have no type, so they fail here together with words meant for the other role.
    if (words?.type !== type) return new PostAck({ code: AckCode.Fail });
    if (type === OfferSendType.leader && !guild) return new PostAck({ code: AckCode.IsNotManager });
    if (type === OfferSendType.other && guild) return new PostAck({ code: AckCode.IsManager });
    if (!board.mayPost(uid)) return new PostAck({ code: AckCode.InCD });
    // Board.add gives each post a time after the latest one. If the player's post went up first,
    // the residents' overdue posts would be pushed behind it and lose their own times.
    residents.catchUp();
    const made = board.add(uid, words.id, guild);
    // A seeker may get an invitation from a resident's guild after 30 to 90 seconds.
    if (guild) admissions.attract(guild.id);
    else residents.noticeSeeker(uid);
    return new PostAck({ code: AckCode.Success, info: board.show(made), lastTime: made.time });
  });

  post('planet_info', C2SS_GetPlanetOfferPlanetInfo, ({ id }) => showGuild(board.get(id)?.guildId));
  // The id is that of a mail here, and it works only for the player to whom the invitation was
  // sent, for a week.
  post('planet_info_from_mail', C2SS_GetPlanetOfferPlanetInfo, ({ id }, uid) => showGuild(board.senderOf(uid, id)));

  post('player_info', C2SS_GetPlanetOfferPlayerInfo, ({ id }) => {
    const card = cards.of(seekerOf(id) ?? '');
    if (!card) return new PlayerAck({ code: PlayerAck.AckCode.OfferEmpty });
    const { name, avatar, adCode, skin, planetName } = card;
    const record = { skinNum: card.skinCount, mainWinCount: card.winCount, worldWinCount: card.worldWins };
    const shown = { name, avatar, adCode, skin, planetName, lastLoginTimestamps: card.lastSeen };
    return new PlayerAck({ code: PlayerAck.AckCode.Success, ...shown, ...record });
  });

  post('send_offer', C2SS_SendPlanetOffer, ({ id }, uid) => {
    return new SS2C_SendPlanetOfferAck({ code: invite(seekerOf(id), guilds.managedBy(uid)) });
  });
};
