import { EMITKEY } from '#core/events/emit-key';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { Component, events, Node, stage, stopTweens, Timeline, tween } from '#engine';
import { SECOND } from '#schema/times';
import type { WorldReward } from '#schema/world';
import { openDialog, PopManagerNew } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { crowdMibo, hasSheet } from '#ui/mascot/crowd-mibo';
import { DynamicAtlasSpine } from '#ui/mascot/dynamic-atlas-spine';
import { miboFigure } from '#ui/mascot/figure';
import type { Mibo } from '#ui/mascot/mibo';
import type { Spine } from '#ui/mascot/spine';
import { bounceIn, popIn, swing } from '#ui/motion';
import type { Light } from '#ui/reward/light';
import { Costume } from '../../costume/costume.api';
import { World } from '../../world/world.api';
import { mixedCostumes } from '../mixed-costumes';
import { dressInTurn, judgeBigMiboCircle } from './big-circle';
import { GUEST_SCALE, PartyPrefab } from './party-prefab';
import { inPetals, type RingPlace, ringPlaces, ringScale } from './rings';

/** At most this many guests come, unless the player wants the big circle. */
const GUESTS = 168;
/** Seconds for which dressing the guests may keep the player from the board. */
const LONGEST_COVER = 10;
/** Seconds until the skip button appears. */
const PATIENCE = 5;
/** Up to this height above the middle of the rings, there is land across the whole screen. */
const LAND = 300;
const HERO_AT_LEAST = 0.7;

const middle: RingPlace = { x: 0, y: 0, ring: 0, radius: 0, angle: 0, step: 0 };

/**
 * The player's mibos celebrate a won game. While its last blocks are taken they already cross the screen behind them;
 * then they gather in rings, and a UFO brings the costume that was won.
 */
export class GameParty extends Component {
  /** Holds the guests, with their rings around its middle. */
  crowd!: Node;
  /** The floor of the big circle. */
  flower!: Node;
  light!: Light;
  /** Says that the game is won. */
  sign!: Node;
  /** Scraps of paper that fall on the guests. */
  paper!: Node;
  ufo!: Spine;
  skipBtn!: Omit<Button, 'face'>;

  private miboArray: PartyPrefab[] = [];
  private isBigCircle = false;
  /** The costume that was won; 0 is a prize without a costume of its own. */
  private prize: number | undefined;
  private show: Timeline | null = null;

  protected override onLoad(): void {
    void this.ufo.loadSpine('match/ufo');
    this.skipBtn.button.onClick(() => this.skinBtnFunc(), SECOND);
    this.resetFunc();
  }

  protected override onEnable(): void {
    if (judgeBigMiboCircle()) void PopManagerNew.instance.instantiationPreload(ResConfig.chessboardInputBlock);
    events.on(EMITKEY.GAMEPARTYSHOW, this.gamePartyFunc, this);
    events.on(EMITKEY.GAMEOVERSUCCESS, this.gameOverCallFunc, this);
    events.on(EMITKEY.GAMEOVEREMOVEALL, this.gameOverRemoveFunc, this);
    events.on(EMITKEY.GAMEOVERPARTYSKIP, this.hideSkip, this);
    events.on(EMITKEY.GAMEOVERRESTART, this.resetFunc, this);
  }

  protected override onDisable(): void {
    events.offOwner(this);
    // The guests dance until the screen is hidden.
    this.resetFunc();
  }

  readonly resetFunc = (): void => {
    this.show?.stop();
    this.unscheduleAll();
    this.crowd.destroyChildren();
    // The guests' costumes were drawn small. Figures that wear them next may need them sharper.
    if (this.miboArray.length > 0 && hasSheet()) DynamicAtlasSpine.reset();
    this.miboArray = [];
    this.uncover();
    this.flower.active = false;
    this.prize = undefined;
    this.light.node.scale = 0;
    this.paper.active = false;
    this.sign.active = false;
    this.ufo.node.active = false;
    this.skipBtn.node.active = false;
  };

  /** A guest for each costume that the player owns. */
  private readonly gamePartyFunc = (): void => {
    if (this.miboArray.length > 0) return;
    const costumes = mixedCostumes();
    this.isBigCircle = judgeBigMiboCircle();
    const places = this.isBigCircle
      ? inPetals(ringPlaces(costumes.length))
      : ringPlaces(Math.min(GUESTS, costumes.length));
    this.crowd.scale = ringScale(places);
    if (this.isBigCircle) this.prepareBigCircle(places.length);
    // The more guests come, the smaller they are drawn, so that all their costumes fit on the sheet.
    const sharpness = (4 / 3) * GUEST_SCALE * this.crowd.scale;
    const guests = places.map((place) =>
      this.createMibo(place, (node) => crowdMibo(node.addChild(new Node('mibo')), sharpness)),
    );
    for (const [order, guest] of guests.entries()) guest.lineAnimation(order, this.side, LAND / this.crowd.scale);
    this.miboArray = guests;
    void dressInTurn(guests.map(({ mibo }, order) => ({ mibo, skin: costumes[order]! }))).then(() => {
      if (this.miboArray === guests) this.uncover();
    });
  };

  /** Covers the board while all the costumes load, because it would stutter under the finger. */
  private prepareBigCircle(guests: number): void {
    DynamicAtlasSpine.reset(guests > GUESTS);
    void showPicture(this.flower, 'big-circle/flower');
    openDialog(ResConfig.chessboardInputBlock);
    this.scheduleOnce(this.uncover, LONGEST_COVER);
  }

  private readonly uncover = (): void => PopManagerNew.instance.close(ResConfig.chessboardInputBlock);

  private createMibo(home: RingPlace, figure: (node: Node) => Mibo): PartyPrefab {
    const node = this.crowd.addChild(new Node('guest'));
    return node.add(PartyPrefab, { mibo: figure(node), home });
  }

  private readonly gameOverCallFunc = (costume: number, gift: unknown, isAdvance: boolean): void => {
    this.uncover();
    if (gift) this.prize = use(World)?.mascotOf(gift as WorldReward);
    else this.prize = costume > 0 || isAdvance ? costume : undefined;
  };

  // ---------------------------------------------------------------- the game is won

  private readonly gameOverRemoveFunc = async (): Promise<void> => {
    this.gamePartyFunc();
    this.uncover();
    if (this.isBigCircle) popIn(this.flower, { seconds: 0.8 });
    const show = new Timeline(this);
    this.show?.stop();
    this.show = show;
    Audio.stopBGM();
    Audio.playAudioMusic('audio/sound/party.mp3');
    this.paper.active = true;
    bounceIn(this.sign);
    this.scheduleOnce(this.showSkip, PATIENCE);
    await show.wait(Promise.all(this.miboArray.map((guest) => guest.queueAnimation(this.side))));
    if (this.prize === undefined) return;
    await this.showRewardMibo(this.prize, show);
    for (const guest of this.miboArray) guest.unifyAnimation();
  };

  /** Brings the prize from above into the middle of the party. */
  private async showRewardMibo(prize: number, show: Timeline): Promise<void> {
    const { node } = this.ufo;
    const away = stage.visible.width / 2 + 200;
    node.active = true;
    node.x = 0 - away;
    this.ufo.play('1UFO2_2', 0);
    await show.play(tween(node).to(1, { x: 0 }, { easing: 'cubicOut' }));
    void show.play(
      tween(node)
        .delay(0.6)
        .to(1, { x: away }, { easing: 'cubicIn' })
        .call(() => {
          node.active = false;
        }),
    );
    const hero = this.createMibo(middle, miboFigure);
    // Among hundreds of guests a small figure would be overlooked.
    hero.node.scale = Math.max(1, HERO_AT_LEAST / this.crowd.scale);
    hero.mibo.setSkin(use(Costume)?.getSkinName(prize) ?? '');
    await show.play(hero.mibo.play('Drop1'));
    hero.mibo.play('Finish2', 0);
    this.light.shine();
  }

  // ---------------------------------------------------------------- leaving

  private readonly showSkip = (): void => {
    const { node } = this.skipBtn;
    bounceIn(node);
    swing(node, 1, { scale: 1.1 }, { scale: 1 }, 0.4);
  };

  private hideSkip(): void {
    this.unschedule(this.showSkip);
    stopTweens(this.skipBtn.node);
    this.skipBtn.node.active = false;
  }

  private skinBtnFunc(): void {
    // The dialog that follows has a tune of its own.
    Audio.stopBGM();
    events.emit(EMITKEY.GAMEOVERPARTYSKIP);
  }

  /** How far the sides of the screen are from the crowd's middle, in its own units, with room for a guest to hide. */
  private get side(): number {
    return (stage.visible.width / 2 + 70) / (this.crowd.scale * this.crowd.parent!.scale);
  }
}
