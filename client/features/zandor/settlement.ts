import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import type { Item } from '#messages/common';
import { PlanetGameType } from '#messages/planet-game';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { type Asker, SharedQuestion } from '#ui/dialog/shared-question';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { ClaimPlanetGameRewards, Planet, PlanetQuitGameEvent } from '../planet/planet.api';

/** Seconds that a new connection gets before the claim. */
const CONNECTING = 1;
/** A win is celebrated at the earliest this many seconds after the game was opened. */
const YOUNG = 3;

const question = new SharedQuestion(PopManagerNew.instance, ResConfig.confirmTipPop);

/** Claims the reward of a win until the server answers or the player gives up, and celebrates it once. */
export class Settlement extends Component {
  private clearanceTime = 0;
  private waitTime = 0;
  private readonly asker: Asker = {
    retry: () => void this.claim(),
    giveUp: () => {
      this.end();
      PlanetQuitGameEvent.emit();
    },
  };

  begin(clearanceTime: number): void {
    this.clearanceTime = clearanceTime;
    // An answer may come after its claim has timed out.
    ClaimPlanetGameRewards.on(this.celebrate, this);
    void this.claim();
  }

  protected override onUpdate(seconds: number): void {
    this.waitTime = Math.min(YOUNG, this.waitTime + seconds);
  }

  /** Players who leave early miss the party, but keep the reward. */
  protected override onDestroy(): void {
    this.end();
  }

  private async claim(): Promise<void> {
    const planet = use(Planet)!;
    if (!planet.isNetConnected()) {
      void planet.initNet();
      await this.wait(CONNECTING);
    }
    const { failure } = await this.wait(planet.reqClaimPlanetGameReward(PlanetGameType.Zandor));
    if (failure && failure.kind !== 'refused') this.showErr();
  }

  private showErr(): void {
    question.ask(this.asker, {
      content: '结算超时\n当前网络环境较差，请调整后重试!',
      ok_str: '重试',
      hideClose: true,
    });
  }

  private end(): void {
    ClaimPlanetGameRewards.off(this.celebrate, this);
    question.forget(this.asker);
  }

  /** Also called when the server refused the reward. The player has been told that, and has won all the same. */
  private async celebrate(_ok: boolean, reward: Item[] = []): Promise<void> {
    this.end();
    if (this.waitTime < YOUNG) await this.wait(YOUNG - this.waitTime);
    openDialog(
      ResConfig.zandorWinPop,
      { clearanceTime: this.clearanceTime, reward },
      { retryLoadPopName: 'Zandor胜利弹窗', onLost: () => void ItemDataManager.instance.showBooked(reward) },
    );
  }
}
