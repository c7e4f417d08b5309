import { Component, clock } from '#engine';

/** The frame rate while no view asks for another. */
const USUAL = clock.frameRate;

/** Sets the pictures a second while its node is shown. Of several such nodes the latest counts. */
export class FrameRate extends Component {
  private static readonly shown = new Set<FrameRate>();
  rate = USUAL;

  protected override onEnable(): void {
    FrameRate.shown.add(this);
    FrameRate.follow();
  }

  protected override onDisable(): void {
    FrameRate.shown.delete(this);
    FrameRate.follow();
  }

  private static follow(): void {
    clock.frameRate = [...FrameRate.shown].at(-1)?.rate ?? USUAL;
  }
}
