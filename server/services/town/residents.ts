import { Dice } from '../../frame/dice';
import { lazy } from '../../frame/lazy';
import { readTable } from '../../frame/tables';
import { busyHomes, homes } from '../areas';
import { nicknameOf } from './nicknames';

/** What others see of somebody, real or resident. */
export interface Profile {
  uid: string;
  /** The id by which other players' clients name them. */
  fid: string;
  /** Eight digits, for players to tell each other. */
  friendNumber: string;
  nickName: string;
  /** The address of their face; empty for none. */
  avatar: string;
  /** 1 or 2; 0 when they don't tell. */
  gender: number;
  /** The code of their home area; "0" for none. */
  area: string;
  /** The costume that they wear. */
  skin: number;
  isResident: boolean;
}

/** Far above the ids of real players. */
export const FIRST_RESIDENT = 1_000_000;
export const RESIDENTS = 4000;

/** The three names of somebody. The factors share no divisor with their ranges, so no two people get the same. */
export function namesOf(uid: number): Pick<Profile, 'uid' | 'fid' | 'friendNumber'> {
  return {
    uid: `${uid}`,
    fid: `m${((uid * 1_580_030_173) % 36 ** 7).toString(36).padStart(7, '0')}`,
    friendNumber: `${10_000_000 + ((uid * 55_623_059) % 90_000_000)}`,
  };
}

const costumes = lazy(() => readTable<{ id: number }>('data/gd_skin_list').map(({ id }) => id));

/** The resident of a number, from 0: the same one on every server. */
export function makeResident(number: number, faces: readonly string[]): Profile {
  const dice = new Dice('resident', number);
  const { uid, fid, friendNumber } = namesOf(FIRST_RESIDENT + number);
  return {
    uid,
    fid,
    friendNumber,
    nickName: nicknameOf(number),
    gender: dice.between(1, 2),
    area: dice.pick(number % 3 === 0 ? busyHomes() : homes()).adCode,
    // The first residents take a costume each, so that all costumes are worn.
    skin: costumes()[number] ?? dice.pick(costumes()),
    avatar: dice.pick(faces),
    isResident: true,
  };
}
