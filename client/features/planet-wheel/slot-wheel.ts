/*
 * Draws the wheel and turns the callbacks of a `Spin` into light, sound and movement. `build`
 * fills the cells, then `run` starts a spin and `onUpdate` feeds it time. `stopAt` names the
 * target while the light is running, and the spin reports back through `step`, `dim` and `land`.
 * `lit` keeps the light's cell between runs, so the next spin sets out from there and `chosen` can
 * tell what was won. The marker and the frame stay on the winning cell until `stop` hides them.
 */
import { Audio } from '#core/sound/audio';
import {
  Component,
  type Node,
  type Particles,
  type Picture,
  type Point,
  type Sprite,
  stopTweens,
  tween,
} from '#engine';
import type { RollerCfg } from '#schema/planet-wheel';
import type { ItemIcon } from '#ui/item/item-icon';
import type { Spine } from '#ui/mascot/spine';
import { popIn } from '#ui/motion';
import type { PlanetSlotLight } from './planet-slot-light';
import { Spin } from './spin';

/** The wheel itself: its cells, the light that runs over them, the lamps around and the mibo in the middle. */
export class SlotWheel extends Component {
  light!: PlanetSlotLight;
  /** Adds an empty cell. */
  slotItem!: (place: Point) => ItemIcon;
  /** Its children are the cells' places. */
  slotPosRoot!: Node;
  slotSelectFlag!: Node;
  slotSelectImage!: Node;
  slotSelectSpine!: Spine;
  slotSelectTracks!: Node[];
  logo!: Sprite;
  logoFrames!: Picture[];
  fireworks!: Particles[];
  flyRoot!: Node;

  /**
   * Each index here is also the index of the cell's place under `slotPosRoot`, on which `step`
   * relies.
   */
  cells: { row: RollerCfg; view: ItemIcon }[] = [];
  /**
   * At -1 no cell is chosen yet, and the first step of the first spin leads to cell 0.
   */
  private lit = -1;
  private nextTrack = 0;
  private logoFrame = 0;
  private spin: Spin | null = null;

  /** A row without a place gets no cell. */
  build(rows: readonly RollerCfg[]): void {
    const places = this.slotPosRoot.children;
    this.cells = rows.slice(0, places.length).map((row, index) => {
      const view = this.slotItem(places[index]!);
      view.node.scale = 0;
      view.init({ id: row.itemId, type: row.itemType, count: row.itemValue, showBg: true, details: true });
      return { row, view };
    });
  }

  async popCellsIn(): Promise<void> {
    for (const [index, { view }] of this.cells.entries()) popIn(view.node, { delay: 0.05 * index, seconds: 0.2 });
    // The last cell starts 0.05 seconds before the end of the stagger: with ten cells it pops from
    // 0.45 to 0.65, and the wait is 0.7.
    await this.wait(0.05 * this.cells.length + 0.2);
  }

  idleSoon(): void {
    this.scheduleOnce(this.idle, 0.3);
  }

  /** Lets the light run. Resolves when it stands on the cell that `stopAt` has named. */
  run(): Promise<void> {
    // A turn begun within 0.3 seconds of `idleSoon` would otherwise have its running light
    // replaced by the idle one.
    this.unschedule(this.idle);
    this.light.sloting();
    // Resolves only through `land`, after the frame's animation. A spin dropped by `stop` before
    // it lands leaves the promise pending.
    return new Promise((landed) => {
      this.spin = new Spin(this.cells.length, this.lit, {
        step: (cell) => this.step(cell),
        dim: () => this.dim(),
        land: () => void this.land().then(landed),
      });
    });
  }

  /** False when the wheel has no such cell. */
  stopAt(id: number): boolean {
    const cell = this.cells.findIndex(({ row }) => row.id === id);
    if (cell >= 0 && this.spin) this.spin.result = cell;
    return cell >= 0;
  }

  stop(): void {
    this.spin = null;
    this.slotSelectFlag.active = false;
    this.slotSelectSpine.node.active = false;
  }

  /** The cell on which the light stands. */
  get chosen(): SlotWheel['cells'][number] | undefined {
    return this.cells[this.lit];
  }

  /** Copies of the chosen cell's icon fly to something, one after the other. */
  flyPrize(copies: number, target: Node, arrived: () => void): void {
    const { icon } = this.chosen!.view;
    // The target's position is read once, so copies don't follow a target that moves later.
    const { x, y } = this.flyRoot.toLocal(target.worldPosition);
    for (let index = 0; index < copies; index++) {
      const copy = this.flyRoot.addChild(icon.clone().set(this.flyRoot.toLocal(icon.worldPosition)));
      // Copies leave 0.1 seconds apart, so three of them arrive after 0.3, 0.4 and 0.5 seconds,
      // and `arrived` is called for each.
      tween(copy)
        .delay(0.1 * index)
        .to(0.3, { x, y, scale: 0.8 * copy.scale }, { easing: 'circInOut' })
        .call(() => {
          copy.destroy();
          Audio.playAudioMusic('mibo-rally/sound/arrive');
          arrived();
        })
        .start();
    }
  }

  turnLogo(): void {
    this.logoFrame++;
    this.logo.picture = this.logoFrames[this.logoFrame % this.logoFrames.length]!;
  }

  protected override onLoad(): void {
    void this.slotSelectSpine.loadSpine('planet-wheel/frame');
    this.light.offLight();
  }

  protected override onUpdate(seconds: number): void {
    this.spin?.advance(seconds);
  }

  private idle(): void {
    this.light.idle();
  }

  private step(cell: number): void {
    this.lit = cell;
    const { x, y } = this.slotPosRoot.children[cell]!;
    this.slotSelectFlag.set({ x, y, active: true });
    this.slotSelectImage.active = true;
    this.turnLogo();
    Audio.playAudioMusic('audio/sound/slot/turntable.mp3');
  }

  private dim(): void {
    const { x, y, active } = this.slotSelectFlag;
    this.slotSelectImage.active = false;
    // The first spin dims before its first step, when the marker has no cell yet, so there is no
    // trail to leave.
    if (!active) return;
    // Tracks take turns because a fade lasts 0.1 seconds but a fast step only 0.05, so trails
    // overlap.
    const track = this.slotSelectTracks[this.nextTrack++ % this.slotSelectTracks.length]!;
    stopTweens(track);
    tween(track.set({ x, y, opacity: 255 }))
      .to(0.1, { opacity: 0 })
      .start();
  }

  private async land(): Promise<void> {
    // The spin's plan is used up by now, so `onUpdate` must not advance it again.
    this.spin = null;
    this.turnLogo();
    this.light.slotResult(() => this.idleSoon());
    for (const firework of this.fireworks) {
      firework.node.active = true;
      firework.restart();
    }
    Audio.playAudioMusic('audio/sound/slot/bingo.mp3');
    this.slotSelectSpine.node.active = true;
    await this.slotSelectSpine.play('get');
  }
}
