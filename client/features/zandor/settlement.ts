import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { Component } from '#engine';
import type { Item } from '#messages/common';
import { PlanetGameType } from '#messages/planet-game';
import { openDialog, PopManagerNew } from '#ui/dialog';
import { type Asker, SharedQuestion } from '#ui/dialog/shared-question';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { ClaimPlanetGameRewards, Planet, PlanetQuitGameEvent } from '../planet/planet.api';

/** In seconds: how long a new connection may take, and how young a visit is too young for a win. */
const CONNECTING = 1;
const YOUNG = 3;

const question = new SharedQuestion(PopManagerNew.instance, ResConfig.confirmTipPop);

/** Claims the reward of a win, as often as the player cares to try, and celebrates it once. */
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
    // An answer may come after its claim was given up.
    ClaimPlanetGameRewards.on(this.celebrate, this);
    void this.claim();
  }

  protected override onUpdate(seconds: number): void {
    this.waitTime = Math.min(YOUNG, this.waitTime + seconds);
  }

  /** Who leaves first misses the party, but not the reward. */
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

  /** A refusal has been told by then, and the win is a win all the same. */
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
