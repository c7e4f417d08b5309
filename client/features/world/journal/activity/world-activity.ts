/*
 * Fills an activity's page with its costumes: each one configured gets a row in the list, and
 * those with a slot also get a figure on the stage. init must run once, after the page is built,
 * since it adds the boxes and rows. The set of newly won costumes is shared through the data
 * manager; a figure's unlocking takes its costume out, so it is celebrated once. A complete set
 * ends in a blessing if there was news, and otherwise in a plain jump.
 */
import { use } from '#core/feature';
import { Log } from '#core/log';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { Component, type Label, type Node, type ScrollView, tween } from '#engine';
import type { Net } from '#net/socket/net';
import { WorldDynamicRedType } from '#schema/world';
import type { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import { openDialog, type UiButton } from '#ui/dialog';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import type { Spine } from '#ui/mascot/spine';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { Costume } from '../../../costume/costume.api';
import { EventEliminateRed } from '../../data/events';
import { MiboWorldDataManager, WorldDynamicRedDotPathRecord } from '../../data/mibo-world-data-manager';
import type { CollectFortuneItem } from './collect-fortune-item';
import { type Member, USUAL_ORDER } from './members';

const data = MiboWorldDataManager.instance;

/** How far into the scrolled content the rows begin, and how far apart they are. */
export const FIRST_ROW = 925;
/**
 * A little more than the height of a row's card, so that the cards don't touch.
 */
const ROW_STEP = 181;

export interface MiboBox {
  node: Node;
  mibo: ScatteredSpineSetter;
  button: UiButton;
}

/** The set of an activity, on its stage and in a list. It celebrates what was won since the player last looked. */
export class WorldActivity extends Component {
  member!: Member;
  miboBox!: (parent: Node) => MiboBox;
  miboContainerLeft!: Node;
  miboContainerRight!: Node;
  progressLabel!: Label;
  container!: Node;
  itemPrefab!: (parent: Node) => CollectFortuneItem;
  scrollView!: ScrollView;
  lightSpine!: Spine;
  autoLayer!: AutoLayerContainerParentShowNotUpdate;

  private _net: Net | undefined;
  private readonly miboList: ScatteredSpineSetter[] = [];

  init(net: Net | undefined): void {
    this._net = net;
    this.loadSkinData();
    // Waits a moment after the rows are made before their words are gathered.
    this.scheduleOnce(() => this.autoLayer.importNode(this.container), 0.1);
    EventEliminateRed.emit(WorldDynamicRedType.collectFortune);
  }

  private loadSkinData(): void {
    // Read before the loop, because unlocking removes costumes from the set.
    const hasNews = data.justObtainedSkin.size > 0;
    const { size } = data.getCollectFortuneMap();
    const owned: boolean[] = [];
    for (let order = 1; order <= size; order++) {
      const costume = data.getCollectFortuneOnceCfg(order)?.award;
      if (costume === undefined) {
        Log.Error(' 集福配置不存在！！ ');
        break;
      }
      // Without the costume feature nothing counts as owned.
      const isOwned = use(Costume)?.getHaveSkin(costume) ?? false;
      owned.push(isOwned);
      const box = this.addBox(order, isOwned);
      // An order without a slot on the stage still gets its row below.
      if (box) this.loadSkin(costume, box, isOwned);
      const row = this.itemPrefab(this.container);
      // The middle of the row: -90.5 for order 1, -271.5 for order 2.
      row.node.y = -(order - 0.5) * ROW_STEP;
      row.init(costume, isOwned);
    }
    // Counts the rows that were made, not `size`, as a gap in the configuration ends the loop
    // early. Eight rows give 925 + 8 * 181 = 2373.
    this.scrollView.content.height = FIRST_ROW + owned.length * ROW_STEP;
    if (owned.every(Boolean)) void (hasNews ? this.blessingAnim() : this.playJump());
    this.progressLabel.text = `${owned.filter(Boolean).length}/${size}`;
  }

  /** Adds a costume's box to the stage, which has room for eight. */
  private addBox(order: number, isOwned: boolean): MiboBox | undefined {
    const { posList, boxIndex = USUAL_ORDER, scale = 1, ownedInFront } = this.member;
    // The slot is the place of the order in boxIndex. By the usual order, order 2 has slot 0 and
    // order 1 has slot 4; both take posList[0], one in the left half and one in the mirrored
    // right.
    const slot = boxIndex.indexOf(order);
    if (slot < 0) return undefined;
    const box = this.miboBox(slot < posList.length ? this.miboContainerLeft : this.miboContainerRight);
    const [x, y] = posList[slot % posList.length]!;
    box.node.set({ x, y, scale });
    // With eight slots, missing costumes get 0 to 7 and owned ones 8 to 15, so an owned one is
    // above any missing one in its half.
    if (ownedInFront) box.node.zIndex = isOwned ? slot + boxIndex.length : slot;
    box.button.onClick(() => this.targetJump(order));
    this.miboList.push(box.mibo);
    return box;
  }

  /**
   * A new costume first appears in the same locked pose as a missing one. Setting its present skin
   * again gives a callback, which starts the unlocking.
   */
  private loadSkin(costume: number, box: MiboBox, isOwned: boolean): void {
    const isNew = isOwned && data.justObtainedSkin.has(costume);
    box.mibo.wear(costume, isOwned && !isNew ? '0Idle1' : 'Unlock1');
    if (isNew) box.mibo.setSkin(box.mibo.skinName, () => void this.judgeUnlock(costume, box));
  }

  private async judgeUnlock(costume: number, { node, mibo }: MiboBox): Promise<void> {
    // delete tells whether the costume was still in the set, so a repeated callback stops here.
    if (!data.justObtainedSkin.delete(costume)) return;
    // Lifts the box over its neighbours: even an owned costume in slot 0 goes from 8 to 18, past
    // the highest 15. Its half rises over the other half too.
    node.zIndex += 10;
    node.parent!.zIndex = 1;
    await this.wait(0.2);
    mibo.play('Unlock2');
    node.zIndex -= 10;
  }

  private targetJump(order: number): void {
    // Brings the costume's row to the top: order 1 scrolls to 925, order 3 to 1287.
    this.scrollView.scrollTo({ y: FIRST_ROW + ROW_STEP * (order - 1) }, 0.5);
  }

  private async playJump(): Promise<void> {
    await this.wait(0.1);
    for (const mibo of this.miboList) mibo.play('Jump2', 0);
    this.shine(1);
  }

  /**
   * Sound first, then the light grows from nothing to four times its size while the dialog opens.
   * The red dot for titles is set here without asking the server.
   */
  private async blessingAnim(): Promise<void> {
    await this.wait(0.1);
    Audio.playAudioMusic('audio/sound/world/collect-fortune.mp3');
    await this.wait(0.2);
    tween(this.shine(0)).to(0.2, { scale: 4 }).start();
    RedDotManager.instance.setRedDotCount(WorldDynamicRedDotPathRecord[WorldDynamicRedType.title], 1);
    openDialog(ResConfig.worldFlagPop, { net: this._net });
  }

  /**
   * Sets the scale before the light starts to play, and returns the node so that the caller can
   * animate it further.
   */
  private shine(scale: number): Node {
    const light = this.lightSpine;
    light.node.set({ scale, active: true });
    void light.loadSpine('mibo-move/spine/Ray');
    light.play('4Ray2', 0);
    return light.node;
  }
}
