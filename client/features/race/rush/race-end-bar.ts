import { reportFatalError } from '#core/analytics/analytics';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { Guest } from '#ui/place';
import { catchUp } from '#ui/reward/catch-up';
import { RaceDataManager } from '../race-data-manager';
import type { RaceRush } from './race-rush';

/** The race's part in the end of a daily game: first the board, if it has news, and then the bar. */
export class RaceEndBar extends Guest<'match/end-bar'> {
  /** Hidden at first. */
  raceRush!: RaceRush;
  private hasRun = false;

  protected override onStart(): void {
    const { host, raceRush } = this;
    if (host.gameType !== GAMETYPE.GAMEDAILY) return;
    if (!host.isWon) this.whenGone(() => RaceDataManager.instance.failUpdateRaceInfo());
    const rushData = ActivityDataMgr.instance.getRushData();
    if (!rushData) {
      void this.showBoard();
      return;
    }
    raceRush.node.active = true;
    raceRush.updateData(rushData.progress);
    // The server has paid the prizes of a run that never came, so ask what the player owns now.
    this.whenGone(() => this.hasRun || catchUp());
    host.showBar(this.run(), () => raceRush.animRunning);
  }

  private async run(): Promise<void> {
    try {
      if (await this.showBoard()) await this.raceRush.progressChange();
      else this.raceRush.node.active = false;
      this.hasRun = true;
    } catch (error) {
      this.raceRush.node.active = false;
      reportFatalError({ payload: `race-rush progressChange失败${JSON.stringify(`${error}`)}` });
    }
  }

  /** Resolves when the board has closed, or when there is none. False if the server hasn't counted the game. */
  private async showBoard(): Promise<boolean> {
    if (!(await this.wait(this.host.counted))) return false;
    const asking = RaceDataManager.instance.showRaceInfo(true, this).catch((error) => Log.Warn('赛况获取失败', error));
    const board = await this.wait(asking);
    if (board) await this.wait(board.closed);
    return true;
  }
}
