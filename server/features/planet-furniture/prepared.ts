import { EObtainType } from '#schema/furniture';
import { DAY, SECOND } from '#schema/times';
import { piecesBy } from '../../services/guilds/catalogue';
import type { Placed } from '../../services/guilds/homes';
import type { Services } from '../../services/services';
import { Boxes } from './boxes';

export interface Furnishing {
  /** Beside the plain ones. */
  pieces?: readonly number[];
  placed?: Placed;
  vouchers?: number;
  /** Coins in the box. */
  raised?: number;
  /** The box has nothing left to raise. */
  isFull?: boolean;
}

/** For tests and `--with`: furnishes a player's guild, whose members have all been there for three days. */
export function furnishGuild(services: Services, uid: string, furnishing: Furnishing = {}): void {
  const { pieces = [], placed = {}, vouchers = 0, raised = 0, isFull = false } = furnishing;
  const { store, guilds } = services;
  const { id } = guilds.of(uid)!;
  const { homes } = services;
  const boxes = new Boxes(services, homes);
  store.transaction(() => {
    guilds.change(id, ({ members }) => {
      for (const member of members) member.joined -= (3 * DAY) / SECOND;
    });
    for (const piece of [...pieces, ...Object.values(placed), ...(isFull ? piecesBy(EObtainType.Donation, id) : [])])
      if (piece && !homes.owns(id, piece)) homes.add(id, piece, 0);
    homes.place(id, placed);
    guilds.addVouchers(id, vouchers);
    boxes.fill(id, raised);
  });
}
