import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { answers, pass } from '#engine/testing';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType, UserActivityInfo } from '#messages/activity';
import { ItemId, ItemType } from '#schema/items';
import type { RunningGame } from '#testing';
import { noGrants, takeGrants } from '../match/testing';
import { RaceDataManager } from './race-data-manager';

export const racing = { activities: ['race', 'sprint'] };

/** The server counts a daily game of the player, and the game hears its answer. */
export function reaches({ server, uid }: RunningGame, percent: number, more: object = {}): void {
  const outcome = { uid, kind: 'daily', won: percent === 100, percent, blocks: 2 * percent } as const;
  const reply = server.store.transaction(() => server.gameEnded.tell(outcome));
  takeGrants({ ...reply, activities_data: { ...(reply.activities_data as object), ...more } });
}

/** The same, and the player sees today's board. */
export async function seesBoard(game: RunningGame, percent: number): Promise<void> {
  reaches(game, percent);
  await RaceDataManager.instance.showRaceInfo(true);
  await answers();
}

/** The same, and the dialog of a win comes: it is the quicker way to the bar, whatever the percent. */
export async function endsGame(game: RunningGame, percent: number, more?: object): Promise<void> {
  GameManager.instance.setGameType(GAMETYPE.GAMEDAILY);
  reaches(game, percent, more);
  await game.open(ResConfig.winPop, { ...noGrants, isPending: false, gameType: GAMETYPE.GAMEDAILY });
}

/** Gives the bar stations of the boats and of the shearing, whatever the calendar says. */
export function preparesStations({ server }: RunningGame): void {
  const endTime = server.clock.seconds + 7200;
  const prepare = (activityType: EActivityType, awards: [id: number, type: ItemType, count: number][]): void => {
    const activityConf = awards.map(([awardId, awardType, awardCnt], at) => ({
      conditionValue: 25 * (at + 1),
      awardList: [{ awardId, awardType, awardCnt }],
    }));
    const day = new UserActivityInfo({
      indexEndTime: endTime,
      activityConfig: { activityType, endTime, activityConf },
    });
    (Reflect.get(ActivityDataMgr.instance, 'stages') as Map<EActivityType, object[]>).set(activityType, [day]);
  };
  prepare(
    EActivityType.DragonBoatActivity,
    [600, 1003, 1400, 2200].map((points, at) => [90001 + at, ItemType.dragonBoatScore, points]),
  );
  prepare(EActivityType.ShearingActivity, [
    [ItemId.Scissors, ItemType.prop, 3],
    [ItemId.Scissors, ItemType.prop, 4],
    [ItemId.AdCard, ItemType.prop, 1],
    [ItemId.Scissors, ItemType.prop, 6],
  ]);
}

/** What a result tells of the boats. */
export const rowed = (today_old_progress: number, today_highest_progress: number) => ({
  dragon_boat: { today_old_progress, today_highest_progress },
});

/** Confirms every dialog that comes until none has for two seconds, and tells which they were. */
export async function confirmsAll(game: RunningGame): Promise<string[]> {
  const seen: string[] = [];
  for (;;) {
    await pass(2);
    const name = ['block-package-pop', 'dialog-card-get', 'item-new-pop', 'topic-new-pop'].find(game.isSeen);
    if (!name) return seen;
    seen.push(name);
    await game.does(`${name}/confirm`);
  }
}
