import { Component, machine, stage } from '#engine';

/** Scales a background to the screen when it loads, and whenever a browser's window changes. */
export class BgAdapter extends Component {
  /** `cover` leaves no gap and may cut something off; `stretch` does neither, and distorts. */
  scaleMode: 'cover' | 'stretch' | 'fitWidth' | 'fitHeight' = 'cover';
  /** The area that the background was drawn for; with a 0 in it, that is the node's own size. */
  designWidth = 750;
  designHeight = 1624;

  protected override onLoad(): void {
    this.adapt();
    if (machine().host === 'browser') stage.root.on('resize', () => this.adapt(), this);
  }

  adapt(): void {
    const { node, designWidth, designHeight } = this;
    const drawn = designWidth && designHeight ? { width: designWidth, height: designHeight } : node;
    if (!drawn.width || !drawn.height) return;
    const across = stage.visible.width / drawn.width;
    const up = stage.visible.height / drawn.height;
    const scales = { cover: Math.max(across, up), fitWidth: across, fitHeight: up };
    if (this.scaleMode === 'stretch') node.set({ scaleX: across, scaleY: up });
    else node.scale = scales[this.scaleMode];
  }
}
