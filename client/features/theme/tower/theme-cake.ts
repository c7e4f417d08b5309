import { EMITKEY } from '#core/events/emit-key';
import { CollectAllCakeBlock, CollectLastCakeBlock } from '#core/events/event-bus';
import { use } from '#core/feature';
import { Audio } from '#core/sound/audio';
import { Component, events, type Node, type Particles, stopTweens, Timeline, tween } from '#engine';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import { bounceIn } from '#ui/motion';
import { Costume } from '../../costume/costume.api';
import { cubicOut, swell } from '../swell';
import { ThemeDataMgr } from '../theme-data-mgr';

const TIER = 141;
/** How much taller the top is than a tier. */
const CROWN = 25;
/** How high the mibos stand on the bare base, and how far they are from its middle: at home, and out of the way. */
const MIBO = { y: 600, home: 80, away: 450 };
/** Seconds in which the mibos fly from `home` to `away`, or back. */
const FLIGHT = 0.6;
/** How high the cake's top is on the screen: when the finale begins, and when a tall tower is shown whole. */
const VIEW = { top: 900, whole: 1250 };
/** Where the background moves for the finale, and while the view travels along a tall tower. */
const SKY = { y: -910, scale: 1 };
const CLOSE_UP = { y: -1100, scale: 1.5 };

/** The cake behind the board of a theme level: it grows tier by tier, and a pass puts its top on. */
export class ThemeCake extends Component {
  /** The looks of a tier, which take turns. */
  cakePrefab!: Node[];
  cakeBottom!: Node;
  cakeTop!: Node;
  cakeArea!: Node;
  continueBtn!: UiButton;
  scene!: Node;
  leftMibo!: Mibo;
  rightMibo!: Mibo;
  smoke!: Particles;

  /** Tiers that are earned, and not on the cake yet. */
  private queued = 0;
  private phase: 'resting' | 'building' | 'finale' = 'resting';
  private show: Timeline | undefined;

  protected override onEnable(): void {
    ThemeDataMgr.instance.eventMgr.resetCake.on(this.reset, this);
    CollectAllCakeBlock.on(this.addTier, this);
    CollectLastCakeBlock.on(this.finale, this);
    events.on(EMITKEY.GAMEOVERPARTYSKIP, this.hideButton, this);
    this.continueBtn.onClick(() => events.emit(EMITKEY.GAMEOVERPARTYSKIP), SECOND);
  }

  protected override onDisable(): void {
    ThemeDataMgr.instance.eventMgr.resetCake.off(this.reset, this);
    CollectAllCakeBlock.off(this.addTier, this);
    CollectLastCakeBlock.off(this.finale, this);
    events.offOwner(this);
  }

  private get mibos(): Node[] {
    return [this.leftMibo.node, this.rightMibo.node];
  }

  /** Where the newest tier lies. */
  private get height(): number {
    return this.cakeBottom.y + TIER * this.cakeArea.children.length;
  }

  private reset(): void {
    this.beginShow('resting');
    this.queued = 0;
    this.cakeArea.destroyChildren();
    this.hideButton();
    this.node.siblingIndex = 0;
    for (const node of [this.node, this.scene]) node.set({ x: 0, y: 0, scale: 1 });
    this.placeMibos(MIBO.home, 0);
    for (const mibo of [this.leftMibo, this.rightMibo]) {
      mibo.node.scaleX = -mibo.node.scaleY;
      mibo.wear(use(Costume)?.getOnceSkinRandom() ?? 'own', 'Jump4');
    }
  }

  /** Stops the last show with all that moves, and begins a new one. */
  private beginShow(phase: ThemeCake['phase']): Timeline {
    this.show?.stop();
    this.show = new Timeline(this);
    this.phase = phase;
    for (const node of [this.node, this.scene, this.cakeTop, ...this.mibos, ...this.cakeArea.children])
      stopTweens(node);
    this.unscheduleAll();
    this.cakeTop.active = false;
    this.hideSmoke();
    return this.show;
  }

  private addTier(): void {
    this.queued++;
    if (this.phase === 'resting') void this.build();
    // The last cookie may arrive only after the server has confirmed the win.
    else if (this.phase === 'finale') void this.finale();
  }

  private async build(): Promise<void> {
    const show = this.beginShow('building');
    while (this.queued > 0) {
      await this.flyMibos(MIBO.away, show);
      const tier = this.layTier().set({ scale: 0 });
      this.placeMibos(MIBO.away, this.cakeArea.children.length);
      await show.play(tween(this.node).by(0.2, { y: -TIER }, cubicOut));
      this.puff();
      await show.play(swell(tier));
      await this.flyMibos(MIBO.home, show);
    }
    this.phase = 'resting';
  }

  private layTier(): Node {
    const { cakePrefab, cakeArea } = this;
    const tier = cakeArea.addChild(cakePrefab[cakeArea.children.length % cakePrefab.length]!.clone());
    this.queued--;
    return tier.set({ active: true, x: 0, y: this.height });
  }

  private puff(): void {
    Audio.playAudioMusic('theme/sound/cake.mp3');
    this.smoke.node.set({ active: true, y: this.height });
    this.smoke.restart();
    this.scheduleOnce(this.hideSmoke, 0.5);
  }

  private async finale(): Promise<void> {
    const { node, scene, cakeArea, cakeTop } = this;
    const show = this.beginShow('finale');
    // The top needs every tier beneath it.
    while (this.queued > 0) this.layTier();
    for (const tier of cakeArea.children) tier.scale = 1;
    const tiers = cakeArea.children.length;
    const height = this.height + TIER + CROWN;
    const showing = (seen: number) => ({ y: Math.min(seen - height, 0) });
    const move = (target: Node, seconds: number, to: Partial<typeof SKY>) =>
      show.play(tween(target).to(seconds, to, cubicOut));

    this.placeMibos(MIBO.home, tiers);
    void move(scene, 0.8, SKY);
    void move(node, 0.8, showing(VIEW.top));
    await show.wait(1.5);
    void this.flyMibos(MIBO.away, show);
    await show.wait(1);
    cakeTop.set({ active: true, y: height, scale: 0 });
    this.placeMibos(MIBO.away, tiers + 1);
    void show.play(swell(cakeTop, 0.2)).then(() => this.flyMibos(MIBO.home, show));
    if (height > VIEW.top) {
      const pan = Math.max(0.3, (height - VIEW.top) / 150);
      void move(scene, 0.8, CLOSE_UP);
      await show.wait(1.8);
      await move(node, pan, { y: 0 });
      await move(node, pan / 2, showing(VIEW.top));
      void move(scene, 0.8, SKY);
      void move(node, 0.8, showing(VIEW.whole));
    } else await show.wait(1);
    bounceIn(this.continueBtn.node);
  }

  private placeMibos(distance: number, tiers: number): void {
    for (const [side, node] of this.mibos.entries())
      node.setPosition(side ? distance : -distance, MIBO.y + TIER * tiers);
  }

  private flyMibos(distance: number, show: Timeline): PromiseLike<unknown> {
    return show.play(...this.mibos.map((node, side) => flight(node, side ? distance : -distance)));
  }

  private readonly hideSmoke = (): void => {
    this.smoke.node.active = false;
  };

  private hideButton(): void {
    this.continueBtn.node.active = false;
  }
}

/** A hop to the side. The mibo looks where it flies. */
function flight(node: Node, x: number) {
  const { x: from, y, scaleY: size } = node;
  const control = (part: number) => ({ x: from + (x - from) * part, y: y + 60 });
  stopTweens(node);
  return tween(node)
    .set({ scaleX: x > from ? size : -size })
    .bezierTo(FLIGHT, [control(0.3), control(0.7), { x, y }], { easing: 'sineInOut' })
    .set({ scaleX: size });
}
