/*
 * Changes a guild's settings for its chief, flips the removal of idle members for its managers,
 * and reports experience to the lobby. Both kinds of change go through `save`, which stores them,
 * pushes the new settings to the others in the lobby and returns the asker's own answer. A wish is
 * checked for rank first, then for flaws, then for the pause between names.
 */
import {
  PS2C_SyncPlanetExpAndLevel,
  SetAutomaticKick,
  SetPlanetBaseInfo,
  SetPlanetBaseInfoAck,
} from '#messages/planet';
import { DAY, SECOND } from '#schema/times';
import type { Connection } from '../../frame/sockets/connection';
import type { Feature } from '../../services/feature';
import { chiefOf, type Guild } from '../../services/guilds/guild';
import { baseInfoOf } from './views';
import { flawOf, settingsOf } from './wishes';

/** In seconds, from one new name to the next. */
const RENAME_PAUSE = (3 * DAY) / SECOND;

const { AckCode } = SetPlanetBaseInfoAck;
const codes = { name: AckCode.NameSensitiveErr, notice: AckCode.NoticeSensitiveErr, limits: AckCode.Fail };

/** What stands on a guild's board: its settings, and its level. */
export const settings: Feature = ({ sockets, clock, guilds, lobbies }) => {
  // The asker is left out because `save` answers them with `Success`; the others get `Changed`.
  // After a level-up there is no asker, and everybody gets it.
  const announce = (guild: Guild, asker?: Connection): void =>
    lobbies.push(guild.id, new SetPlanetBaseInfoAck({ code: AckCode.Changed, info: baseInfoOf(guild) }), asker);

  function save({ id }: Guild, change: Partial<Guild>, asker: Connection): SetPlanetBaseInfoAck {
    const guild = guilds.change(id, (kept) => Object.assign(kept, change));
    announce(guild, asker);
    return new SetPlanetBaseInfoAck({ code: AckCode.Success, info: baseInfoOf(guild) });
  }

  sockets.on('planet', SetPlanetBaseInfo, (wish, connection) => {
    const guild = guilds.of(connection.uid);
    if (!guild || chiefOf(guild).uid !== connection.uid) return new SetPlanetBaseInfoAck({ code: AckCode.JobDenied });
    const wanted = settingsOf(wish);
    const flaw = flawOf(wanted);
    if (flaw) return new SetPlanetBaseInfoAck({ code: codes[flaw] });
    // An unchanged name neither waits for the pause nor renews it, so the other settings can be
    // changed at any time.
    if (wanted.name === guild.name) return save(guild, wanted, connection);
    // During the pause a new name makes the whole wish fail, including the other settings sent
    // with it.
    if (clock.seconds < guild.nameKept) return new SetPlanetBaseInfoAck({ code: AckCode.Fail });
    // Three days are 259,200 seconds: a guild renamed at second 1,000,000 keeps its name until
    // 1,259,200.
    return save(guild, { ...wanted, nameKept: clock.seconds + RENAME_PAUSE }, connection);
  });

  sockets.on('planet', SetAutomaticKick, (_, connection) => {
    const guild = guilds.managedBy(connection.uid);
    if (!guild) return new SetPlanetBaseInfoAck({ code: AckCode.JobDenied });
    // The message's content isn't read: each one flips the setting, so two in a row restore it.
    return save(guild, { removesIdle: !guild.removesIdle }, connection);
  });

  guilds.on('experience', (guild, levelsGained) => {
    // Clients notice a level-up only in the settings, and only while they still have the old level.
    if (levelsGained > 0) announce(guild);
    const { id, exp, level } = guild;
    // This carries the new level, so it must follow the settings above. It is also sent when
    // experience brings no level.
    lobbies.push(id, new PS2C_SyncPlanetExpAndLevel({ code: PS2C_SyncPlanetExpAndLevel.AckCode.Success, exp, level }));
  });
};
