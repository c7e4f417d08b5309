/*
 * Builds the services from one frame and returns them, beside the frame's own parts, in one flat
 * object. Services work together by holding the same instances: mail and orders, for example,
 * grant goods through one wallet. The `Services` type is inferred from the returned object, so an
 * entry added there reaches the features without a second declaration.
 */
import type { Frame } from '../frame/frame';
import { Notice } from '../frame/notice';
import { AdFree } from './ad-free';
import { AppReleases } from './app-releases';
import { Blocks } from './blocks';
import { Calendar } from './calendar/calendar';
import { CardDrops } from './card-drops';
import { Cards } from './cards';
import { Chat } from './chat/chat';
import { GuildChat } from './chat/guild-chat';
import { Codes } from './codes';
import { Costumes } from './costumes';
import { Extras } from './extras';
import { fleetWeeks } from './fleet-weeks';
import { Friendships } from './friendships';
import { GameEnded } from './game-ended';
import { Games } from './games';
import type { Gift } from './gifts';
import { Admissions } from './guilds/admissions';
import { Guilds } from './guilds/guilds';
import { Homes } from './guilds/homes';
import { Lobbies } from './guilds/lobbies';
import { Invitations } from './invitations';
import { Mail } from './mail';
import { Markers } from './markers';
import { Modes } from './modes';
import { Orders } from './orders';
import { Returners } from './returners';
import { Seeds } from './seeds';
import { Stages } from './stages';
import { Switches } from './switches';
import { resultsOfToday } from './today';
import { Town } from './town/town';
import { Wallet } from './wallet';
import { WorldDays } from './world-days';

/** All that a feature of the server may use: the parts of the frame, and every service. */
export type Services = ReturnType<typeof makeServices>;

/** Makes the services, each once. */
export function makeServices(frame: Frame, options: { calendar?: boolean; emptyMeadow?: boolean; seed?: number }) {
  // What another constructor takes gets a constant here; the rest is made in the returned object.
  // Each constant must stand below those it uses, as the wallet does below costumes and blocks.
  const { store, clock } = frame;
  const extras = new Extras(frame);
  const blocks = new Blocks(store);
  const costumes = new Costumes(store, clock);
  const wallet = new Wallet(store, costumes, blocks);
  const town = new Town(frame, costumes);
  // `Modes` must get this same instance, since it asks it whether a daily game is to be dealt. A
  // second one would register the `returning` control again, and its `onReturn` listeners would
  // miss returns begun here.
  const returners = new Returners(frame, costumes, extras);
  const cards = new Cards(frame, town, costumes);
  // The constructor also registers the timer that grants what an expired mail still holds, so it
  // has work to do even if nobody sends a mail.
  const mail = new Mail(frame, wallet);
  const guilds = new Guilds(frame, town);
  const chat = new Chat(frame);
  // `Modes` below gets the same option with the same default. Keep the two alike, or days could be
  // confirmed by themselves on a server without a calendar.
  const calendar = new Calendar(frame, extras, options.calendar ?? false);
  const lobbies = new Lobbies(frame.sockets);
  // The spread comes first, so a service with the name of a frame part would replace that part.
  return {
    ...frame,
    admissions: new Admissions(frame, guilds, cards, mail),
    adFree: new AdFree(store, clock),
    app: new AppReleases(frame.files),
    blocks,
    calendar,
    cardDrops: new CardDrops(clock, calendar, wallet),
    cards,
    chat,
    codes: new Codes(),
    costumes,
    emptyMeadow: options.emptyMeadow ?? false,
    extras,
    fleetWeeks: fleetWeeks(calendar),
    friendships: new Friendships(store),
    gameEnded: new GameEnded(frame),
    games: new Games(store, clock, wallet),
    guildChat: new GuildChat(frame.store, chat, guilds, cards),
    guilds,
    homes: new Homes(frame, lobbies),
    invitations: new Invitations(store),
    lobbies,
    /** A player has come: their game has started, or begins a new day. */
    joins: new Notice<[uid: string]>(),
    mail,
    markers: new Markers(store),
    modes: new Modes(frame, extras, returners, options.calendar ?? false),
    returners,
    orders: new Orders(frame, wallet),
    seeds: new Seeds(options.seed),
    stages: new Stages(calendar, wallet),
    switches: new Switches(extras),
    today: resultsOfToday(store, clock),
    town,
    wallet,
    /** A player has turned the lucky wheel. */
    wheelTurns: new Notice<[uid: string, prize: Required<Gift>]>(),
    worldDays: new WorldDays(frame),
  };
}
