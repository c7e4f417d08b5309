import { type Node, type Playing, tween } from '#engine';
import { VibrateType, vibrateShort } from '#host/sdk';
import { minBlockNum, type Ring } from '#rules/stack-card/ring';
import { playSound, StackCardClickEvent, StackCardTakeType } from '../stack-card-config';
import type { Containers } from './ring-look';
import { StackCardItemAnim as Kind, RingPoses } from './ring-poses';

/** Seconds from one ring to the next, in a wave that runs over the pool. */
const STEP = 0.05;
/** Where the wave of a lost level begins. */
const MIDDLE = { column: 20, row: 28 };

/** One ring with its animal: in the pool, in flight, or on the spoon. */
export class StackCardItem extends RingPoses {
  clickNode!: Node;
  /** Adds the sparkle of a revive. */
  effPrefab!: (parent: Node) => Node;

  /** The ring has reached the spoon. */
  isFlyTo = false;
  /** Another ring follows, so this one is hidden as soon as it has reached the spoon. */
  isDisappear = false;
  private isPlaying = false;
  private itemScale = 1;
  private shaking: Playing | undefined;
  private rolling: Playing[] = [];

  protected override onLoad(): void {
    this.clickNode.on('touchend', this.onTap, this);
  }

  init(ring: Ring, containers?: Containers): void {
    this.cardInfo = ring;
    this.containers = containers;
    this.itemScale = this.node.scale;
  }

  setStartCard(ring: Ring): void {
    this.init(ring);
    this.useCardProp();
    this.refreshDisplay(0);
  }

  gameStart(): void {
    this.isPlaying = true;
  }

  /** Opens a free ring when play begins. */
  gameStartAfter(): void {
    this.gameStart();
    this.open();
  }

  refreshDisplay(depth: number): void {
    this.setObstacleState(depth);
    if (depth > 0 || this.isShow) return;
    this.isShow = true;
    this.goToContainer();
    this.dress();
    if (this.isPlaying) this.open();
    else this.rest();
  }

  /** Shows the ring at this depth at once, without animations. */
  forceRefreshDisplay(depth: number): void {
    this.isShow = depth === 0;
    this.isOpened = this.isShow;
    this.isRise = this.isShow;
    if (this.isShow) this.dress();
    this.rest();
    this.setObstacleState(depth);
    this.goToContainer();
  }

  setObstacleState(depth: number): void {
    this.depth = depth;
    this.paintBox();
    if (depth > 0) this.isRise = false;
    if (depth !== 1 || this.playedShowColor) return;
    this.paintRing();
    this.playSpineAnim(Kind.ShowColor);
  }

  switchAnimals(ring: Ring): void {
    this.cardInfo = ring;
    this.paintAnimal();
  }

  /** Shows the animal that the tutorial has put into an empty ring. */
  openCardType(): void {
    this.isGuide = true;
    this.isRaiseHand = true;
    this.paintAnimal();
    this.cardSpine.playInto('Ani/Open2', 'Ani/Idle2');
  }

  // Hints.

  immediatelyPrompt(): void {
    this.hint(true, Kind.ImmediatelyPrompt);
  }

  clickSpoonPrompt(): void {
    this.hint(true, Kind.SpoonPrompt);
  }

  irreducible(): void {
    this.hint(false, Kind.NotSpoonPrompt);
  }

  invalidClick(): void {
    this.shake([0.02, 5], [0.04, -5], [0.04, 3], [0.04, -3], [0.02, 0]);
    if (!this.hasTake) playSound('Invalid_click');
  }

  // The way to the spoon. `StackCardCollection` calls most of these.

  getNodeHasTake(): boolean {
    return this.hasTake;
  }

  takeCard(type = StackCardTakeType.Normal): void {
    if (this.hasTake) return;
    this.useCardProp();
    this.stopFloating();
    if (type === StackCardTakeType.Normal) playSound('click');
  }

  useCardProp(): void {
    this.hasTake = true;
    this.isRise = true;
    this.clickNode.active = false;
  }

  takeAnimBefore(): void {
    this.playSpineAnim(Kind.Idle);
  }

  takeAnim(): void {
    tween(this.animBox).to(0.02, { scale: 1.3 }).to(0.02, { scale: 1 }).start();
  }

  /** Rolls the animal up into a ball. An empty ring stays as it is. Returns the seconds until the flight begins. */
  takeCatAnim(): number {
    if (this.cardInfo.cardType === 0) return 0;
    const ball = this.catBallImg.node.set({ active: true, angle: 0 });
    this.cardSpine.node.opacity = 0;
    const spin = tween(ball).forever(tween(ball).by(1, { angle: -360 }));
    this.rolling = [spin.start(), tween(this.cartonSpine.node).to(0.2, { scale: 0 }).start()];
    return 0;
  }

  takeAnimAfter(withSwitch = true): void {
    this.isFlyTo = true;
    if (withSwitch) this.playSpineAnim(Kind.BoxSwitch);
  }

  collectionTakeCatFlyToAfter(animal: number): void {
    for (const each of this.rolling) each.stop();
    this.catBallImg.node.active = false;
    this.cartonSpine.node.scale = 1;
    this.paintAnimal(animal);
    this.blocking = this.surface();
  }

  collectionTakeCatSwitchAnim(): void {
    this.playSpineAnim(Kind.CatSwitch);
  }

  goToCollectionBefore(): void {
    this.shake([0.05, 10], [0.05, 0], [0.05, 5], [0.05, 0]);
  }

  invisible(): void {
    this.node.active = false;
    this.stopIdle();
  }

  /** Called by an undo: the ring belongs to the pool again. */
  backCardBox(): void {
    this.hasTake = false;
    this.isFlyTo = false;
    this.isAnimLoop = false;
    this.clickNode.active = true;
    this.reappear();
  }

  /** Called by an undo: the ring is on top of the spoon again. */
  backCollection(): void {
    this.reappear();
    this.playSpineAnim(Kind.Open);
    this.goToCollectionBefore();
  }

  // Props, and the end.

  /** Shows the ring's new colour and animal in a shuffle. `index` is its place among the `count` shuffled rings. */
  useRandomProp(ring: Ring, index: number, count: number): void {
    const { cardSpine: animal, cartonSpine: carton } = this;
    this.cardInfo = ring;
    this.canRaiseHand = false;
    this.isRaiseHand = false;
    this.blocking = this.wait(STEP * count + 1.5);
    const recolour = (): void => {
      playSound('random_prop');
      this.paintRing();
      this.paintBox();
      carton.play('Ring/Random2', 1, () => this.rest());
    };
    this.scheduleOnce(
      () => {
        if (!this.isOpened) this.showParts('ring');
        carton.play('Ring/Random1', 1, recolour);
      },
      0.5 + STEP * index,
    );
    if (!this.isOpened) return;
    animal.play('Ani/Switch');
    this.scheduleOnce(
      () => {
        this.paintAnimal();
        this.surface();
      },
      STEP * count + 1,
    );
  }

  useReviveProp(ring: Ring): void {
    this.cardInfo = ring;
    this.cancelOver();
    const recolour = (): void => {
      this.paintRing();
      this.paintBox();
      if (!this.isOpened) return;
      this.isRaiseHand = false;
      this.playSpineAnim(Kind.Revive);
      const sparkle = this.effPrefab(this.animBox);
      this.scheduleOnce(() => sparkle.destroy(), 0.4);
    };
    const gone = tween(this.animBox).delay(0.5).to(0.2, { scale: 0 });
    gone.call(recolour).to(0.2, { scale: 1 }, { easing: 'backOut' }).start();
  }

  cancelOver(): void {
    this.isOver = false;
  }

  overAnim(): void {
    const { rolNum, rowNum } = this.cardInfo;
    const way = Math.abs(rolNum - MIDDLE.column) + Math.abs(rowNum - MIDDLE.row);
    const wobble = (): void => {
      // A ring without a colour has no skin yet, so its animation would show nothing.
      if (this.cardInfo.colorType === 0) tween(this.animBox).to(0.1, { scale: 1.15 }).to(0.2, { scale: 1 }).start();
      else if (this.isOpened) this.blocking = this.cartonSpine.play('Ring/Over1');
      else {
        this.showParts('ring');
        this.blocking = this.cartonSpine.play('Ring/Over0', 1, () => this.rest());
      }
    };
    this.scheduleOnce(wobble, (way * STEP) / minBlockNum);
  }

  overAnim2(): void {
    this.blocking = undefined;
    this.playSpineAnim(Kind.Over);
  }

  private onTap(): void {
    StackCardClickEvent.emit(this.cardId);
    if (this.isShow) vibrateShort(VibrateType.Heavy);
  }

  private dress(): void {
    this.paintAnimal();
    this.paintRing();
    this.activateIdle();
    this.float();
  }

  private open(): void {
    this.isOpened = true;
    this.isRise = true;
    this.rest();
    this.playSpineAnim(Kind.Open);
  }

  private reappear(): void {
    this.isDisappear = false;
    this.node.set({ active: true, scale: this.itemScale });
    this.dress();
  }

  private hint(fits: boolean, kind: Kind): void {
    this.canRaiseHand = fits;
    this.playSpineAnim(kind);
  }

  private shake(...steps: [seconds: number, y: number][]): void {
    this.shaking?.stop();
    this.shaking = steps.reduce((chain, [seconds, y]) => chain.to(seconds, { y }), tween(this.animBox)).start();
  }
}
