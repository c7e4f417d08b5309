/*
 * Answers requests for a guild's furniture, saves new arrangements, and notes up to when a player
 * has seen the news. Furniture and positions come from homes, gifts and news times from boxes;
 * nothing is stored here. It also hooks into the shared guilds service, so that other features can
 * ask for the placed pieces.
 */
import {
  C2PS_PlanetDressUp,
  C2PS_PlanetDressUpInfo,
  C2PS_PlanetEventConfirm,
  PS2C_PlanetDressUpAck,
  PS2C_PlanetDressUpInfoAck,
  PS2C_PlanetEventConfirmAck,
} from '#messages/planet-furniture';
import { pieceOf } from '../../services/guilds/catalogue';
import { isManager, memberOf } from '../../services/guilds/guild';
import { type Homes, positionsOf } from '../../services/guilds/homes';
import type { Services } from '../../services/services';
import type { Boxes } from './boxes';

/** Members and visitors see a guild's furniture; its chief and administrators place it. */
export function dressUp({ sockets, guilds }: Services, homes: Homes, boxes: Boxes): void {
  guilds.isDressUpOpen = true;
  // Object keys are strings, hence Number. Positions that hold 0 are left out, so seven positions
  // with two empty ones give five entries.
  guilds.furnitureOf = (id) =>
    Object.entries(homes.of(id).placed).flatMap(([posId, piece]) => (piece ? { posId: Number(posId), id: piece } : []));

  sockets.on('planet', C2PS_PlanetDressUpInfo, (_, { uid }) => {
    const guild = guilds.of(uid);
    if (!guild) return new PS2C_PlanetDressUpInfoAck({ code: PS2C_PlanetDressUpInfoAck.AckCode.Fail });
    const { owned, placed } = homes.of(guild.id);
    return new PS2C_PlanetDressUpInfoAck({
      furnitureInfo: owned.map(({ id, time }) => ({ id, type: pieceOf(id)?.type, createTime: time })),
      posInfo: positionsOf(placed),
      eventConfirmTime: boxes.seenUntil(guild, uid),
      donateBoxInfo: boxes.infoFor(guild, uid),
    });
  });

  sockets.on('planet', C2PS_PlanetDressUp, ({ posInfos }, connection) => {
    const guild = guilds.of(connection.uid);
    // A position sent without furniture becomes 0, which means emptying it.
    const changes = posInfos.map(({ id, furniture }) => [id, furniture?.id ?? 0] as const);
    // Every change is checked before anything is placed, so a single one that doesn't fit refuses
    // the whole arrangement.
    const holds =
      guild && isManager(memberOf(guild, connection.uid)) && changes.every((change) => homes.fits(guild.id, ...change));
    if (!holds) return new PS2C_PlanetDressUpAck({ code: PS2C_PlanetDressUpAck.AckCode.Fail });
    return homes.place(guild.id, Object.fromEntries(changes), connection);
  });

  sockets.on(
    'planet',
    C2PS_PlanetEventConfirm,
    (_, { uid }) => new PS2C_PlanetEventConfirmAck({ eventConfirmTime: boxes.confirm(uid) }),
  );
}
