import { type NoData, ResStruct } from '#core/res-config';
import type { StarFleetRoomInfo } from './room';

export interface RaceData {
  /** A room to show in place of the one that the race asks for. */
  roomInfo?: StarFleetRoomInfo;
}

export interface LadderData {
  /** The segment that the ladder shows first. By default it is the player's own. */
  rankLevel?: number;
}

export interface RankChangeData {
  rank: number;
  nextRank: number;
}

/** A question before a step that can't be taken back. */
export interface SurrenderData {
  title: string;
  desc: string;
  btnStr: string;
  func?(): void;
}

const res = <Data = NoData>(folder: string, name: string) => new ResStruct<Data>(`star-fleet/${folder}/prefab/${name}`);

export const StarFleetRankRaceUI = res<RaceData>('rank', 'dialog-star-fleet-rank-race');
export const StarFleetRankWelcomePop = res('rank', 'dialog-star-fleet-rank-race-welcome');
export const StarFleetRankPrePop = res('rank', 'dialog-star-fleet-rank-race-pre');
export const StarFleetFullTipPop = res('rank', 'dialog-star-fleet-full-tip');
export const StarFleetRewardPop = res('rank', 'dialog-star-fleet-rank-award');
export const StarFleetRankLadderPop = res<LadderData>('rank-ladder', 'dialog-star-fleet-rank-ladder');
export const StarFleetRankChangePop = res<RankChangeData>('rank', 'dialog-star-fleet-rank-change-pop');

/** `index` is the tab that shows first: 0 for the tasks, 1 for the members. */
export const dialogStarFleetTask = res<{ index?: number }>('task', 'dialog-star-fleet-task');
export const dialogStarFleetSurrender = res<SurrenderData>('task', 'dialog-star-fleet-surrender');

export const gachaPop = {
  btn: res('gacha', 'gacha-main-btn'),
  main: res('gacha', 'dialog-gacha-main'),
  rule: res('gacha', 'dialog-gacha-rule'),
  light: res<{ skin?: string }>('gacha', 'dialog-gacha-open-light'),
};

export const HALL_ENTRANCE = 'star-fleet/rank/prefab/star-fleet-rank-race-btn';
export const LOBBY_ENTRANCE = `${HALL_ENTRANCE}-2`;
