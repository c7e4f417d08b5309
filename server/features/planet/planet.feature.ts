import { allOf } from '../../services/feature';
import { applications } from './applications';
import { groupQrcode } from './group-qrcode';
import { joining } from './joining';
import { lobby } from './lobby';
import { members } from './members';
import { preparations } from './preparations';
import { purse } from './purse';
import { residents } from './residents';
import { settings } from './settings';
import { upkeep } from './upkeep';
import { visits } from './visits';

/** The guilds, which players know as little planets. */
export const planet = allOf(
  joining,
  lobby,
  members,
  applications,
  settings,
  purse,
  groupQrcode,
  visits,
  upkeep,
  residents,
  preparations,
);
