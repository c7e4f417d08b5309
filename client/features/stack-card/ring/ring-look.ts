import { assets, Component, type Node, type Playing, type Sprite, tween } from '#engine';
import { type Ring, StackCardItemConfig, StackCardSource } from '#rules/stack-card/ring';
import type { Spine } from '#ui/mascot/spine';
import { StackCardDataMgr } from '../stack-card-data-mgr';
import { animalSkin } from './figures';
import type { StackCardLoadSprite } from './stack-card-load-sprite';

/** Where a board keeps its rings: the covered ones, and above them the free. */
export interface Containers {
  parentNode: Node;
  parentNode2: Node;
}

/** No eye sees a smaller move, and a ring that stays where it is needn't be drawn anew. */
const FLOAT_STEP = 0.5;

export const coveredOrder = ({ layerNum, rowNum }: Ring): number => 100 * layerNum + rowNum;
const freeOrder = ({ rowNum, rolNum }: Ring): number => 100 * rowNum + rolNum;

/** The parts of a ring's view, and what they show. */
export class RingLook extends Component {
  catBallImg!: StackCardLoadSprite;
  cardSpine!: Spine;
  cartonSpine!: Spine;
  /** For small effects, and inside it the one that floats. */
  animBox!: Node;
  animBox2!: Node;
  /** A closed ring. */
  obstacle!: Sprite;

  cardInfo: Ring = new StackCardItemConfig();
  /** It is on the spoon or on its way there. */
  hasTake = false;
  /** It is free; and it is seen so, which it isn't before play begins. */
  protected isShow = false;
  protected isOpened = false;
  protected depth = 0;
  protected containers: Containers | undefined;
  private floating: Playing | undefined;

  get cardId(): string {
    return this.cardInfo.cardId;
  }

  /** Where an animation of a closed ring has ended, it comes back to this. */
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

  /** A wave runs down the pool, row by row. */
  protected float(): void {
    this.stopFloating();
    if (!this.containers || this.hasTake) return;
    const { animBox2: box, cardInfo } = this;
    const water = { y: 0 };
    const onStep = (): void => {
      box.y = Math.round(water.y / FLOAT_STEP) * FLOAT_STEP;
    };
    const wave = tween(water, box)
      .to(0.5, { y: 3 }, { easing: 'quartOut', onStep })
      .to(1, { y: -3 }, { easing: 'quadInOut', onStep })
      .to(0.5, { y: 0 }, { easing: 'quartIn', onStep });
    this.floating = tween(box)
      .delay(0.01 * cardInfo.rowNum + 0.001 * cardInfo.rolNum)
      .forever(wave)
      .start();
  }

  protected stopFloating(): void {
    this.floating?.stop();
    this.animBox2.y = 0;
  }
}
