import { Log } from '#core/log';
import { rnd } from '#core/random';
import { Component, type Label, type Node, type Picture, type Sprite, stopTweens, tween } from '#engine';
import { AchieveTitleType, MaxFlagId } from '#schema/world';
import { WorldEffectFirework } from '#ui/firework/world-effect-firework';
import { Spine } from '#ui/mascot/spine';
import { colours } from '#ui/theme';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import {
  type WorldEffectCircus,
  type WorldEffectConfession,
  WorldEffectNortheast,
  type WorldEffectSnow,
  WorldEffectTreasure,
} from './loaded-effects';
import type {
  WorldEffectFlower,
  WorldEffectFood,
  WorldEffectMusic,
  WorldEffectOOTD,
  WorldEffectParty,
} from './particle-effects';
import { type MoveRecord, WorldEffectQixi } from './world-effect-qixi';

const BOUND = [
  'ringNode',
  'wingNode',
  'cloudsNode',
  'rainbowNode',
  'carNode',
  'northeastNode',
  'treasureNode',
] as const;
const PAINTS = [0x0078ff, 0x2fb400, 0xff8ac4, 0xffe400, 0xff6600, 0xea00ff, 0x000000];
const EMOJIS = 8;
/** How far above the small flag's upper edge the middle of its name is. */
const TEXT_RISE = 17;

type Part = Node | Component | null | undefined;

/** Shows or hides a part, if the flag has it. Gives it back when it is shown. */
function switched<T extends Part>(part: T, isOn: boolean): T | undefined {
  const node = part instanceof Component ? part.node : (part as Node | undefined);
  if (node) node.active = isOn;
  return isOn ? part : undefined;
}

/** Shows the title that a mibo wears: as a small flag with its name, as a couplet, or by things that belong to it. */
export class WorldFlag extends Component {
  txt!: Label;
  /** By quality, from 1. */
  flags: Picture[] = [];
  flag!: Sprite;
  bigFlag!: Node;
  bigLabel1!: Label;
  bigLabel2!: Label;

  // A mibo may lack any of these.
  ringNode?: Node;
  wingNode?: Node;
  cloudsNode?: Node;
  /** Shows the emojis, too. */
  rainbowNode?: Node;
  schoolNode?: Node;
  carNode?: Node;
  gardenNode?: Node;
  OOTDNode?: WorldEffectOOTD;
  flowerNode?: WorldEffectFlower;
  salonNode?: Node;
  qixiNode?: Node;
  partyNode?: WorldEffectParty;
  foodNode?: WorldEffectFood;
  snowNode?: WorldEffectSnow;
  northeastNode?: Node;
  treasureNode?: Node;
  musicNode?: WorldEffectMusic;
  confessionNode?: WorldEffectConfession;
  circusNode?: WorldEffectCircus;

  /** True while `rainbowNode` shows an emoji. Only an emoji fades out for a walk, and never a rainbow. */
  private showsEmoji = false;

  /** Something of the title stands above the mibo's head. */
  get isTall(): boolean {
    const parts = [this.flag.node, this.bigFlag, this.ringNode, this.rainbowNode, this.snowNode?.node];
    return this.node.active && parts.some((part) => part?.active);
  }

  /** Without an id it shows nothing. The owner matters for the couplet only. */
  setId(titleId?: number, ownerUid?: string | number): void {
    const title = titleId ? MiboWorldDataManager.instance.getTitleCfg(titleId) : undefined;
    if (titleId && !title) Log.Warn('旗子数据不存在', titleId);
    this.node.active = Boolean(title);
    if (title) {
      this.flag.picture = this.flags[title.quality - 1] ?? null;
      this.txt.node.y = this.flag.node.height / 2 + TEXT_RISE;
      this.txt.text = title.titleName;
    }
    const kind = title?.type ?? AchieveTitleType.none;
    this.showWords(kind, ownerUid);
    this.showRainbow(kind);
    this.showThings(kind);
    this.playCharacterAnim(kind === AchieveTitleType.Character);
  }

  /** Takes parts that lie outside the flag's node. */
  bindNode(parts: Partial<Record<(typeof BOUND)[number], Node | null>>): void {
    for (const name of BOUND) this[name] = parts[name] ?? this[name];
  }

  /** The mibo has turned. The flag turns with it, so this turns its words back. Only the sign counts. */
  setTextScale(scale: number): void {
    const side = scale < 0 ? -1 : 1;
    for (const node of [this.txt.node, this.bigFlag, this.treasureNode]) if (node) node.scaleX = side;
    this.qixi?.setTextScale(side);
  }

  /** The mibo begins to walk. */
  run(titleId?: number, move?: MoveRecord): void {
    if (switched(this.qixiNode, titleId === MaxFlagId.Qixi)) this.qixi?.run(move);
    if (titleId === MaxFlagId.Confession) this.confessionNode?.run();
    if (titleId === MaxFlagId.Circus) this.circusNode?.run();
  }

  playCharacterAnim(isOn = false): void {
    const bubble = this.rainbowNode;
    if (!isOn || !bubble) return;
    stopTweens(bubble);
    bubble.set({ active: true, opacity: 0, scale: 0.5 });
    tween(bubble)
      .delay(1)
      .call(() => bubble.get(Spine)?.play(`3Emoji${rnd(1, EMOJIS)}`, 0))
      .to(0.4, { opacity: 255, scale: 1 })
      .start();
    this.showsEmoji = true;
  }

  hideCharacterAnim(): void {
    if (!this.rainbowNode || !this.showsEmoji) return;
    stopTweens(this.rainbowNode);
    tween(this.rainbowNode).to(0.2, { opacity: 0, scale: 0 }).start();
  }

  /** Parks the car. */
  playCardAnim(): void {
    switched(this.carNode, true)?.get(Spine)?.play('2Car2', 0);
  }

  removeSchoolNode(): void {
    switched(this.schoolNode, false);
  }

  removeNortheast(): void {
    switched(this.northeastNode, false);
  }

  removeMusic(): void {
    switched(this.musicNode, false);
  }

  removeCircus(): void {
    switched(this.circusNode, false);
  }

  private get qixi(): WorldEffectQixi | null | undefined {
    return this.qixiNode?.get(WorldEffectQixi);
  }

  private showWords(kind: number, ownerUid?: string | number): void {
    const isGrowth = kind < AchieveTitleType.CollectFortune || kind > AchieveTitleType.DreamFlower;
    switched(this.flag, isGrowth);
    switched(this.txt, isGrowth);
    this.txt.node.tint = isGrowth ? colours.ink : colours.cream;
    if (!switched(this.bigFlag, kind === AchieveTitleType.CollectFortune)) return;
    const world = MiboWorldDataManager.instance;
    const isOwn = ownerUid !== undefined && ownerUid === world.getUssrInfo()?.uid;
    [this.bigLabel1.text, this.bigLabel2.text] = isOwn ? world.getCurrentFlag() : world.flagRandom();
  }

  private showRainbow(kind: number): void {
    this.showsEmoji = false;
    if (!this.rainbowNode) return;
    // An emoji may have left the node small and transparent.
    stopTweens(this.rainbowNode);
    this.rainbowNode.set({ opacity: 255, scale: 1 });
    switched(this.rainbowNode, kind === AchieveTitleType.Weather)
      ?.get(Spine)
      ?.play('1Jewelry1_2', 0);
  }

  private showThings(kind: number): void {
    const only = <T extends Part>(name: keyof typeof AchieveTitleType, part: T) =>
      switched(part, kind === AchieveTitleType[name]);
    only('Astrolabe', this.ringNode);
    only('Astrolabe', this.wingNode);
    only('Weather', this.cloudsNode);
    only('School', this.schoolNode)?.get(Spine)?.play('Tree1', 0);
    only('Travel', this.carNode);
    only('Garden', this.gardenNode)?.get(WorldEffectFirework)?.showFirework(true);
    only('OOTD', this.OOTDNode)?.play();
    if (only('Flower', this.flowerNode)) this.flowerNode?.play();
    else this.flowerNode?.stop();
    const paint = only('Salon', this.salonNode)?.find('mask/paint_img');
    if (paint) paint.tint = PAINTS[rnd(PAINTS.length - 1)]!;
    if (only('Qixi', this.qixiNode)) this.qixi?.play();
    else this.qixi?.stop();
    only('Party', this.partyNode)?.play();
    only('Food', this.foodNode)?.play();
    only('Snow', this.snowNode)?.play();
    only('Northeast', this.northeastNode)?.get(WorldEffectNortheast)?.play();
    only('Treasure', this.treasureNode)?.get(WorldEffectTreasure)?.play();
    only('Music', this.musicNode)?.play();
    only('Confession', this.confessionNode)?.play();
    only('Circus', this.circusNode)?.play();
  }
}

/** Marks a node as a flag's item; it does nothing by itself. */
export class WorldFlagItem extends Component {}
