import { MINUTE, SECOND } from '#schema/times';
import { Dice } from '../../frame/dice';
import type { Services } from '../../services/services';
import type { Sight } from './sight';
import { around, distance, isWalkable, ring, type Tile } from './terrain';

/** How many residents a player has in view. */
const [FEWEST, MOST] = [3, 6];

/** The residents who stroll around real players. They come and go with them, and nothing of it is stored. */
export class Crowd {
  private readonly nextSteps = new Map<string, number>();

  constructor(
    private readonly services: Services,
    private readonly sight: Sight,
  ) {}

  /** A player has come to a tile: residents are found on the tiles that weren't seen from the one before. */
  meet(middle: Tile, before?: Tile): void {
    this.forgetUnseen();
    const isNew = (tile: Tile) => distance(tile, middle) === 1 && (!before || distance(tile, before) > 1);
    const tiles = around(middle).filter((tile) => isNew(tile) && isWalkable(tile));
    this.fill(middle, (uid, dice) => {
      const tile = dice.pick(tiles);
      if (!tile) return;
      this.put(uid, tile, dice);
      this.sight.came(uid, tile);
    });
  }

  /** Residents take a step when their time has come, and others walk in for those who walked off. */
  stroll(middle: Tile): void {
    const { now } = this.services.clock;
    for (const [uid, from] of this.sight.strollers) {
      if (this.nextSteps.get(uid)! > now) continue;
      const dice = new Dice('stroll', uid, now);
      this.walk(uid, from, dice.pick(ring(from)), dice);
    }
    this.forgetUnseen();
    this.fill(middle, (uid, dice) => {
      const to = dice.pick(ring(middle));
      const from = dice.pick(ring(to).filter((tile) => distance(tile, middle) > 1));
      this.walk(uid, from ?? to, to, dice);
    });
  }

  /** The residents whom a player sees from a tile. */
  near(middle: Tile): string[] {
    const isResident = (uid: string) => !this.services.players.has(uid);
    return around(middle).flatMap((tile) => this.sight.peopleOn(tile).filter(isResident));
  }

  private fill(middle: Tile, bring: (uid: string, dice: Dice) => void): void {
    const { clock, town } = this.services;
    const { strollers } = this.sight;
    const near = this.near(middle);
    const spare = near.filter((uid) => strollers.has(uid)).slice(0, Math.max(0, near.length - MOST));
    for (const uid of spare) this.sendAway(uid);
    const wanted = new Dice('crowd', Math.floor(clock.now / MINUTE)).between(FEWEST, MOST);
    if (near.length >= wanted) return;
    const dice = new Dice('strollers', middle.x, middle.y, clock.now);
    const free = town.residents.filter(({ uid }) => !strollers.has(uid) && !near.includes(uid));
    for (let count = near.length; count < wanted && free.length > 0; count++)
      bring(free.splice(dice.between(0, free.length - 1), 1)[0]!.uid, dice);
  }

  private walk(uid: string, from: Tile, to: Tile, dice: Dice): void {
    this.put(uid, to, dice);
    this.sight.moved(uid, from, to);
  }

  private put(uid: string, tile: Tile, dice: Dice): void {
    this.sight.strollers.set(uid, tile);
    this.nextSteps.set(uid, this.services.clock.now + dice.between(5, 15) * SECOND);
  }

  private forgetUnseen(): void {
    const { visitors, strollers } = this.sight;
    for (const [uid, place] of strollers) {
      const isSeen = visitors.some(({ tile }) => distance(tile, place) <= 1);
      if (!isSeen || !this.services.town.profile(uid)) this.forget(uid);
    }
  }

  private sendAway(uid: string): void {
    const tile = this.sight.strollers.get(uid)!;
    this.forget(uid);
    this.sight.left(uid, tile);
  }

  private forget(uid: string): void {
    this.sight.strollers.delete(uid);
    this.nextSteps.delete(uid);
  }
}
