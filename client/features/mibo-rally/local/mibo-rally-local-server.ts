// Nothing in the game uses this.

import { Log } from '#core/log';
import { machine, timers } from '#engine';
import { LoginSuccessAck } from '#messages/gateway';
import {
  AckCode,
  RS2C_AnimalSync,
  RS2C_NotifySettleAward,
  RS2C_SyncMultiTrackState,
  RS2C_SyncTrackState,
} from '#messages/rally';
import type { NetStatus } from '#net/socket/net-consts';
import { type NetMessage, type RequestOptions, Requests } from '#net/socket/requests';
import { campOf, isDecided, sharesOf } from '#rules/rally/ground';
import { TRACKS } from '#rules/rally/track';
import type { Place } from '#rules/rally/world';
import { bytesOf } from '#schema/message';
import type { RallyStandIn } from '../manager/stand-in';
import { MiboRallyNewUtils } from '../utils/mibo-rally-new-utils';
import { now } from '../utils/records';
import { localAnswers, refreshed } from './local-answers';
import { enemyUid, LocalWorld } from './local-world';

/** A small rally inside the client, for the test scene. It takes the place of the manager's connection. */
export class MiboRallyLocalServer implements RallyStandIn {
  static readonly instance = new MiboRallyLocalServer();

  /** Nobody calls it: this line never drops. */
  stateCb: ((status: NetStatus) => void) | null = null;
  /** Undefined until `init`, and after `stopGuide`. */
  private world: LocalWorld | undefined;
  /**
   * Keyed by message class, with one handler each: the latest registration wins.
   */
  private readonly msgListenerMap = new Map<unknown, (bytes: Uint8Array) => void>();
  private readonly requests = new Requests();

  /**
   * The login answer comes after 0.2 seconds, and its handler is looked up on arrival, so a
   * handler registered shortly after this call still hears it.
   */
  init(isGuide: boolean): void {
    this.world = new LocalWorld(isGuide);
    this.answer(new LoginSuccessAck({ code: LoginSuccessAck.AckCode.Success }), 0.2);
    timers.add(this, this.tick, { interval: 1 });
  }

  /**
   * Answers on their way are timers of this object too, so cancelling them keeps news of the old
   * world from reaching the next one. The handlers go as well and have to be registered again.
   */
  stopGuide(): void {
    timers.cancelAll(this);
    this.world = undefined;
    this.msgListenerMap.clear();
  }

  onMsg<T>(target: unknown, handler: (message: T) => void, Kind: Pick<NetMessage<T>, 'decode'>): void {
    this.msgListenerMap.set(Kind, (bytes) => handler.call(target, Kind.decode(bytes)));
  }

  /**
   * The request's class picks the answer. Without a world, or for a class that the map lacks,
   * nothing happens and nothing is thrown. The world has already changed when the promise
   * resolves, but the answers may still be on their way.
   */
  async sendMsg(request: object): Promise<void> {
    const answers = this.world && localAnswers.get(request.constructor)?.(this.world, request as never);
    for (const answer of answers ?? []) this.answer(answer);
  }

  /**
   * Goes out through `sendMsg` like any other request. `answer` later passes the reply to
   * `requests` by its opcode.
   */
  request<T>(question: object, Ack: NetMessage<T>, options?: RequestOptions<T>): Promise<T> {
    return this.requests.make(() => this.sendMsg(question), Ack, options);
  }

  setStatusChangeCB(listener: ((status: NetStatus) => void) | null): void {
    this.stateCb = listener;
  }

  /** Does nothing, because a new handler replaces the old one. */
  offAllMsg(): void {}

  close(): void {}

  /** The enemy comes with one more worker, or with the fewest that the item takes. */
  test_letEnemyRobTrack(idx: number, ground: string): void {
    const { world } = this;
    // In the guide's world there is no enemy, so `enemy` is undefined and the method ends below.
    const [enemy] = world?.lords(enemyUid) ?? [];
    const track = world?.rules.track({ ground, idx });
    if (!world || !enemy || !track?.awardId) return;
    const there = campOf(track, enemyUid)?.animals ?? [];
    const free = world.rules.workersOf(enemyUid).filter(({ atWhoseGround }) => !atWhoseGround);
    // With 2 workers there and a minimum of 4, this gives 4; with 4 there, it gives 5.
    const count = Math.max(there.length + 1, MiboRallyNewUtils.instance.getAwardLimitCntMin(track.awardId));
    // Those already at the track come first, so the cut never sends them away in favour of free
    // ones. If too few are free, the list is shorter than `count`, and it is left to the rules
    // what to do with it.
    const serialIds = [...there, ...free].slice(0, count).map(({ serialId }) => serialId);
    world.rules.changeCamp(enemy.playerInfo, { ground, idx }, serialIds, now());
    this.answer(new RS2C_SyncMultiTrackState({ tracks: [world.trackState({ ground, idx })] }));
  }

  test_letEnemyUseProp(idx: number, ground: string): void {
    this.feedSide({ ground, idx }, 'attackCamps');
  }

  test_letLordUseProp(idx: number, ground: string): void {
    this.feedSide({ ground, idx }, 'defendCamps');
  }

  test_refreshCurDomainsItems(ground: string): void {
    if (this.world?.rules.ground(ground)) this.answer(refreshed(this.world, ground, 360));
  }

  /**
   * The first camp's owner counts as the one who feeds, but the test passes each camp on this
   * side. It compares by identity, which also keeps out the camps on the ground's other tracks. No
   * player's stock is touched, because the rules are called directly and not through `feed`.
   */
  private feedSide(place: Place, side: 'attackCamps' | 'defendCamps'): void {
    const { world } = this;
    const camps = world?.rules.track(place)?.[side];
    if (!world || !camps?.[0]) return;
    world.rules.feed(camps[0].playerInfo.fid, place.ground, 1, now(), (camp) => camps.includes(camp));
    this.answer(new RS2C_SyncTrackState({ trackState: world.trackState(place) }));
  }

  /**
   * Runs once a second, so a pull may be settled up to about a second after its `finishTs`. As an
   * arrow function in a field it keeps its `this` when the timer calls it.
   */
  private readonly tick = (): void => {
    const { world } = this;
    if (!world) return;
    const places = [...world.domainsLordMap.keys()].flatMap((ground) =>
      Array.from({ length: TRACKS }, (_, idx) => ({ ground, idx })),
    );
    // The list is complete before the first track is settled, and the messages are made after the
    // last. One message thus covers all finished tracks and shows them as they are afterwards.
    const finished = places.filter((place) => {
      const track = world.rules.track(place)!;
      return isDecided(track, now()) && now() >= track.finishTs;
    });
    if (finished.length === 0) return;
    for (const place of finished) this.finish(world, place);
    this.answer(new RS2C_SyncMultiTrackState({ tracks: finished.map((place) => world.trackState(place)) }));
    this.answer(new RS2C_AnimalSync({ animals: world.selfWorkerArray }));
  };

  private finish(world: LocalWorld, place: Place): void {
    const track = world.rules.track(place)!;
    // The shares have to be read before `lay` replaces the item at the end. Each camp with a share
    // gets one whole item; the share itself only sets how much the score grows.
    for (const { camp, count: awardCnt } of sharesOf(track)) {
      const { playerInfo } = camp;
      // Relies on each winning camp belonging to a player in the map. A camp of anyone else would
      // fail on the next line.
      const winner = world.domainsLordMap.get(playerInfo.fid)!;
      winner.score += awardCnt;
      winner.awards.push(world.item(track.awardId, 1));
      const paid = { code: AckCode.Success, awardID: track.awardId, awardCnt, playerInfo };
      // Other players are paid without a message, since the client hears only of its own awards.
      if (winner === world.selfPlayer) this.answer(new RS2C_NotifySettleAward(paid));
    }
    world.rules.lay(place, 0, now());
  }

  /** Sends an answer. It arrives later and as a copy, as on a real connection. */
  private answer(message: object, delay = 0): void {
    const Kind = message.constructor as NetMessage<object>;
    // Encoded right away and not on arrival, so that later changes to the world don't slip into a
    // message that is already on its way.
    const bytes = bytesOf(message);
    Log.Info(machine().date(), 'Local Server', message);
    // A waiting request is served before the handler, and each decodes the bytes for itself, so
    // neither sees what the other does to its object.
    const arrive = () => {
      // Messages that travel by HTTP have no opcode.
      if (Kind.N) this.requests.answer(Kind.N.OpCode, Kind.decode(bytes));
      this.msgListenerMap.get(Kind)?.(bytes);
    };
    timers.add(this, arrive, { delay, repeat: 0 });
  }
}
