import type { Node } from '#engine';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { picture } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { MainPlanetClickEvent } from '../../planet/planet.api';
import { leaveBoard } from '../data/standing';

/** A few words under the player's mibo, which stands beside a picture. */
abstract class MiboNote extends UiDialogCloseable {
  mibo!: ScatteredSpineSetter;
  goBtn!: UiButton;
  protected readonly move: string = 'Jump1';

  override init(): void {
    this.mibo.wear('own', this.move);
  }
}

/** The mibo of a note, and the picture beside it. */
export function noteStage(panel: Node, thing: string, y: number): ScatteredSpineSetter {
  const { node } = picture(panel, `world-dialogs/${thing}`, { name: 'stage', y });
  return miboFigure(node, { x: -90, y: -84, scale: 0.6 });
}

/** Somebody else has won the gift first. The board behind this dialog is finished, so closing it leads to the map. */
export class WorldHelpStopPop extends MiboNote {
  protected override readonly move = '0Idle1';

  override close(): void {
    leaveBoard();
    super.close();
  }

  protected override onLoad(): void {
    this.goBtn.onClick(() => this.close());
  }
}

/** Praises a winner, and points to the guild. */
export class WorldSoGoodPop extends MiboNote {
  protected override onLoad(): void {
    this.goBtn.onClick(() => {
      MainPlanetClickEvent.emit();
      this.close();
    });
  }
}

/** Suggests the world map to players who keep losing. */
export class WorldChangeMindPop extends MiboNote {
  protected override onLoad(): void {
    this.goBtn.onClick(() => {
      this.close();
      leaveBoard();
    }, 2 * SECOND);
  }
}
