import { type NoData, ResStruct } from '#core/res-config';
import type { GetDragonBoatRoomInfoAck } from '#messages/dragon-boat-race';

export const FOLDER = 'pop-dialog/dialog-dragon-boat-race';

export const soundPath = (name: string): string => `${FOLDER}/sound/${name}`;

export enum EDragonBoatTheme {
  car = 0,
  carriage = 1,
}

export type ThemeName = keyof typeof EDragonBoatTheme;

export interface RaceData {
  /** A room to show in place of the one that the race asks for. */
  roomInfo?: GetDragonBoatRoomInfoAck | null;
}

export interface AwardData {
  /** The race beneath is over, and closes with the dialog. */
  activityIsSettle?: boolean;
}

const dialog = <Data>(name: string) => new ResStruct<Data>(`${FOLDER}/prefab/dialog-dragon-boat-${name}`);

export const DragonBoatRaceUI = dialog<RaceData>('race');
export const DragonBoatWelcomePop = dialog<NoData>('welcome');
export const DragonBoatPreviewPop = dialog<NoData>('preview');
export const DragonBoatFullTipPop = dialog<NoData>('full-tip');
/** `teamId` is the team whose tab shows first. */
export const DragonBoatRankPop = dialog<{ teamId?: number }>('rank');

export const ENTRANCE = `${FOLDER}/prefab/dragon-boat-btn`;
export const themePath = (theme: ThemeName): string => `${FOLDER}/theme/${theme}`;
export const awardPopOf = (theme: ThemeName) =>
  new ResStruct<AwardData>(`${themePath(theme)}/prefab/dialog-dragon-boat-award`);
