/*
 * Links the board's offers of props and relives to the shared payment box, which hands itself to
 * its host on start, shows a price on `init`, and charges on `getPaySelected` with a report that
 * names the prop.
 */
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { getTtMiniPaySelected } from '#core/player/user-setting';
import { PropType } from '#rules/operation';
import type { AdFreeModuleBox } from '../pay.api';
import { AdFreeBox, Choice } from './ad-free-box';

/** How reports name props and games. */
const propWords: Record<number, string> = {
  [PropType.remove]: '移除',
  [PropType.cancel]: '撤销',
  [PropType.random]: '随机',
};
const gameNumbers: Partial<Record<GAMETYPE, number>> = { [GAMETYPE.GAMEDAILY]: 1, [GAMETYPE.GAME_WORLD]: 2 };

/** The box on the board's offer of a prop or a relive. */
export class AdFreeModule extends AdFreeBox<'pay/ad-free-module'> implements AdFreeModuleBox {
  protected override onStart(): void {
    this.host.seat(this);
  }

  init(isShare: boolean): Promise<void> {
    return this.offer(isShare);
  }

  getPaySelected(...[popData, refresh]: Parameters<AdFreeModuleBox['getPaySelected']>): boolean {
    // `PropType.relive` has no word above, so it is reported as 复活.
    const desc = propWords[popData.popType] ?? '复活';
    const type = gameNumbers[GameManager.instance.gameType] ?? 0;
    const report = (way: string) => (way === 'tt_diamond' ? { desc } : { desc, type });
    // False means that no payment applies, and `freeCallBack` isn't called from here.
    return this.charge(() => popData.freeCallBack(true), report, refresh);
  }

  protected wantsHint(): boolean {
    return getTtMiniPaySelected() !== Choice.Ticked;
  }
}
