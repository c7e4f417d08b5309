import { ChatUserCommonInfo } from '#messages/chat';
import { HOUR } from '#schema/times';
import type { Frame } from '../frame/frame';
import type { Costumes } from './costumes';
import type { Profile } from './town/residents';
import type { Town } from './town/town';

/** What features know of somebody. Times are in seconds. */
export interface Facts {
  registered: number;
  lastSeen: number;
  skinCount: number;
  /** Days on which they won the daily game, and the topic's. */
  winCount: number;
  topicCount: number;
  mahjongWins: number;
  /** Challenges of the world map that they passed. */
  worldWins: number;
  /** Their guild; both are empty for none. */
  planetId: string;
  planetName: string;
  /** Their place on the races' ladder, from 1. */
  division: number;
  /** The frame around their face; 0 for none. */
  headBorder: number;
}

/** Somebody as others see them. */
export interface Card extends Profile, Facts {
  /** Never empty. */
  name: string;
  /** Empty for somebody without an area. */
  adCode: string;
}

const HEAD_BORDERS = 4;
/** In seconds. The oldest residents moved in two years before the calendar's first day. */
const TOWN_FOUNDED = Date.UTC(2024, 0, 5) / 1000;
const YEAR = 365 * 86_400;

const blank = {
  winCount: 0,
  topicCount: 0,
  mahjongWins: 0,
  worldWins: 0,
  planetId: '',
  planetName: '',
  division: 1,
  headBorder: 0,
};

/** Puts together what is known of players and residents, for cards, lists and messages. */
export class Cards {
  private readonly sources: ((who: Profile) => Partial<Facts> | undefined)[] = [];

  constructor(
    private readonly frame: Pick<Frame, 'players' | 'clock'>,
    private readonly town: Town,
    private readonly costumes: Costumes,
  ) {}

  /** A feature tells what it knows of anybody. The source is asked for each card, so it must not read cards itself. */
  add(source: (who: Profile) => Partial<Facts> | undefined): void {
    this.sources.push(source);
  }

  of(uid: string): Card | undefined {
    const who = this.town.profile(uid);
    if (!who) return undefined;
    const card: Card = {
      ...who,
      ...(who.isResident ? this.ofResident(uid) : this.ofPlayer(uid)),
      name: who.nickName,
      adCode: who.area === '0' ? '' : who.area,
    };
    return Object.assign(card, ...this.sources.map((source) => source(who)));
  }

  /** Somebody as the sender or receiver of a message, a wish or a comment. */
  inChat(uid: string): ChatUserCommonInfo {
    const card = this.of(uid);
    if (!card) return new ChatUserCommonInfo({ UserId: uid });
    const { fid, name, avatar, adCode, gender, headBorder } = card;
    return new ChatUserCommonInfo({ UserId: uid, fid, Name: name, Avatar: avatar, adCode, gender, headBorder });
  }

  private ofPlayer(uid: string): Facts {
    const registered = Math.floor(this.frame.players.get(uid).registered / 1000);
    return { ...blank, registered, lastSeen: registered, skinCount: this.costumes.of(uid).owned.length };
  }

  private ofResident(uid: string): Facts {
    const past = this.town.habit(uid, 'past', '', (dice): Partial<Facts> => {
      // Most have played a little, and a few very much.
      const zeal = dice.fraction() ** 2;
      return {
        registered: TOWN_FOUNDED + Math.floor((1 - zeal) * 1.9 * YEAR * dice.fraction()),
        skinCount: 20 + Math.floor(380 * zeal),
        winCount: Math.floor(340 * zeal),
        topicCount: Math.floor(120 * zeal * dice.fraction()),
        mahjongWins: Math.floor(1200 * zeal * dice.fraction()),
        headBorder: dice.chance(1 / 4) ? dice.between(1, HEAD_BORDERS) : 0,
        worldWins: Math.floor(90 * zeal * dice.fraction()),
      };
    });
    return { ...blank, registered: TOWN_FOUNDED, skinCount: 20, lastSeen: this.lastVisit(uid), ...past };
  }

  /** Each resident looks in at a pace of their own, from every ten minutes to once a week. */
  private lastVisit(uid: string): number {
    const { now } = this.frame.clock;
    const pause = this.town.habit(uid, 'pause', '', (dice) => (HOUR / 6) * 1000 ** dice.fraction());
    return Math.floor((now - (now % pause)) / 1000);
  }
}
