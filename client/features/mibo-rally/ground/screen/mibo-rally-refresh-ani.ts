import { Animator, type Clip, Component, Node, type NodeFields } from '#engine';
import { TRACKS } from '#rules/rally/track';
import { picture } from '#ui/kit';
import { image } from '../parts/pictures';
import { playSound } from '../sounds';
import { xOfTrack } from '../track/track-measures';

const SECONDS = 2;
/** The tractor starts and ends this far from the middle, beyond any screen. */
const FAR = 640;
/** How far behind the tractor the seed falls out. */
const SOWER = 70;

const linear = (from: number, to: number) =>
  [
    [0, from],
    [SECONDS, to],
  ] as const;

const sweep: Clip = {
  seconds: SECONDS,
  nodes: {
    tractor: { x: linear(-FAR, FAR) },
    'tractor/body': { y: Array.from({ length: 21 }, (_, bump) => [(bump * SECONDS) / 20, 4 * (bump % 2)] as const) },
    'tractor/rear': { angle: linear(0, -900) },
    'tractor/front': { angle: linear(0, -1400) },
  },
  // The tractor reaches the first track well after the old items have shrunk away.
  events: Array.from({ length: TRACKS }, (_, idx) => [(SECONDS * (FAR + SOWER + xOfTrack(idx))) / (2 * FAR), `${idx}`]),
};

/** The tractor that drives across a ground and sows new items. */
export class MiboRallyRefreshAni extends Component {
  /** Called for each track that the tractor passes. */
  refreshTrackCb: ((idx: number) => void) | null = null;

  play(): void {
    this.node.active = true;
    this.node.get(Animator)!.play('sweep');
    playSound('tractor');
  }

  refreshTrack(idx: number): void {
    this.refreshTrackCb?.(idx);
  }

  protected override onLoad(): void {
    const { events } = this.node.get(Animator)!;
    events.on('event', (name) => this.refreshTrack(Number(name)), this);
    events.on('end', this.hide, this);
  }

  private hide(): void {
    this.node.active = false;
  }
}

export function refreshSweep(parent: Node, fields?: NodeFields): MiboRallyRefreshAni {
  const node = parent.addChild(new Node({ name: 'sweep', active: false, ...fields }));
  const tractor = node.addChild(new Node({ name: 'tractor', x: -FAR }));
  picture(tractor, image('tractor'), { name: 'body' });
  picture(tractor, image('wheel'), { name: 'rear', x: -16, y: -68 });
  picture(tractor, image('wheel'), { name: 'front', x: 88, y: -84, scale: 0.66 });
  node.add(Animator, { clips: { sweep } });
  return node.add(MiboRallyRefreshAni);
}
