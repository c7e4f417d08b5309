import { reportFatalError } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { ERankState } from '#core/game/game-result';
import { getDeadNum } from '#core/player/player';
import { getUserData } from '#core/save/save';
import { Component, clock, Node, NodePool, type Playing, type Point, stopTweens, tween } from '#engine';
import type { RankUser } from '#messages/hall';
import type { RankedArea } from '#net/area-rankings';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { GrassDynamicalAtlasSpine } from '#ui/mascot/grass-dynamical-atlas-spine';
import { Mibo, PLAIN_SKIN } from '#ui/mascot/mibo';
import { colours } from '#ui/theme';
import { Costume } from '../../../costume/costume.api';
import { flockBoardOffsetY, miboAmountInEachFlock, slotOffsets } from '../geometry';
import { BOARD, FIGURE, type Ground, ground, head, liveMibo, tombItem } from './flock-views';
import { isSelf } from './join-self';

const PODIUM = 3;
/** How long a flock waits for its last costume before it appears, in seconds. */
const PATIENCE = 2;
/** Where a face floats, measured from the feet: beside the sprout, on the side where the board doesn't hide it. */
const FACE = { x: 27, y: 70 };

/** A flock as it stands on the meadow. */
interface Flock {
  ground: Ground;
  mibos: Node[];
  tombs: Node[];
  heads: Node[];
  /** Runs until the flock appears. */
  waiting?: Playing;
}

/** Draws the flocks that are on the screen. Their parts come from pools and go back there. */
export class Flocks extends Component {
  /** From the lowest to the uppermost. */
  layers!: Record<'lawn' | 'figures' | 'heads' | 'board' | 'words', Node>;
  heads!: HeadAtlasDialogBase;
  /** The rows on the screen. Some can lie below the page's last flock. */
  currentInScreenFlockIndexArray: number[] = [];

  private readonly shown = new Map<number, Flock>();
  private readonly pools = {
    mibos: new NodePool(liveMibo, this),
    tombs: new NodePool(tombItem, this),
    heads: new NodePool(head, this),
  };
  private readonly podium: Ground[] = [];
  private readonly spareGrounds: Ground[] = [];
  private pressed: Ground | undefined;

  /** Shows the flocks of these rows, and no others. `middleOf` tells where each one stands. */
  updateFlocks(rows: number[], entries: readonly RankedArea[], middleOf: (row: number) => Point): void {
    const before = this.currentInScreenFlockIndexArray;
    this.currentInScreenFlockIndexArray = rows;
    for (const row of before) if (!rows.includes(row)) this.hideFlock(row);
    for (const row of rows) {
      const entry = entries[row];
      try {
        if (entry && !before.includes(row)) this.showFlock(row, entry, middleOf(row));
      } catch (error) {
        reportFatalError({
          payload: `首页咪波群报错: ${JSON.stringify(error instanceof Error ? error.message : error)}`,
        });
      }
    }
  }

  hideAll(): void {
    for (const row of this.currentInScreenFlockIndexArray.splice(0)) this.hideFlock(row);
  }

  /** Enlarges the board under the finger, so that players can read it. Without a row, the finger was lifted. */
  press(row?: number): void {
    if (this.pressed) this.scaleBoard(this.pressed, [BOARD]);
    this.pressed = row === undefined ? undefined : this.shown.get(row)?.ground;
    if (this.pressed) this.scaleBoard(this.pressed, [2 * BOARD]);
  }

  /** Shakes the boards, to show players that a tap on one leads on. */
  shakeCurrentFlockCardInScreen(): void {
    for (const flock of this.shown.values()) this.scaleBoard(flock.ground, [1.2 * BOARD, BOARD, 1.2 * BOARD, BOARD]);
  }

  protected override onLoad(): void {
    this.pools.mibos.fill(4 * miboAmountInEachFlock);
    this.pools.heads.fill(4 * miboAmountInEachFlock);
    this.pools.tombs.fill(miboAmountInEachFlock);
    this.whenGone(() => {
      for (const each of [...Object.values(this.podium), ...this.spareGrounds])
        for (const node of partsOf(each)) node.destroy();
    });
  }

  private showFlock(row: number, { name, winScore, list }: RankedArea, middle: Point): void {
    const flock: Flock = { ground: this.groundFor(row), mibos: [], tombs: [], heads: [] };
    this.shown.set(row, flock);
    const { lawn, board, words, lines } = flock.ground;
    this.layers.lawn.addChild(lawn).setPosition(middle.x, middle.y);
    for (const node of [this.layers.board.addChild(board), this.layers.words.addChild(words)]) {
      node.setPosition(middle.x, middle.y + flockBoardOffsetY);
      node.scale = BOARD;
    }
    [lines[0].text, lines[1].text, lines[2].text] = [`第${row + 1}名`, `${winScore}咪波`, name];

    const users = list.slice(0, miboAmountInEachFlock);
    let undressed = users.filter(hasWon).length + 1;
    const dressed = (): void => void (--undressed === 0 && flock.waiting?.finish());
    flock.waiting = tween(this.node)
      .delay(PATIENCE)
      .call(() => this.playAllMibosAni(flock))
      .start();
    for (const [slot, user] of users.entries()) {
      const { x, y } = slotOffsets[slot]!;
      const figure = hasWon(user) ? this.mibo(flock, user, dressed) : this.tomb(flock, user);
      // Figures that stand lower are nearer.
      figure.set({ x: middle.x + x, y: middle.y + y, zIndex: x - 10 * y, scale: 0 });
      const side = Math.sign(Math.round(x)) || 1;
      this.head(flock, user).set({ x: figure.x + side * FACE.x, y: figure.y + FACE.y, scale: 0 });
    }
    dressed();
  }

  private groundFor(row: number): Ground {
    if (row >= PODIUM) return this.spareGrounds.pop() ?? ground();
    this.podium[row] ??= ground(row + 1);
    return this.podium[row];
  }

  private take(flock: Flock, kind: keyof Flocks['pools'], layer: Node): Node {
    const node = layer.addChild(this.pools[kind].get());
    flock[kind].push(node);
    return node;
  }

  private mibo(flock: Flock, user: RankUser, dressed: () => void): Node {
    const node = this.take(flock, 'mibos', this.layers.figures);
    const costumes = use(Costume);
    const skin = isSelf(user) ? costumes?.getCurrentSkinName() : costumes?.getSkinName(user.skin);
    node.get(Mibo)!.setSkin(skin ?? PLAIN_SKIN, dressed);
    return node;
  }

  private tomb(flock: Flock, { fail }: RankUser): Node {
    const node = this.take(flock, 'tombs', this.layers.figures);
    node.get(GrassDynamicalAtlasSpine)!.setAnimation(`Dead${getDeadNum(fail)}`, true);
    return node;
  }

  private head(flock: Flock, user: RankUser): Node {
    const node = this.take(flock, 'heads', this.layers.heads);
    // The player's own face has a golden rim.
    node.find('rim')!.tint = isSelf(user) ? colours.sun : colours.white;
    this.heads.setAvatar(node, isSelf(user) ? getUserData().avatar : user.avatar);
    return node;
  }

  /** The figures appear one after another, a frame apart. Each starts to move then, so that they hop in a wave. */
  private playAllMibosAni({ mibos, tombs, heads }: Flock): void {
    const grow = (node: Node, turn: number, scale: number) =>
      tween(node)
        .delay(turn / clock.frameRate)
        .call(() => void node.get(Mibo)?.play('Jump4', 0))
        .to(0.2, { scale }, { easing: 'backOut' })
        .start();
    for (const [turn, node] of [...mibos, ...tombs].entries()) grow(node, turn, FIGURE);
    for (const [turn, node] of heads.entries()) grow(node, turn, 1);
  }

  private hideFlock(row: number): void {
    const flock = this.shown.get(row);
    if (!flock) return;
    this.shown.delete(row);
    flock.waiting?.stop();
    for (const node of flock.mibos) node.get(Mibo)!.setSkin('');
    // This frees the face's cell in the sheet for another face.
    for (const node of flock.heads) if (node.isValid) this.heads.setAvatar(node, '');
    for (const kind of ['mibos', 'tombs', 'heads'] as const) for (const node of flock[kind]) this.pools[kind].put(node);
    for (const node of partsOf(flock.ground)) {
      stopTweens(node);
      node.removeFromParent();
    }
    if (this.pressed === flock.ground) this.pressed = undefined;
    if (row >= PODIUM) this.spareGrounds.push(flock.ground);
  }

  private scaleBoard({ board, words }: Ground, scales: number[]): void {
    for (const node of [board, words]) {
      stopTweens(node);
      scales.reduce((chain, scale) => chain.to(0.1, { scale }), tween(node)).start();
    }
  }
}

/** Adds the flocks to a node, with their layers above its other children. */
export function flocksIn(parent: Node): Flocks {
  const layer = (name: string): Node => parent.addChild(new Node(name));
  const layers = {
    lawn: layer('lawns'),
    figures: layer('figures'),
    heads: layer('heads'),
    board: layer('boards'),
    words: layer('words'),
  };
  const heads = parent.add(HeadAtlasDialogBase, { atlasConfig: { x: 1024, y: 64 } });
  return parent.add(Flocks, { layers, heads });
}

const hasWon = ({ state }: RankUser): boolean => state === ERankState.passed;
const partsOf = ({ lawn, board, words }: Ground): Node[] => [lawn, board, words];
