import {
  AT_REST,
  type Camp,
  campOf,
  campsOn,
  changeTrack,
  emptyGround,
  emptyTrack,
  isDecided,
  newWorkers,
  type Player,
  type RallyGround,
  type Track,
  type Worker,
} from './ground';
import { drawItems, trackWith } from './sowing';
import { BOWL_SIZE, type RallyItemData, TRACKS } from './track';

/** Records by fid. A map will do, and so will a table that gives copies. */
interface Shelf<T> {
  get(fid: string): T | undefined;
  set(fid: string, record: T): unknown;
}

interface WorldParts {
  grounds: Shelf<RallyGround>;
  workers: Shelf<Worker[]>;
  item(id: number): RallyItemData;
  random(): number;
}

/** A track, by the fid of its ground's owner and its number. */
export interface Place {
  ground: string;
  idx: number;
}

export type CampResult = 'Success' | 'Fail' | 'AttackLimit' | 'TooManyAttacker';
type CheerRefusal = 'ParamsErr' | 'CanNotCheerSelf' | 'FinishCarry' | 'NoCarry' | 'AlreadyCheered' | 'Full';

const WORKERS = 10;
/** How many camps can pull on one side of an item. */
const SEATS = { ingot: 1, bowl: 3 };
/** How many tracks of one ground a guild may attack at once. */
export const ATTACKS = 2;

/** What clients are told of these rules. */
export const rallyConfigs = { visitCd: '6000', Size1ItemCount: `${SEATS.ingot}`, Size5ItemCount: `${SEATS.bowl}` };

/**
 * The rally's grounds and workers, and all that can be done with them. Times are in seconds. Refusals change nothing.
 */
export class RallyWorld {
  constructor(private readonly parts: WorldParts) {}

  ground(fid: string): RallyGround | undefined {
    return this.parts.grounds.get(fid);
  }

  track({ ground, idx }: Place): Track | undefined {
    return this.ground(ground)?.tracks[idx];
  }

  /** A player's ground, which is empty at first. It gets the player's present name and guild. */
  open(owner: Player): RallyGround {
    const ground = { ...(this.ground(owner.fid) ?? emptyGround(owner)), owner };
    this.parts.grounds.set(owner.fid, ground);
    return ground;
  }

  workersOf(fid: string): Worker[] {
    return this.parts.workers.get(fid) ?? newWorkers(fid, WORKERS);
  }

  /** Where somebody's workers pull, each track once. */
  placesOf(fid: string): Place[] {
    const busy = this.workersOf(fid).filter(({ status }) => status !== AT_REST.status);
    const places = busy.map(({ atWhoseGround: ground, atWhichTrack: idx }) => ({ ground, idx }));
    return [...new Map(places.map((place) => [`${place.ground} ${place.idx}`, place])).values()];
  }

  /** Puts new items on the first tracks without camps, and returns these tracks. */
  refresh(fid: string, now: number, nextRefresh: number, most = TRACKS): Track[] {
    const ground = this.ground(fid);
    if (!ground) return [];
    this.parts.grounds.set(fid, { ...ground, refreshAwardsTs: nextRefresh });
    const drawn = drawItems(ground.tracks, this.parts.random).slice(0, most);
    return drawn.map(([idx, awardId]) => this.lay({ ground: fid, idx }, awardId, now));
  }

  /** Puts an item on a track, or none. Workers who pulled there are free again. */
  lay(place: Place, awardId: number, now: number, changes: Partial<Track> = {}): Track {
    const ground = this.ground(place.ground)!;
    const { idx } = place;
    for (const { playerInfo } of campsOn(ground.tracks[idx]!)) this.employ(playerInfo.fid, place, []);
    const track = awardId ? trackWith(idx, this.parts.item(awardId), now, this.parts.random) : emptyTrack(idx);
    ground.tracks[idx] = { ...track, ...changes };
    this.parts.grounds.set(place.ground, ground);
    return ground.tracks[idx];
  }

  /** Lets just these workers of a player pull on a track. Without any the camp goes, and its bonuses with it. */
  changeCamp(player: Player, place: Place, serialIds: readonly string[], now: number): CampResult {
    const ground = this.ground(place.ground);
    const track = ground?.tracks[place.idx];
    if (!ground || !track?.awardId || isDecided(track, now)) return 'Fail';
    const known = campOf(track, player.fid);
    const isDefence = known ? track.defendCamps.includes(known) : player.planetId === ground.owner.planetId;
    const side = isDefence ? track.defendCamps : track.attackCamps;
    if (serialIds.length === 0 ? !known : !this.canPull(player.fid, place, serialIds, track)) return 'Fail';
    if (!known && side.length >= (track.size >= BOWL_SIZE ? SEATS.bowl : SEATS.ingot)) return 'TooManyAttacker';
    if (!known && !isDefence && attacksElsewhere(ground, track, player) >= ATTACKS) return 'AttackLimit';

    changeTrack(track, now, () => {
      const camp = known ?? { playerInfo: player, animals: [], power: 0, potionCnt: 0, givers: {}, cheers: {} };
      camp.animals = this.employ(player.fid, place, serialIds);
      if (!known) side.push(camp);
      else if (serialIds.length === 0) side.splice(side.indexOf(known), 1);
    });
    this.parts.grounds.set(place.ground, ground);
    return 'Success';
  }

  /** Gives mushrooms to every camp on a ground for which `isMeant` is true. Returns the numbers of their tracks. */
  feed(
    giver: string,
    fid: string,
    count: number,
    now: number,
    isMeant: (camp: Camp, track: Track) => boolean,
  ): number[] {
    const ground = this.ground(fid);
    if (!ground) return [];
    const fed = ground.tracks.filter((track) => {
      const camps = campsOn(track).filter((camp) => isMeant(camp, track));
      if (camps.length === 0 || isDecided(track, now)) return false;
      changeTrack(track, now, () => {
        for (const camp of camps) {
          camp.potionCnt += count;
          camp.givers[giver] = (camp.givers[giver] ?? 0) + count;
        }
      });
      return true;
    });
    this.parts.grounds.set(fid, ground);
    return fed.map(({ idx }) => idx);
  }

  /** Why somebody can't cheer for a player's camp at that item; nothing if they can. */
  judgeCheer(fid: string, place: Place, forWhom: string, serialId: string, now: number): CheerRefusal | undefined {
    const track = this.track(place);
    if (!track || !serialId) return 'ParamsErr';
    if (fid === forWhom) return 'CanNotCheerSelf';
    if (track.serialId !== serialId || isDecided(track, now)) return 'FinishCarry';
    const cheers = campOf(track, forWhom)?.cheers;
    if (!cheers) return 'NoCarry';
    if (Object.hasOwn(cheers, fid)) return 'AlreadyCheered';
    return Object.keys(cheers).length >= this.parts.item(track.awardId).maxCheers ? 'Full' : undefined;
  }

  /** Adds a cheer. `judgeCheer` must have allowed it. */
  cheer({ fid, avatar }: Player, place: Place, forWhom: string, now: number): void {
    const ground = this.ground(place.ground)!;
    const track = ground.tracks[place.idx]!;
    changeTrack(track, now, () => Object.assign(campOf(track, forWhom)!.cheers, { [fid]: avatar }));
    this.parts.grounds.set(place.ground, ground);
  }

  private canPull(fid: string, place: Place, serialIds: readonly string[], { awardId }: Track): boolean {
    const ready = this.workersOf(fid).filter((worker) => worker.status === AT_REST.status || isAt(worker, place));
    // A worker counts only once, so a list with repeats is refused.
    const named = ready.filter(({ serialId }) => serialIds.includes(serialId));
    return named.length === serialIds.length && named.length >= this.parts.item(awardId).limitCntMin;
  }

  /** From now on just these workers of the player work there. */
  private employ(fid: string, place: Place, serialIds: readonly string[]): Worker[] {
    const atWork = { status: 1, atWhoseGround: place.ground, atWhichTrack: place.idx };
    const workers = this.workersOf(fid).map((worker) => {
      if (serialIds.includes(worker.serialId)) return { ...worker, ...atWork };
      return isAt(worker, place) ? { ...worker, ...AT_REST } : worker;
    });
    this.parts.workers.set(fid, workers);
    return serialIds.map((id) => workers.find(({ serialId }) => serialId === id)!);
  }
}

const isAt = (worker: Worker, { ground, idx }: Place): boolean =>
  worker.atWhoseGround === ground && worker.atWhichTrack === idx;

/** On how many other tracks of the ground the player's guild attacks. */
const attacksElsewhere = ({ tracks }: RallyGround, track: Track, { planetId }: Player): number =>
  tracks.filter((each) => each !== track && each.attackCamps.some((camp) => camp.playerInfo.planetId === planetId))
    .length;
