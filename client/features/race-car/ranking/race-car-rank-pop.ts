/*
 * Sorts the lanes of the player's room, numbers them from 1 and shows them in the list, with the
 * player's own row apart. Both use the same `Standing`, so they can't disagree about the place.
 * Without a room the list is empty and the own row is hidden.
 */
import { getUserData } from '#core/save/save';
import { sortRunways } from '#rules/race-car';
import { UiDialogCloseable } from '#ui/dialog';
import type { Rows } from '#ui/rows';
import { RaceCarDataMgr } from '../race-car-data-mgr';
import type { RaceCarRankItem, Standing } from './race-car-rank-item';

/** Ranks the drivers of the player's room. */
export class RaceCarRankPop extends UiDialogCloseable {
  list!: Rows<Standing>;
  selfItem!: RaceCarRankItem;

  override init(): void {
    const { runWays = [], maxGasoline = 0 } = RaceCarDataMgr.instance.getRoomInfo() ?? {};
    const standings = sortRunways(runWays).map((lane, index) => ({ lane, place: index + 1, maxGasoline }));
    const own = standings.find(({ lane }) => lane.user?.userId === getUserData().userID);
    this.list.show(standings);
    this.selfItem.node.active = own !== undefined;
    if (own) this.selfItem.show(own);
  }
}
