import { assets, Component, easings, type Node, type Sprite } from '#engine';
import { type Ring, StackCardItemConfig, StackCardSource } from '#rules/stack-card/ring';
import type { Spine } from '#ui/mascot/spine';
import { StackCardDataMgr } from '../stack-card-data-mgr';
import { animalSkin } from './figures';
import type { StackCardLoadSprite } from './stack-card-load-sprite';

/** The parents of a board's rings: first of the covered ones, then of the free ones above them. */
export interface Containers {
  parentNode: Node;
  parentNode2: Node;
}

/** Seconds between two steps of a floating ring. The steps are less than a unit, so players don't notice them. */
const FLOAT_EVERY = 1 / 15;

/** The height of the water at a time within a wave. A wave takes two seconds. */
function waveAt(time: number): number {
  if (time < 0.5) return 3 * easings.quartOut(time / 0.5);
  if (time < 1.5) return 3 - 6 * easings.quadInOut(time - 0.5);
  return 3 * easings.quartIn((time - 1.5) / 0.5) - 3;
}

export const coveredOrder = ({ layerNum, rowNum }: Ring): number => 100 * layerNum + rowNum;
const freeOrder = ({ rowNum, rolNum }: Ring): number => 100 * rowNum + rolNum;

/** The parts of a ring's view, and what they show. */
export class RingLook extends Component {
  catBallImg!: StackCardLoadSprite;
  cardSpine!: Spine;
  cartonSpine!: Spine;
  /** The outer node moves for small effects, and the inner one floats. */
  animBox!: Node;
  animBox2!: Node;
  /** Shown while the ring is closed. */
  obstacle!: Sprite;

  cardInfo: Ring = new StackCardItemConfig();
  /** The ring is on the spoon or on its way there. */
  hasTake = false;
  /** No other ring covers this one. */
  protected isShow = false;
  /** The ring shows its animal. Free rings open when play begins. */
  protected isOpened = false;
  protected depth = 0;
  protected containers: Containers | undefined;
  private floatTime = 0;

  get cardId(): string {
    return this.cardInfo.cardId;
  }

  /** Shows the ring as it looks between animations: closed, or open with its animal. */
  protected rest(): void {
    this.showParts(this.isOpened ? 'all' : 'box');
  }

  protected showParts(parts: 'box' | 'ring' | 'all'): void {
    this.obstacle.node.active = parts === 'box';
    this.cartonSpine.node.active = parts !== 'box';
    this.cardSpine.node.active = parts === 'all';
  }

  /** Near the surface a closed ring shows its colour. */
  protected paintBox(): void {
    const { depth, cardInfo } = this;
    const name = depth <= 1 && cardInfo.colorType > 0 ? `box${cardInfo.colorType}` : `sunken${depth > 2 ? 3 : 2}`;
    this.obstacle.picture = assets.picture(`stack-card/${name}`);
  }

  protected paintRing(): void {
    this.cartonSpine.setNewSkin(`Ring${this.cardInfo.colorType}`);
  }

  protected paintAnimal(animal = this.cardInfo.cardType): void {
    const picture = StackCardDataMgr.instance.getRandomAnimalList(animal);
    this.cardSpine.setNewSkin(animalSkin(picture));
    this.cardSpine.node.opacity = animal > 0 || this.cardInfo.source === StackCardSource.dealProp ? 255 : 0;
    if (picture > 0) void this.catBallImg.load(`stack-card/image/cat/CatBall${picture}`);
    else this.catBallImg.reset();
  }

  protected goToContainer(): void {
    const { containers, node, isShow, cardInfo } = this;
    if (!containers || this.hasTake) return;
    const parent = isShow ? containers.parentNode2 : containers.parentNode;
    if (node.parent !== parent) node.moveTo(parent);
    node.zIndex = isShow ? freeOrder(cardInfo) : coveredOrder(cardInfo);
  }

  /** Lets the ring float. Lower rows start later, so that a wave runs down the pool. */
  protected float(): void {
    this.stopFloating();
    if (!this.containers || this.hasTake) return;
    const delay = 0.01 * this.cardInfo.rowNum + 0.001 * this.cardInfo.rolNum;
    this.floatTime = -delay;
    this.schedule(this.followWave, FLOAT_EVERY, Number.POSITIVE_INFINITY, delay);
  }

  protected stopFloating(): void {
    this.unschedule(this.followWave);
    this.animBox2.y = 0;
  }

  private followWave(seconds: number): void {
    this.floatTime += seconds;
    this.animBox2.y = waveAt(this.floatTime % 2);
  }
}
