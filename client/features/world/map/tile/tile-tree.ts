import { rnd } from '#core/random';
import { Component, type Node, stopTweens, tween } from '#engine';
import { XorShift } from '#rules/xor-shift';
import { AchieveTitleType, MaxFlagId } from '#schema/world';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import type { WorldEffectFlower } from '../../effects/title/particle-effects';
import { FIGURES, type MapFigure } from '../figures';
import { playWorldSound } from '../sounds';

const ORDER = { standing: 2, eaten: 5 };
const SCHOOL_SKIN = 'Flower0';
const { School, Flower, NewYear } = AchieveTitleType;

const currentTitle = (): number => MiboWorldDataManager.instance.getCurrentTitleId();

/** What grows on a tile: something to eat, or what the player's title plants there and leaves behind. */
export class TileTree extends Component {
  tree!: MapFigure;
  peaches!: Node;
  flower!: WorldEffectFlower;
  /** 0 if nothing has grown here by itself. */
  treeId = 0;

  /** How the names of the tree's animations end. Empty for dishes and presents, which don't rustle. */
  private plant = '';
  private foodId: number | undefined;
  private isEaten = false;
  private skin = 'default';
  private hasPetals = false;

  hide(): void {
    const { node } = this.tree;
    this.unschedule(this.plantTitleTree);
    stopTweens(node);
    node.set({ active: false, scale: 1, zIndex: ORDER.standing });
    this.isEaten = false;
    this.treeId = 0;
    this.foodId = undefined;
    this.tree.playingName = '';
    this.hideOrnaments();
  }

  /** `generator` is the cell's, so that all players see the same. */
  grow(generator: XorShift, treeType: number): void {
    const draw = (count: number) => Math.floor(count * generator.random());
    this.hide();
    this.treeId = draw(9) + 1;
    this.plant = '';
    let name: string;
    if (currentTitle() === MaxFlagId.Food) {
      this.foodId = draw(5);
      name = `20${this.foodId}_1`;
    } else if (currentTitle() === MaxFlagId.Winter) name = `400_${draw(7) + 1}`;
    else {
      // An area that the table doesn't know has the first landform's trees.
      this.plant = `${treeType || 1}_${this.treeId}`;
      name = this.plant;
    }
    this.showFigure(FIGURES.trees).play(`Standby${name}`, 0);
  }

  /** Moves the tree when somebody comes to stand beside it. */
  rustle(): void {
    if (this.treeId > 0 && this.plant) this.tree.playInto(`Move${this.plant}`, `Standby${this.plant}`);
  }

  eat(): void {
    const { node } = this.tree;
    this.treeId = 0;
    if (!node.active) return;
    MiboWorldDataManager.instance.setFoodList(this.foodId);
    this.foodId = undefined;
    this.isEaten = true;
    node.zIndex = ORDER.eaten;
    playWorldSound(`Eat${rnd(1, 9)}`);
    stopTweens(node);
    tween(node)
      .to(0.2, { scale: 0 })
      .set({ scale: 1, zIndex: ORDER.standing })
      .call(() => {
        this.isEaten = false;
        this.tree.playingName = '';
        node.active = false;
      })
      .start();
  }

  /** Plants the tree of the player's title. `ownTitleType` is its type, or none when the player is elsewhere. */
  showSchoolTree(ownTitleType?: number): void {
    this.unschedule(this.plantTitleTree);
    this.hasPetals = ownTitleType === Flower;
    if (ownTitleType !== School && ownTitleType !== Flower && ownTitleType !== NewYear) {
      this.leaveTitleTree();
      return;
    }
    // A tree in bloom keeps its flowers when others come and go.
    const blooms = this.isPlaying('Tree0', 'Tree1') && this.skin !== SCHOOL_SKIN;
    if (ownTitleType === School) this.skin = SCHOOL_SKIN;
    else if (ownTitleType === Flower && !blooms) this.skin = `Flower${rnd(1, 8)}`;
    this.treeId = 0;
    this.scheduleOnce(this.plantTitleTree, this.isEaten ? 0.3 : 0);
  }

  hideOrnaments(): void {
    this.peaches.active = false;
    this.flower.node.active = false;
  }

  private plantTitleTree(): void {
    if (currentTitle() === MaxFlagId.NewYear) {
      this.hideOrnaments();
      this.newYearTree();
      return;
    }
    const stands = this.isPlaying('Tree0', 'Tree1');
    const tree = this.showFigure(FIGURES.trees);
    tree.setNewSkin(this.skin);
    if (stands) this.dropPetals();
    else {
      tree.play('Tree0', 1, () => {
        tree.play('Tree1', 0);
        this.dropPetals();
      });
    }
  }

  private dropPetals(): void {
    const { flower, hasPetals } = this;
    if (flower.node.active === hasPetals) return;
    flower.node.active = hasPetals;
    if (hasPetals) flower.play();
  }

  /** Shows what the title's tree leaves behind when the player has gone. */
  private leaveTitleTree(): void {
    this.hideOrnaments();
    if (!this.tree.node.active || this.isEaten || this.treeId > 0) this.skin = 'default';
    else if (!currentTitle()) this.hide();
    else if (currentTitle() === MaxFlagId.NewYear) this.newYearTree();
    else {
      if (this.skin === 'default' && currentTitle() === MaxFlagId.School) this.skin = SCHOOL_SKIN;
      this.showFigure(FIGURES.trees).setNewSkin(this.skin);
      if (!this.isPlaying('Tree2', 'Standby100_1')) this.tree.playInto('Tree2', 'Standby100_1');
    }
  }

  private newYearTree(): void {
    if (this.tree.playingName.startsWith('4Fireworks')) return;
    this.showFigure(FIGURES.fireworks).play(`4Fireworks${Math.floor(6 * XorShift.instance.random()) + 1}`, 0);
  }

  private isPlaying(...names: string[]): boolean {
    return names.includes(this.tree.playingName);
  }

  private showFigure(path: string): MapFigure {
    this.tree.path = path;
    this.tree.node.active = true;
    return this.tree;
  }
}
