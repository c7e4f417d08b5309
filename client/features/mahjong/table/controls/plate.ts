import { Component, type Label, Node, type Sprite, stopTweens, tween } from '#engine';
import { DiscardCountTime } from '#rules/mahjong/tiles';
import { picture, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';

/** The colours of the position in turn, and of the others. */
const PosLabelColorArray = [colours.black, 0x767676] as const;

/** The dial in the middle of the table: whose turn it is, how long it lasts, and what the player should do in it. */
export class MahjongPlayingStagePlate extends Component {
  posNode!: Node;
  lightNode!: Node;
  /** The seasons' names in the order of their positions. */
  posLabelNodeArray!: Node[];
  progressSprite!: Sprite;
  countDownLabel!: Label;
  warnningCountDownNode!: Node;
  warningCount!: Label;
  warningTip!: Label;
  private countTime = 0;
  private countDuration = 0;

  /** Turns the dial so that the player's position is at the bottom. The names of the seasons stay upright. */
  setEastPos(ownPos: number): void {
    this.posNode.angle = -(ownPos % 4) * 90;
    for (const label of this.posLabelNodeArray) label.angle = -this.posNode.angle;
  }

  setCurPos(pos: number): void {
    this.lightNode.set({ active: true, angle: (pos % 4) * 90 });
    this.colourLabels(pos);
  }

  /** Shows that nobody is in turn. */
  reset(): void {
    this.lightNode.active = false;
    this.warnningCountDownNode.active = false;
    this.colourLabels();
    this.startCountDown(0);
  }

  startCountDown(seconds: number): void {
    this.countTime = this.countDuration = seconds;
    this.countDown(0);
  }

  showDiscardWarningAni(prompt = '选择打出一张牌', count = DiscardCountTime): void {
    const { warnningCountDownNode: warning, warningCount, warningTip } = this;
    warning.walk((part) => stopTweens(part));
    warning.set({ active: true, opacity: 255 });
    warningTip.text = prompt;
    warningTip.node.scaleX = 0.5;
    tween(warningTip.node).to(0.15, { scaleX: 1 }, { easing: 'elasticOut' }).start();
    const counting = tween(warningCount.node);
    for (let left = count; left > 0; left--) {
      counting
        .call(() => Object.assign(warningCount, { text: String(left) }))
        .set({ scale: 2 })
        .to(0.5, { scale: 1 }, { easing: 'sineOut' })
        .delay(0.5);
    }
    counting.start();
  }

  hideDiscardWarningAni(): void {
    const warning = this.warnningCountDownNode;
    stopTweens(this.warningCount.node);
    stopTweens(warning);
    if (warning.active) tween(warning).to(0.5, { opacity: 0 }).set({ active: false }).start();
  }

  protected override onUpdate(seconds: number): void {
    this.countDown(seconds);
  }

  private countDown(passed: number): void {
    this.countTime = Math.max(0, this.countTime - passed);
    this.countDownLabel.text = String(Math.ceil(this.countTime));
    this.progressSprite.fillRange = this.countDuration && this.countTime / this.countDuration;
  }

  private colourLabels(inTurn?: number): void {
    for (const [pos, label] of this.posLabelNodeArray.entries())
      label.tint = PosLabelColorArray[pos === inTurn ? 0 : 1];
  }
}

/** A flower of four petals in the middle of `parent`. Its warning goes into `overlay`, above the hand. */
export function plateView(parent: Node, overlay: Node): MahjongPlayingStagePlate {
  const node = parent.addChild(new Node('plate'));
  const posNode = picture(node, 'mahjong/dial', { name: 'base' }).node;
  const lightNode = picture(posNode, 'mahjong/dial-light', { name: 'light', active: false }).node;
  const posLabelNodeArray = [...'春夏秋冬'].map((season, pos) => {
    const turn = (pos * Math.PI) / 2;
    return text(posNode, season, texts.line, { x: 58 * Math.sin(turn), y: -58 * Math.cos(turn) }).node;
  });
  picture(node, 'mahjong/dial-heart');
  const progressSprite = picture(node, 'mahjong/dial-time', { name: 'time' });
  progressSprite.fill = { way: 'radial', start: 0.25 };
  picture(node, 'mahjong/dial-face');
  const countDownLabel = text(node, '0', texts.body, { name: 'seconds' });

  const warning = picture(overlay, 'ui/counter', { name: 'warning', width: 274, x: -52, y: -368, active: false }).node;
  picture(warning, 'ui/dot', { x: -112 });
  return node.add(MahjongPlayingStagePlate, {
    posNode,
    lightNode,
    posLabelNodeArray,
    progressSprite,
    countDownLabel,
    warnningCountDownNode: warning,
    warningCount: text(warning, '', texts.label, { name: 'count-down', x: -112 }),
    warningTip: text(warning, '', texts.note, { name: 'tip', x: 20 }),
  });
}
