import { belowCovers, Component, DESIGN, stage } from '#engine';

/** A view that needs its whole height shrinks to what the notch, the host's menu and the system's bar leave. */
export class BetweenCovers extends Component {
  /** The height that the view was laid out for. */
  height = DESIGN.height;

  protected override onLoad(): void {
    stage.root.on('resize', this.fit, this);
    this.fit();
  }

  private fit(): void {
    const { width, height } = stage.visible;
    const [top, bottom] = [belowCovers(0, width), stage.covered.bottom];
    this.node.scale = Math.min(1, (height - top - bottom) / this.height);
    this.node.y = (bottom - top) / 2;
  }
}
