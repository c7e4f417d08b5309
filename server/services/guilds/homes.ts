import { EPlanetFurnitureType, PlanetDressUpPos, PS2C_PlanetDressUpAck } from '#messages/planet-furniture';
import { EObtainType } from '#schema/furniture';
import { furniturePositions } from '#schema/planet-room';
import { Dice } from '../../frame/dice';
import type { Frame } from '../../frame/frame';
import type { Connection } from '../../frame/sockets/connection';
import type { Table } from '../../frame/store';
import { pieceOf, piecesBy } from './catalogue';
import type { Lobbies } from './lobbies';
import { residentGuilds } from './resident-guilds';

/** The ids of pieces by the ids of their positions; 0 is none. */
export type Placed = Record<number, number>;

interface Home {
  /** In the order in which they came, each with its time in seconds. */
  owned: { id: number; time: number }[];
  placed: Placed;
}

/** The guilds' furniture, and where it stands. */
export class Homes {
  private readonly table: Table<Home>;

  constructor(
    private readonly frame: Pick<Frame, 'store' | 'clock'>,
    private readonly lobbies: Lobbies,
  ) {
    this.table = frame.store.table('guildHomes');
  }

  of(id: string): Home {
    return this.table.get(id) ?? firstHome(id);
  }

  owns(id: string, piece: number): boolean {
    return this.of(id).owned.some((each) => each.id === piece);
  }

  add(id: string, piece: number, time = this.frame.clock.seconds): void {
    const home = this.of(id);
    this.table.set(id, { ...home, owned: [...home.owned, { id: piece, time }] });
  }

  /** Whether a piece may stand at a position. Only positions for ornaments may be empty. */
  fits(id: string, posId: number, piece: number): boolean {
    const type = furniturePositions.find((position) => position.id === posId)?.type;
    return piece ? this.owns(id, piece) && pieceOf(piece)?.type === type : type === EPlanetFurnitureType.Ornaments;
  }

  /** Tells everybody in the lobby. Gives the same message for the one connection that is left out. */
  place(id: string, changes: Placed, except?: Connection): PS2C_PlanetDressUpAck {
    const home = this.of(id);
    this.table.set(id, { ...home, placed: { ...home.placed, ...changes } });
    const told = new PS2C_PlanetDressUpAck({ posInfos: positionsOf(changes) });
    this.lobbies.push(id, told, except);
    return told;
  }
}

export const positionsOf = (placed: Placed): PlanetDressUpPos[] =>
  furniturePositions.flatMap(({ id, type }) => {
    const piece = placed[id];
    return piece === undefined ? [] : new PlanetDressUpPos({ id, type, furniture: piece ? { id: piece, type } : {} });
  });

/** A new guild has the plain pieces. The town's guilds begin with more, the higher their level. */
function firstHome(id: string): Home {
  const gained = Math.min(8, Math.floor((residentGuilds().get(id)?.level ?? 0) / 2));
  const extras = [EObtainType.Donation, EObtainType.Shop].flatMap((way) => piecesBy(way, id).slice(0, gained));
  const dice = new Dice('home', id);
  const placed = furniturePositions.map(({ id: posId, type, plain }) => {
    const choice = extras.filter((piece) => pieceOf(piece)!.type === type);
    return [posId, dice.pick(choice) ?? plain];
  });
  const plain = [...new Set(furniturePositions.flatMap((position) => position.plain || []))];
  return { owned: [...plain, ...extras].map((piece) => ({ id: piece, time: 0 })), placed: Object.fromEntries(placed) };
}
