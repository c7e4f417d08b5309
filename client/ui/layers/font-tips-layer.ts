import { getBuildNumber } from '#core/environment/build-only';
import { EMITKEY } from '#core/events/emit-key';
import { UpdateVersionEvent } from '#core/events/event-bus';
import { Log } from '#core/log';
import { I18n } from '#core/text/i18n';
import {
  Align,
  belowCovers,
  Component,
  DESIGN,
  events,
  type Label,
  Node,
  type RichText,
  stage,
  stopTweens,
  tween,
} from '#engine';
import { text, toast } from '#ui/kit';
import { texts } from '#ui/theme';

/** The room at the screen's upper edge for the version, which lies over the left corner of every view. */
export const BELOW_VERSION = 40;
/** The greatest width of the words in a message. */
const WIDEST = 580;
/** A message rises to this height in its lane. */
const REST = 100;
/** The room between a message and the upper edge of the design. Tall phones add room for their notch. */
const MARGIN = 44;

/** Shows short messages, one at a time, and the version that the player has. */
export class FontTipsLayer extends Component {
  toast!: { node: Node; label: RichText };
  version!: Label;
  /** Messages rest above this height, on screens whose upper edge players look at. */
  floor: number | undefined;

  protected override onLoad(): void {
    this.toast.node.active = false;
    this.version.text = `${getBuildNumber()}`;
    events.on(EMITKEY.SHOWMAINTIPS, this.showTips, this);
    UpdateVersionEvent.on(this.updateVersion, this);
  }

  private readonly showTips = (message: string, offset = 0): void => {
    if (!message) {
      Log.Error('tip err');
      return;
    }
    const { node } = this.toast;
    this.write(message);
    const rest = this.floor === undefined ? this.upperEdge - node.height / 2 : this.floor + node.height / 2;
    // An offset can only lower the message.
    node.parent!.y = rest - REST - Math.max(0, offset);
    stopTweens(node);
    node.set({ active: true, opacity: 255, y: offset - 50 });
    tween(node).by(0.3, { y: 150 }).delay(1).to(0.3, { opacity: 0 }).set({ active: false }).start();
  };

  /** Messages rest here, because players aren't reading at the upper edge. */
  private get upperEdge(): number {
    const { width, height } = stage.visible;
    const spare = Math.max(0, (height - DESIGN.height) / 4 - stage.covered.top);
    return height / 2 - belowCovers(MARGIN + spare, (width + this.toast.node.width) / 2);
  }

  /** Long messages have several lines. */
  private write(message: string): void {
    const { node, label } = this.toast;
    label.wrap = false;
    label.text = I18n.instance.word(message);
    if (label.node.width > WIDEST) {
      label.wrap = true;
      label.node.width = WIDEST;
    }
    node.setSize(label.node.width + 80, label.node.height + 40);
  }

  private readonly updateVersion = (serialNumber: string): void => {
    this.version.text = `${serialNumber}:${getBuildNumber()}`;
  };
}

/** Lies over everything else. */
export function fontTipsLayer(parent: Node, floor?: number): Node {
  const node = parent.addChild(new Node('font-tips-layer'));
  const version = text(node, '', texts.small, { opacity: 110 });
  version.node.add(Align, { to: 'screen', left: 12, top: 4 });
  node.add(FontTipsLayer, { toast: toast(node.addChild(new Node('lane')), ''), version, floor });
  return node;
}
