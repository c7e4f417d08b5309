import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { PropType } from '#rules/operation';
import { openDialog } from '#ui/dialog';
import { SetupType } from '../../hall/hall.api';
import { GameUiLayerBase } from '../props/game-ui-layer-base';
import { type PropKind, propKinds, props } from '../props/props';
import type { MatchStateMachine } from './match-state-machine';

const lacking: Record<PropKind, string> = {
  [PropType.remove]: '移出道具不足',
  [PropType.cancel]: '撤销道具不足',
  [PropType.random]: '洗牌道具不足',
};

/** The bar of confirmed games. A prop counts as used only when the server has used it. There its number is negative. */
export class NewGameUi extends GameUiLayerBase {
  private owner!: MatchStateMachine;

  setOwner(owner: MatchStateMachine): void {
    this.owner = owner;
  }

  /** Called when the server's state has come. It may have used props whose answers were lost. */
  showSpentProps(): void {
    for (const prop of propKinds) if (this.owner.hasSpent(-prop) && !this.buttons[prop].isUsedUp) this.countUse(prop);
  }

  protected override setUpEndFunc(): void {
    openDialog(ResConfig.setupPop, { setupType: SetupType.GameLayer });
  }

  protected override isLocked(prop: PropKind): boolean {
    if (this.isMoving && prop !== PropType.cancel) return true;
    return getUserData()[props[prop].owned] > 0 && this.owner.isCatchingUp();
  }

  protected override useProp(prop: PropKind): void {
    this.owner.eventUseItemReq.emit(-prop, () => this.propUsed(prop));
  }

  protected override showPropPop(prop: PropKind): void {
    Log.Info(lacking[prop]);
    super.showPropPop(prop);
  }
}
