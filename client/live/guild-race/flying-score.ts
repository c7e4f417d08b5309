import { Log } from '#core/log';
import { Animator, type Clip, Component, Node, NodePool, type Point, tween } from '#engine';
import { picture } from '#ui/kit';
import { GuildRaceConfig } from './race-config';

const SIZE = 40;

const score_add_icon: Clip = {
  seconds: 0.3,
  nodes: {
    '': {
      scale: [
        [0, 0.4],
        [0.3, 1.5, 'quadOut'],
      ],
      opacity: [
        [0, 255],
        [0.3, 0, 'quadIn'],
      ],
    },
  },
};

/** Throws small pictures in an arc onto a counter, where each lands with a flash. Places are in its node's space. */
export class FlyingScore extends Component {
  /** The picture that flies. */
  path!: string;
  /** Where the pictures land. The node may lie anywhere, and may move. */
  targetFlyPosNode!: Node;
  scoreAddEffectAni!: Animator;

  private readonly pool = new NodePool(() => picture(new Node(), this.path, { width: SIZE, height: SIZE }).node, this);

  /** Makes all items ahead of the race. */
  init(seats: number): void {
    this.scoreAddEffectAni.node.active = false;
    this.pool.fill(seats * GuildRaceConfig.scoreItemAmountForEachPlayer);
  }

  spawnAFlyScore(from: Point): void {
    if (this.pool.size === 0) Log.Error('错误,生成了新的分数节点。肯定哪出问题了，但是因为不重要，所以兼容了');
    const item = this.pool.get();
    item.moveTo(this.node);
    item.setPosition(from.x, from.y);
    const to = this.placeOf(this.targetFlyPosNode);
    const third = (to.x - from.x) / 3;
    tween(item)
      .bezierTo(GuildRaceConfig.scoreItemFlyDuration, [
        { x: from.x + third, y: to.y + 150 },
        { x: from.x + 2 * third, y: to.y + 100 },
        to,
      ])
      .call(() => {
        this.pool.put(item);
        this.playEffectAni();
      })
      .start();
  }

  /** A node's place, as `spawnAFlyScore` takes it. */
  placeOf(node: Node): Point {
    return this.node.toLocal(node.worldPosition);
  }

  playEffectAni(): void {
    const effect = this.scoreAddEffectAni;
    effect.node.active = true;
    if (!effect.playing) effect.play('score_add_icon');
  }

  /** Keeps the flash on a counter that moves. */
  proxyLateUpdate(): void {
    const { node } = this.scoreAddEffectAni;
    if (node.active) node.set(this.placeOf(this.targetFlyPosNode));
  }
}

/** A layer for flying scores. Needs the atlas `guild-race`, and that of the picture. */
export function flyingScore(parent: Node, path: string, targetFlyPosNode: Node): FlyingScore {
  const node = parent.addChild(new Node('flying-score'));
  const flash = picture(parent, 'guild-race/flash', { name: 'flash', active: false }).node;
  const scoreAddEffectAni = flash.add(Animator, { clips: { score_add_icon } });
  return node.add(FlyingScore, { path, targetFlyPosNode, scoreAddEffectAni });
}
