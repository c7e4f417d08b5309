import { OfferInfo } from '#messages/planet-offer';
import { MailType } from '#schema/mails';
import { type OfferWordsCfg, OWN_RECORD_WORDS, PlanetOfferCfg } from '#schema/planet-offer';
import { DAY, SECOND } from '#schema/times';
import { Daily } from '../../frame/daily';
import { lazy } from '../../frame/lazy';
import type { Table } from '../../frame/store';
import { readTable } from '../../frame/tables';
import type { Guild } from '../../services/guilds/guild';
import type { Services } from '../../services/services';

const POST_LIFE = 3 * DAY;
const INVITATION_LIFE = 7 * DAY;
const INVITATIONS_A_DAY = 10;

export const wordings = lazy(() => readTable<OfferWordsCfg>('data/gd_offer_words_data'));

interface Post {
  /** In ms. No two posts have the same time, so it is the id, too. */
  time: number;
  uid: string;
  wordsId: number;
  params: string[];
  /** The guild for which it recruits; nothing for somebody who looks for one. */
  guildId?: string;
}

interface Invitation {
  uid: string;
  guildId: string;
  time: number;
  /** The player has joined by it. If the guild sends them away, they need a new invitation. */
  isUsed?: boolean;
}

/** The posts of the recruiting board, and the invitations that answer them. */
export class Board {
  private readonly posts: Table<Post>;
  /** By the id of their mail. */
  private readonly invitations: Table<Invitation>;
  /** By guild. */
  private readonly sent: Daily<{ count: number }>;

  constructor(private readonly services: Services) {
    const { store, clock, guilds, admissions } = services;
    this.posts = store.table('offerPosts');
    this.invitations = store.table('offerInvitations');
    this.sent = new Daily(store, clock, 'offerInvitationsSent', { count: 0 });
    admissions.isInvited = (uid, id) => this.standing(uid, id) !== undefined;
    guilds.on('join', ({ id }, uid) => {
      const mailId = this.standing(uid, id);
      if (mailId) this.invitations.update(mailId, (kept) => ({ ...kept!, isUsed: true }));
    });
  }

  /** Newest first. */
  all(): Post[] {
    const posts = [...this.posts.entries()].flatMap(([id]) => this.get(id) ?? []);
    return posts.sort((one, other) => other.time - one.time);
  }

  get(id: string): Post | undefined {
    const post = this.posts.get(id);
    return post && this.services.clock.now < post.time + POST_LIFE ? post : undefined;
  }

  /** In ms; 0 for somebody who has no post up. */
  lastTimeOf(uid: string): number {
    return this.all().find((post) => post.uid === uid)?.time ?? 0;
  }

  mayPost(uid: string, time = this.services.clock.now): boolean {
    // Clients count in whole seconds.
    return Math.floor(time / SECOND) - Math.floor(this.lastTimeOf(uid) / SECOND) >= PlanetOfferCfg.SendSecondGap;
  }

  /** Puts up a post, for a guild or for somebody who seeks one. Its time is the latest, or clients would miss it. */
  add(uid: string, wordsId: number, guild?: Guild, wanted = this.services.clock.now): Post {
    const { winCount, skinCount } = this.services.cards.of(uid)!;
    const record = wordsId === OWN_RECORD_WORDS ? [winCount, skinCount] : [];
    const params = (guild ? [guild.name, guild.skinLimit] : record).map(String);
    const time = Math.max(wanted, (this.all()[0]?.time ?? 0) + 1);
    const post = { time, uid, wordsId, params, guildId: guild?.id };
    this.posts.set(`${time}`, post);
    return post;
  }

  show({ time, uid, wordsId, params }: Post): OfferInfo {
    const { name, avatar, planetId } = this.services.cards.of(uid) ?? {};
    const isInPlanet = Boolean(planetId);
    return new OfferInfo({
      OfferId: `${time}`,
      timestamps: time,
      uid,
      name,
      avatar,
      wordsId: [wordsId],
      params,
      isInPlanet,
    });
  }

  hasInvitationsLeft(guildId: string): boolean {
    return this.sent.get(guildId).count < INVITATIONS_A_DAY;
  }

  invite(uid: string, { id, name }: Guild): void {
    const mailId = this.services.mail.send(uid, { type: MailType.PlanetInvite, values: { name } });
    this.invitations.set(mailId, { uid, guildId: id, time: this.services.clock.now });
    this.sent.change(id, (today) => today.count++);
  }

  /** The id of the guild that has sent somebody this mail. */
  senderOf(uid: string, mailId: string): string | undefined {
    const invitation = this.invitations.get(mailId);
    return invitation?.uid === uid && this.isFresh(invitation) ? invitation.guildId : undefined;
  }

  /** Forgets what has run out. */
  sweep(): void {
    for (const [id] of [...this.posts.entries()]) if (!this.get(id)) this.posts.delete(id);
    for (const [id, invitation] of [...this.invitations.entries()])
      if (!this.isFresh(invitation)) this.invitations.delete(id);
  }

  private isFresh({ time }: Invitation): boolean {
    return this.services.clock.now < time + INVITATION_LIFE;
  }

  /** The mail of an invitation that would let somebody in. */
  private standing(uid: string, guildId: string): string | undefined {
    return [...this.invitations.entries()].find(
      ([, each]) => each.uid === uid && each.guildId === guildId && !each.isUsed && this.isFresh(each),
    )?.[0];
  }
}
