import { tell } from '#core/events/tell';
import { getUserData } from '#core/save/save';
import { I18n } from '#core/text/i18n';
import { PropType } from '#rules/operation';
import type { GameBoard } from '../board/game-board';
import { GameUiLayerBase } from './game-ui-layer-base';
import { type PropKind, props } from './props';

/** The bar of the classic game: its props act on the board at once. */
export class GameUiLayer extends GameUiLayerBase {
  board!: GameBoard;
  openSettings!: () => void;

  protected override setUpEndFunc(): void {
    this.openSettings();
  }

  protected override isLocked(prop: PropKind): boolean {
    if (super.isLocked(prop)) return true;
    // Blocks that are to be moved out must lie still.
    return prop === PropType.remove && getUserData().prop_remove > 0 && this.board.firstThreeBlockNonStopCount > 0;
  }

  protected override async useProp(prop: PropKind): Promise<void> {
    const { apply, useless } = props[prop];
    const outcome = apply(this.board);
    // Only the shuffle may have to wait, for the server.
    if (typeof outcome === 'boolean' ? outcome : await outcome) this.propUsed(prop);
    else if (useless) tell(I18n.instance.trans(useless));
  }
}
