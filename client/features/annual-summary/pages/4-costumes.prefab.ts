/*
 * Shows the number of costumes between two tracks on which mibos run in opposite directions. The
 * prefab makes the tracks with no runners; play fills them according to the count, and from then
 * on onUpdate moves them and brings each one back to the start when it leaves the screen. The sign
 * called way drives it all: direction, mirroring, and the side from which a track slides in.
 */
import { clamp } from '#core/numbers';
import { rndArray } from '#core/random';
import { Component, type Label, Node, prefab, stage, tween } from '#engine';
import { picture, text } from '#ui/kit';
import { AnimFrame, NodeFrameAnim } from '#ui/node-frame-anim';
import { texts } from '#ui/theme';
import { AnnualSummaryPage, appear, BOOK, commentOn, group, sky, vanish } from './annual-summary-page';

const comments: [number, string][] = [
  [0, '喔，好像有点孤单啊'],
  [2, '不错不错，再接再厉哦'],
  [51, '怎么样，对自己的成果还满意吗？'],
  [151, '很有实力嗷，铁汁！'],
  [301, '好多咪波啊————————————！！！！！看得俺眼花'],
];
const PALETTE = [0xf962e5, 0xfa5f54, 0xd3fc1c, 0xffffff, 0x7bfa5b, 0x4ac9fb, 0xb969ff];
/** Units a second. */
const SPEED = 1200;

/** A mibo that runs past, in a random colour. It is drawn looking to the left. */
class AnnualSummaryPage4Mibo extends Component {
  bodyNodes: Node[] = [];

  updateMiboColor(colour = PALETTE[Math.floor(Math.random() * PALETTE.length)]!): void {
    // Only the nodes listed here are tinted. The runner lists its fluff alone, so face and feet
    // keep their own colours.
    for (const node of this.bodyNodes) node.tint = colour;
  }
}

function runner(parent: Node): AnnualSummaryPage4Mibo {
  const node = group(parent, 'runner');
  const feet = [0, 1].map((step) => picture(node, `summary/feet-${step}`, { y: 20 }).node);
  const body = picture(node, 'summary/fluff', { y: 100 }).node;
  const heads = [100, 104].map((y) => picture(node, 'summary/face', { x: -10, y }).node);
  // Each frame pairs one foot picture with one face, and the second face sits 4 units higher.
  // Switching frames gives a step and a nod at once.
  const frames = feet.map((foot, step) => new AnimFrame([foot, heads[step]!], 0.1));
  node.add(NodeFrameAnim, { frames, delayRange: { x: 0, y: 0.2 } });
  return node.add(AnnualSummaryPage4Mibo, { bodyNodes: [body] });
}

/** A track, and which way its mibos run: 1 is to the right. */
interface Track {
  part: Node;
  row: Node;
  way: 1 | -1;
  runners: AnnualSummaryPage4Mibo[];
}

/** How many costumes the player has. */
class AnnualSummaryPage4 extends AnnualSummaryPage {
  background!: Node;
  tracks!: Track[];
  desc!: Node;
  countLabel!: Label;
  comment!: Label;

  private get board(): number {
    // The turning point lies 150 units beyond the visible edge. It is worked out on each read and
    // so follows the size of the stage.
    return stage.visible.width / 2 + 150;
  }

  async play(): Promise<void> {
    const { totalSkinCount } = this.info;
    // Even a player with no costumes sees one runner on each track, and 40 costumes still give 6.
    // The label shows the true number.
    const count = clamp(totalSkinCount, 1, 6);
    this.countLabel.text = `${totalSkinCount}`;
    this.comment.text = commentOn(totalSkinCount, comments);
    appear(this.background, 0, 0.6, 'linear').start();
    for (const track of this.tracks) {
      const { part, row, way } = track;
      track.runners = rndArray(Array.from({ length: count }, (_, at) => at)).map((zIndex, at) => {
        const mibo = runner(row);
        // Runners are spread evenly over the loop of twice the board. With 3 of them, a board of
        // 600 and way 1, they start at 600, 200 and -200. The picture looks to the left, so scaleX
        // is -1 for those that run to the right.
        mibo.node.set({ x: way * this.board * (1 - (2 * at) / count), scaleX: -way, zIndex });
        mibo.updateMiboColor();
        return mibo;
      });
      part.opacity = 0;
      // With way -1 the upper track goes from 565 down to 265; with way 1 the lower one goes from
      // -480 up to -180. The exit in reset takes the same 300 back.
      tween(part)
        .to(0.6, { y: part.y + 300 * way, opacity: 255 }, { easing: 'sineOut' })
        .start();
      appear(row, 0.6, 0.3, 'linear').start();
    }
    this.desc.scale = 0;
    await appear(this.desc, 1, 1, 'sineOut', { scale: 1 }).start();
    this.setBusy(false);
  }

  override async reset(): Promise<void> {
    vanish(this.background, 0.2);
    tween(this.desc).to(0.2, { scale: 0 }).start();
    for (const { part, way } of this.tracks) vanish(part, 0.5, 'backIn', { y: part.y - 300 * way, scale: 2 });
    // Nothing above is awaited. This wait outlasts the longest exit, 0.5 seconds, because the
    // dialog destroys the page as soon as reset is done.
    await this.wait(0.6);
  }

  protected override onUpdate(seconds: number): void {
    const { board } = this;
    for (const { way, runners } of this.tracks) {
      for (const mibo of runners) {
        mibo.node.x += way * SPEED * seconds;
        // Multiplying by way turns both directions into one test. The new colour comes at the
        // moment of the jump, when the mibo is out of sight.
        if (way * mibo.node.x <= board) continue;
        mibo.node.x = -way * board;
        mibo.updateMiboColor();
      }
    }
  }
}

export default prefab(() => {
  const node = new Node('page-4');
  const background = sky(node, 'mint');
  const track = (y: number, way: 1 | -1, lift: number): Track => {
    const part = group(node, 'track', { y });
    picture(part, 'summary/track', { y: lift, width: 1100 });
    return { part, row: group(part, 'row', { y: lift - 20 }), way, runners: [] };
  };
  const tracks = [track(565, -1, 110), track(-480, 1, -290)];
  const desc = group(node, 'desc', { y: 20 });
  picture(desc, 'summary/rosette');
  text(desc, '经过不懈努力', texts.line, { y: 124 });
  text(desc, '你已经收集了', texts.body, { y: 76 });
  text(desc, '只咪波啦!', texts.body, { y: -122 });
  return node.add(AnnualSummaryPage4, {
    background,
    tracks,
    desc,
    countLabel: text(desc, '', { ...texts.sign, size: 130 }, { y: -24 }),
    comment: text(desc, '', texts.line, { y: -268, width: 680, height: 50, overflow: 'shrink' }),
  }).node;
}, BOOK);
