import { use } from '#core/feature';
import type { ResStruct } from '#core/res-config';
import { EActState } from '#live/act/act-config';
import { DynamicAct } from '#live/act/dynamic-act';
import { EActivityStatus } from '#messages/activity';
import { ReturnStatusEvent } from '#net/join-game';
import { mustKnow } from '#net/must-know';
import { PopManagerNew } from '#ui/dialog';
import { Returning } from '../returning/returning.api';

/** Where the entrances of sign-ins stand among the others. */
export const Z_ORDER = 13;

/** A sign-in that is open while its activity is effective, either to ordinary players or to returning ones. */
export abstract class SignInAct extends DynamicAct {
  protected readonly isForReturners: boolean = false;
  /** These dialogs are closed when the activity is over. */
  protected abstract readonly dialogs: readonly ResStruct[];

  /** Called when the sign-in opens for this player, and on each new day. Called again when there was no answer. */
  protected abstract onOpenDay(): Promise<unknown>;
  private readonly openDay = mustKnow(async () => !this.isActive || this.onOpenDay());

  override initAct(): Promise<void> {
    // After midnight, the server may tell later than the activities whether this is a returning player.
    ReturnStatusEvent.on(() => this.actStatusInfo && this.enterStatus(), this);
    return super.initAct();
  }

  protected get isActive(): boolean {
    return this.actState === EActState.Active;
  }

  protected override getActCurState(): EActState {
    const isMeant = Boolean(use(Returning)?.isReturnPlayer) === this.isForReturners;
    return isMeant && this.status === EActivityStatus.Effective ? EActState.Active : EActState.Inactive;
  }

  protected override onActInfoStatusToEffective(): void {
    this.actEntranceVisible = this.isActive;
    void this.openDay();
  }

  protected override onActInfoStatusToClose(): void {
    this.actEntranceVisible = false;
    for (const dialog of this.dialogs) PopManagerNew.instance.close(dialog);
  }
}
