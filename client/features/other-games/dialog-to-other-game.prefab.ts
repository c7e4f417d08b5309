/*
 * Wires the shared one-game dialog to the planet feature: its button asks that feature for the way
 * to Orrim, and its close button runs a short animation before the dialog is really closed.
 */
import { use } from '#core/feature';
import { type Node, prefab, tween } from '#engine';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialog } from '#ui/dialog';
import { EPlanetCpsType, PlanetWays } from '../planet/planet.api';
import { MoreGameEnum } from './more-game-data-mgr';
import { oneGame } from './one-game';

/** Recommends Orrim, and shrinks away when it is closed. */
class DialogToOtherGame extends UiDialog {
  jumpBtn!: UiButton;
  closeBtnArray: UiButton[] = [];
  /** Where the dialog shrinks to. Without a node, it shrinks on the spot. */
  closeToPos: Node | null = null;
  private isClosing = false;

  protected override onLoad(): void {
    // If no PlanetWays is found, a tap does nothing.
    this.jumpBtn.onClick(() => use(PlanetWays)?.gotoCps(EPlanetCpsType.orrim));
    for (const each of this.closeBtnArray) each.onClick(() => void this.shrink(), SECOND);
  }

  private async shrink(): Promise<void> {
    // Set once and not reset: a second tap during the 0.2 seconds must not start another tween and
    // close twice.
    if (this.isClosing) return;
    this.isClosing = true;
    const { x, y } = this.closeToPos ?? this.popNode!;
    await tween(this.popNode!).to(0.2, { x, y, scale: 0 }).start();
    this.close();
  }
}

export default prefab(() => {
  const { node, panel, close, jumpBtn } = oneGame('dialog-to-other-game', 'Orrim', MoreGameEnum.Orrim);
  return node.add(DialogToOtherGame, { popNode: panel, closeBtnArray: [close], jumpBtn }).node;
}, 'other-games');
