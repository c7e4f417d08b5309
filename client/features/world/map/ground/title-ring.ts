import { type Animator, BoneFollower, Component, Node, Sprite, stopTweens, tween } from '#engine';
import { AchieveTitleType, type ActivityName } from '#schema/world';
import { showPicture } from '#ui/loaded-picture';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import type { MapFigure } from '../figures';

interface RingLook {
  /** An index in `ringSF`. */
  picture?: number;
  /** The ring doesn't turn. It keeps the angle that it has, or stands upright. */
  rests?: 'anyhow' | 'upright';
  enlargement?: number;
  /** The figure's animations: `loop` runs for ever, `opening` once before it. */
  plays?: [loop: string, opening?: string];
}

const looks: Partial<Record<ActivityName, RingLook>> = {
  Astrolabe: { picture: 0 },
  Weather: { picture: 1 },
  Character: { picture: 2 },
  Garden: { rests: 'anyhow', plays: ['4Wheel'] },
  OOTD: { picture: 3, enlargement: 1.2 },
  Flower: { picture: 4 },
  Salon: { picture: 5, rests: 'upright' },
  Qixi: { picture: 6, enlargement: 1.15 },
  Party: { rests: 'upright', enlargement: 0.65, plays: ['6Lotus2', '6Lotus1'] },
  Food: { rests: 'upright', enlargement: 0.65, plays: ['7Hotpot2', '7Hotpot1'] },
  Snow: { picture: 7, enlargement: 1.5 },
  Winter: { picture: 8, enlargement: 1.1 },
  NewYear: { picture: 9, enlargement: 1.3 },
  Northeast: { picture: 10, rests: 'upright', enlargement: 1.2 },
};
const lookOfType = new Map(Object.entries(looks).map(([name, look]) => [AchieveTitleType[name as ActivityName], look]));

const NONE = -1;
const ALL_FOODS = [0, 1, 2, 3, 4, 5];

/** The ring that a title lays around a clearing: a picture that turns, or a figure. */
export class TitleRing extends Component {
  starRing!: Node;
  rotation!: Animator;
  ringSp!: MapFigure;
  /** The paths of the pictures. */
  ringSF: readonly string[] = [];
  /** The `AchieveTitleType` that is shown. */
  type = NONE;
  private enlargement = 1;
  private factor = 1;
  private foods: Node[] = [];

  /** Removes the ring at once, for the next tile that uses this node. */
  reset(): void {
    this.type = NONE;
    for (const node of [this.starRing, this.ringSp.node]) {
      stopTweens(node);
      node.active = false;
    }
    void showPicture(this.starRing, '');
    this.ringSp.clear();
    this.placeFoods([]);
  }

  resize(width: number, factor: number): void {
    this.factor = factor;
    this.starRing.setSize(width, width);
    // A ring that is being removed goes on shrinking.
    if (this.type !== NONE) this.ringSp.node.scale = factor;
  }

  show(type: number, ownFoods: boolean): void {
    const { picture, rests, enlargement = 1, plays } = lookOfType.get(type) ?? {};
    const { starRing, ringSp } = this;
    this.type = type;
    this.enlargement = enlargement;
    for (const node of [starRing, ringSp.node]) stopTweens(node);
    starRing.set({ active: true, opacity: 0, scale: enlargement });
    ringSp.node.set({ active: Boolean(plays), scale: this.factor });
    this.rotation.enabled = !rests;
    if (rests === 'upright') starRing.angle = 0;
    if (type === AchieveTitleType.Food) this.addFood(ownFoods);
    else this.placeFoods([]);
    if (plays?.[1]) ringSp.playInto(plays[1], plays[0]);
    else if (plays) ringSp.play(plays[0], 0);
    void showPicture(starRing, '');
    if (picture !== undefined) void showPicture(starRing, this.ringSF[picture]!);
    if (type === AchieveTitleType.Northeast) {
      tween(starRing).set({ opacity: 255, scale: 0 }).to(0.2, { scale: enlargement }).start();
    } else tween(starRing).delay(1).to(0.5, { opacity: 255 }).start();
  }

  remove(): void {
    if (this.type === NONE) return;
    this.type = NONE;
    const shrink = (node: Node, scale: number) => {
      stopTweens(node);
      if (node.active) tween(node).to(0.5, { scale: 0 }, { easing: 'backIn' }).set({ scale, active: false }).start();
    };
    shrink(this.ringSp.node, 1);
    shrink(this.starRing, this.enlargement);
  }

  /** Fills the hot pot: with what the player ate last, or with one of each. */
  addFood(ownFoods = false): void {
    this.placeFoods(ownFoods ? MiboWorldDataManager.instance.getFoodList() : ALL_FOODS);
  }

  private placeFoods(ids: readonly number[]): void {
    for (const food of this.foods) food.destroy();
    this.foods = ids.map((id, index) => {
      const bone = `Food${index + 1}`;
      const place = this.ringSp.node.addChild(new Node({ name: `ATTACHED_NODE:${bone}`, scale: 0 }));
      place.add(BoneFollower, { bone });
      const food = place.addChild(new Node({ name: 'food-node', width: 42, height: 42 }));
      food.add(Sprite, { autoSize: false });
      void showPicture(food, `mibo-move/hotPot/Food${id}`);
      return place;
    });
  }
}
