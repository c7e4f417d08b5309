import { assets, Component, type Label, Node, type NodeFields, Particles, tween } from '#engine';
import { caption, picture, text } from '#ui/kit';
import { popIn } from '#ui/motion';
import { texts } from '#ui/theme';

const TRACK = 640;
/** A winner's duck swims further, past the flag. */
const PASS_TRACK = 680;

/** A duck that swims as far towards the finish as the player has come. */
export class StackCardSchedule extends Component {
  zoonNode!: Node;
  scheduleLabel!: Label;
  splash!: Particles;

  async init({
    isPass,
    schedule,
    overFunc,
  }: {
    isPass: boolean;
    schedule: number;
    overFunc?: () => void;
  }): Promise<void> {
    this.setProgress(0);
    await popIn(this.zoonNode, { delay: 0.3, seconds: 0.2 });
    await this.wait(0.1);
    this.splash.node.active = true;
    const run = { curNum: 0 };
    const onStep = () => this.setProgress(run.curNum, isPass ? PASS_TRACK : TRACK);
    const swim = tween(run, this);
    const sprint = { easing: 'cubicOut', onStep } as const;
    if (isPass) await swim.to(2, { curNum: 0.8 }, sprint).to(0.3, { curNum: 1 }, sprint).start();
    else await swim.to(2.5 * schedule, { curNum: schedule }, { onStep }).start();
    this.splash.stop();
    overFunc?.();
  }

  setProgress(progress: number, trackWidth = TRACK): void {
    // 0.29 times 100 is a hair less than 29.
    const percent = Math.floor(Math.min(1, Math.max(0, progress)) * 100 + 1e-6);
    this.scheduleLabel.text = `${percent}%`;
    this.zoonNode.x = (trackWidth * percent) / 100;
    // Near the finish the number moves to the left, or it would touch the edge of the bank.
    this.scheduleLabel.node.x = Math.min(0, TRACK - this.zoonNode.x);
  }
}

/** Hidden at first. It is drawn small enough for the winner to stay on the screen. */
export function scheduleBar(parent: Node, fields: NodeFields): StackCardSchedule {
  const node = parent.addChild(new Node({ name: 'schedule', active: false, ...fields }));
  picture(node, 'stack-card-pops/bank', { name: 'bank' });
  const track = node.addChild(new Node({ name: 'track', x: -282, scale: 0.84 }));
  picture(track, 'stack-card-pops/lane', { anchorX: 0, x: -60 });
  caption(node, '终点', { x: 256, y: -84 });
  const zoonNode = track.addChild(new Node({ name: 'swimmer', scale: 0 }));
  const wake = zoonNode.addChild(new Node({ name: 'splash', x: -50, width: 10, height: 60, active: false }));
  const spray = { direction: [140, 220], speed: [80, 180], life: 0.5, startSize: 22, endSize: 6 } as const;
  const splash = wake.add(Particles, {
    picture: assets.picture('stack-card-pops/drop'),
    duration: 1,
    loop: true,
    ...spray,
  });
  picture(zoonNode, 'stack-card-pops/swimmer', { scale: 0.85 });
  const scheduleLabel = text(zoonNode, '', texts.title, { y: 112 });
  return node.add(StackCardSchedule, { zoonNode, scheduleLabel, splash });
}
