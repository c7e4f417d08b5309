import { use } from '#core/feature';
import { getUserData } from '#core/save/save';
import { AudioManager } from '#core/sound/audio-manager';
import { Component, type Label, type Node, type Particles, type Point, stopTweens, tween } from '#engine';
import type { UserActiveData } from '#messages/world';
import { AchieveTitleType, MaxFlagId } from '#schema/world';
import type { UiButton } from '#ui/dialog';
import { PLAIN_SKIN } from '#ui/mascot/mibo';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { Spine } from '#ui/mascot/spine';
import { Costume, FIRST_SKIN } from '../../../costume/costume.api';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { WorldPartyPlayEvent, WorldWinterPlayEvent } from '../../effects/melodies';
import { WorldEffectNortheast } from '../../effects/title/loaded-effects';
import type { WorldFlag } from '../../effects/title/world-flag';

/** Where a mibo stands on its tile. */
export interface Slot {
  pos: Point;
  zIndex: number;
}

/** 1 is to the right. */
export type Direction = 1 | -1;

const ENGINE = 'audio/sound/world/engine';
/** How high a mibo sits in the bath. */
const BATH_HEIGHT = 35;
/** The depth of a mibo that speaks: before the gift, but behind the mibos whose titles it would cover. */
const SPEAKING = 5.5;

/** A player on the map: their costume and title, how they stand and walk, and what they say. */
export class MiboMoveMibo extends Component {
  /** The car of the travellers' title. */
  footEff!: Spine;
  runEff!: Particles;
  mibo!: ScatteredSpineSetter;
  btn!: UiButton;
  worldFlag!: WorldFlag;
  tipNode!: Node;
  tipTxt!: Label;
  rainbowNode!: Node;
  /** Makes the bubble that refuses help. */
  bubblePf!: () => Node;
  northeastNode!: Node;
  treasureNode!: Node;

  /** Undefined for a mibo that only walks by. Setting it doesn't change the mibo's looks; `setData` does. */
  data: UserActiveData | undefined;
  private _posIdx = -1;
  private depth = 0;
  private _playingEngine = false;
  private _chatBubble: Node | undefined;
  private talkDone: (() => void) | undefined;

  /** True if there is no room right above the head: a title or words are there, or the mibo sits in the bath. */
  get isTall(): boolean {
    return this.worldFlag.isTall || this.isSpeaking || this.mibo.node.y > 0;
  }

  setData(user: UserActiveData): void {
    const costumes = use(Costume);
    const isSelf = user.uid === getUserData().userID;
    const anyOutfit = () => (isSelf ? costumes?.getOnceCollectRandom() : costumes?.getOnceSkinRandom());
    this.data = user;
    this.tipNode.active = false;
    this.setSkin(user.title === MaxFlagId.OOTD ? anyOutfit() : user.skin);
    this.setFlag(user.title);
  }

  setSkin(skinId = FIRST_SKIN): void {
    this.runEff.node.active = false;
    this.mibo.setSkin(use(Costume)?.getSkinName(Math.max(skinId, FIRST_SKIN)) ?? PLAIN_SKIN, () => this.showInit());
  }

  setFlag(titleId: number): void {
    if (MiboWorldDataManager.instance.isTitleShown(titleId, this.data?.curState)) {
      this.worldFlag.setId(titleId, this.data?.uid);
      this.showInit();
    } else this.worldFlag.setId();
  }

  /** The slot −1 is the middle. */
  setPos(index: number, { pos, zIndex }: Slot): void {
    this._posIdx = index;
    this.depth = zIndex;
    stopTweens(this.node);
    this.node.set(pos);
    this.takeDepth();
  }

  getPosIdx(): number {
    return this._posIdx;
  }

  /** Makes the last small step, from the end of the walk to the mibo's place. */
  settleFrom(point: Point): void {
    const { x, y } = this.node;
    this.node.set(point);
    tween(this.node).to(0.1, { x, y }).start();
  }

  setOnClick(call: () => void): void {
    this.btn.onClick(call);
  }

  setScaleX(direction: Direction): void {
    for (const { node } of [this.mibo, this.footEff]) node.scaleX = Math.abs(node.scaleX) * direction;
    this.worldFlag.setTextScale(this.mibo.node.scaleX);
  }

  /** Only plays the walk. The scene moves the mibo. */
  run(titleId: number, motion: { moveTime: number; dir: Direction }): void {
    const title = this.data?.title;
    if (title === MaxFlagId.Weather) this.rainbow().play('1Jewelry1_3');
    if (title === MaxFlagId.Travel) this.footEff.play('2Car1', 0);
    if (title === MaxFlagId.Northeast) this.worldFlag.removeNortheast();
    if (title === MaxFlagId.Music) this.worldFlag.removeMusic();
    this.leaveBath();
    this.mibo.play(title === MaxFlagId.Travel ? 'Jewelry/1Car1' : 'Run2', 0);
    this.worldFlag.run(titleId, motion);
    WorldPartyPlayEvent.emit(titleId);
    WorldWinterPlayEvent.emit(titleId);
  }

  /** Rides the airplane's swing. The title can't follow, so it is hidden. */
  ride(animation: string): void {
    this.worldFlag.setId();
    this.leaveBath();
    this.setScaleX(1);
    this.mibo.play(animation, 1);
  }

  raiseDust(): void {
    this.runEff.node.active = true;
    this.runEff.restart();
  }

  showInit(): void {
    if (this.data?.title !== MaxFlagId.Weather) return;
    this.rainbow().playInto('1Jewelry1_1', '1Jewelry1_2');
  }

  /** Takes the pose that all mibos have on a tile with this type of ring. */
  setMiboUnifyTitleAnim(titleType: number): void {
    this.leaveBath();
    if (titleType === AchieveTitleType.Northeast) {
      this.bath.showWater();
      this.mibo.node.y = BATH_HEIGHT;
      this.mibo.play('Jewelry/2Bath', 0);
    } else if (this.data?.title === MaxFlagId.Travel) {
      this.footEff.play('2Car2', 0);
      this.mibo.play('Jewelry/1Car2', 0);
    } else this.mibo.play('Jump4', 0);
  }

  /** `done` is also called when the mibo leaves before the end. */
  showTalk(words: string, done?: () => void): void {
    const { tipNode } = this;
    this.endTalk();
    this.talkDone = done;
    this.tipTxt.text = words;
    tipNode.set({ active: true, scale: 0 });
    tween(tipNode).to(0.5, { scale: 1 }, { easing: 'backOut' }).delay(2).to(0.1, { scale: 0 }).start();
    this.scheduleOnce(this.endTalk, 2.6);
    this.takeDepth();
  }

  showNoHelpBubble(): void {
    this._chatBubble ??= this.node.addChild(this.bubblePf());
    const bubble = this._chatBubble;
    stopTweens(bubble);
    bubble.set({ x: 0, y: 155, active: true, scale: 0, opacity: 255 });
    tween(bubble)
      .to(0.5, { scale: 1 }, { easing: 'elasticOut' })
      .delay(5)
      .to(0.5, { opacity: 0 }, { easing: 'quadIn' })
      .call(() => {
        bubble.active = false;
        this.takeDepth();
      })
      .start();
    this.takeDepth();
  }

  playEngine(): void {
    if (!this._playingEngine) void AudioManager.playSound(ENGINE, true);
    this._playingEngine = true;
  }

  stopEngine(): void {
    if (this._playingEngine) AudioManager.stopSoundByName(ENGINE);
    this._playingEngine = false;
  }

  protected override onDisable(): void {
    this._chatBubble?.destroy();
    this._chatBubble = undefined;
    this.stopEngine();
    this.endTalk();
  }

  private endTalk(): void {
    const done = this.talkDone;
    this.talkDone = undefined;
    this.unschedule(this.endTalk);
    stopTweens(this.tipNode);
    this.tipNode.active = false;
    this.takeDepth();
    done?.();
  }

  /** A mibo that speaks comes forward. Otherwise the gift would cover its words. */
  private takeDepth(): void {
    this.node.zIndex = this.isSpeaking ? Math.max(SPEAKING, this.depth) : this.depth;
  }

  private get isSpeaking(): boolean {
    return this.tipNode.active || !!this._chatBubble?.active;
  }

  private get bath(): WorldEffectNortheast {
    return this.northeastNode.get(WorldEffectNortheast)!;
  }

  private leaveBath(): void {
    this.bath.hideWater();
    this.mibo.node.y = 0;
  }

  private rainbow(): Spine {
    this.rainbowNode.active = true;
    return this.rainbowNode.get(Spine)!;
  }
}
