import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import type { Item } from '#messages/common';
import { PlanetGameType } from '#messages/planet-game';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { catchUp } from '#ui/reward/catch-up';
import { ClaimPlanetGameRewards, Planet, PlanetQuitGameEvent } from '../planet/planet.api';

const dialogs = PopManagerNew.instance;

/** In seconds: how long an answer may take, how long a new connection, and how young a visit is too young for a win. */
const PATIENCE = 3;
const CONNECTING = 1;
const YOUNG = 3;

/** Claims the reward of a win, as often as the player cares to try, and celebrates it once. */
export class Settlement extends Component {
  private clearanceTime = 0;
  private waitTime = 0;
  private isAsking = false;
  /** A reward may have been granted without an answer. */
  private isOwed = false;
  /** The claim that is answered wasn't the first: the reward may have been granted by one before it. */
  private hasRetried = false;

  begin(clearanceTime: number): void {
    this.clearanceTime = clearanceTime;
    this.isOwed = true;
    this.hasRetried = false;
    ClaimPlanetGameRewards.on(this.onAnswer, this);
    this.claim();
  }

  protected override onUpdate(seconds: number): void {
    this.waitTime = Math.min(YOUNG, this.waitTime + seconds);
  }

  /** Who leaves first misses the party, but not the reward. */
  protected override onDestroy(): void {
    this.end();
    if (this.isOwed) catchUp();
  }

  private claim(): void {
    const planet = use(Planet);
    this.isAsking = false;
    this.scheduleOnce(this.showErr, PATIENCE);
    if (planet?.isNetConnected()) this.send();
    else {
      void planet?.initNet();
      this.scheduleOnce(this.send, CONNECTING);
    }
  }

  private send(): void {
    use(Planet)?.reqClaimPlanetGameReward(PlanetGameType.Zandor);
  }

  private showErr(): void {
    this.isAsking = true;
    const data = {
      content: '结算超时\n当前网络环境较差，请调整后重试!',
      ok_str: '重试',
      hideClose: true,
      ok_action: () => {
        this.hasRetried = true;
        this.claim();
      },
      cancel_action: () => {
        this.isAsking = false;
        this.end();
        PlanetQuitGameEvent.emit();
      },
    };
    openDialog(ResConfig.confirmTipPop, data);
  }

  private end(): void {
    ClaimPlanetGameRewards.off(this.onAnswer, this);
    this.unscheduleAll();
    if (this.isAsking) dialogs.close(ResConfig.confirmTipPop);
    this.isAsking = false;
  }

  /** A refusal has been told by then, and the win is a win all the same. */
  private async onAnswer(_ok: boolean, reward: Item[] = []): Promise<void> {
    this.end();
    this.isOwed = false;
    ItemDataManager.instance.book(reward);
    if (this.hasRetried) catchUp();
    if (this.waitTime < YOUNG) await this.wait(YOUNG - this.waitTime);
    openDialog(
      ResConfig.zandorWinPop,
      { clearanceTime: this.clearanceTime, reward },
      { retryLoadPopName: 'Zandor胜利弹窗', onLost: () => void ItemDataManager.instance.showBooked(reward) },
    );
  }
}
