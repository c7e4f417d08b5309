import { rnd } from '#core/random';
import { type Node, Particles } from '#engine';
import { Spine } from '#ui/mascot/spine';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import type { Form, Script } from './scripts';
import { TileEffect } from './tile-effect';

/** From this rate on a set is big. */
const BIG = 1.5;

/** A title's scenery, or set, that follows a script: it opens small or big, idles, closes and is gone. */
export class StagedEffect extends TileEffect {
  script!: Script;
  /** Which of its looks this tile has, from 1. */
  num = 1;

  protected _bgSpine: Spine | null = null;
  protected _fgSpine: Spine | null = null;
  private _showing = false;
  private _topNodes: Node[] = [];
  private form: Form | null = null;

  protected get isBig(): boolean {
    return this.rate >= BIG;
  }

  /** Takes a script, and picks a random look. */
  follow(script: Script): this {
    this.script = script;
    this.num = rnd(1, script.variants ?? 1);
    return this;
  }

  override drop(): void {
    super.drop();
    for (const node of this._topNodes.splice(0)) if (node.isValid) node.destroy();
    this._bgSpine = null;
    this._fgSpine = null;
    this._showing = false;
  }

  /** Moves a node into the layer above all mibos. It stays at its place on the screen. Does nothing outside a map. */
  addToTopLayer(node: Node): void {
    let content = this.node.parent;
    while (content && content.name !== 'miboContent') content = content.parent;
    const layer = content?.find('topLayer');
    if (!layer) return;
    // The node keeps its own scale, for the tile may still be growing.
    const { x, y } = layer.toLocal(node.worldPosition);
    layer.addChild(node).set({ x, y });
    this._topNodes.push(node);
  }

  protected override arrived(instance: Node): void {
    this._bgSpine = (instance.find('bg') ?? instance).get(Spine);
    this._fgSpine = instance.find('fg')?.get(Spine) ?? null;
    if (this.script.isLifted) this.addToTopLayer(this._fgSpine!.node);
  }

  protected open(instance: Node): void {
    instance.scale = 1;
    if (this.script.isGuarded && this._showing) return;
    this._showing = true;
    this.form = this.script[this.isBig ? 'big' : 'small'](this.num);
    this.dress();
    const { back, front } = this.form;
    this._bgSpine!.playInto(back.opening, back.idle);
    if (!this._fgSpine) return;
    this._fgSpine.node.active = Boolean(front);
    if (front) this._fgSpine.playInto(front.opening, front.idle);
  }

  protected close(): void {
    if (this.script.isGuarded && !this._showing) return;
    this._showing = false;
    this.closing();
    const { back, front } = this.form!;
    // If a new opening cuts the closing short, `end` isn't called, and the instance stays.
    const end = () => this.drop();
    this._bgSpine!.play(back.closing!, 1, end);
    if (front?.closing) this._fgSpine!.play(front.closing, 1, this.script.eitherEnds ? end : undefined);
    else if (this._fgSpine) this._fgSpine.node.active = false;
  }

  /** An opening is about to begin. */
  protected dress(): void {}

  /** A closing is about to begin. */
  protected closing(): void {}

  protected override onDestroy(): void {
    this.drop();
  }
}

/** The circus. Events in its animation tell when confetti flies. */
export class WorldEffectCircusBg extends StagedEffect {
  frameEventTrigger({ name }: { name: string }): void {
    const confetti = this._parNode?.find(name)?.get(Particles);
    if (!confetti) return;
    confetti.node.active = true;
    confetti.restart();
  }

  protected override arrived(instance: Node): void {
    super.arrived(instance);
    this._bgSpine!.spine.events.on('event', this.frameEventTrigger, this);
  }
}

/** Space: each small tile that opens shows the next of four planets, and a big one all of them. */
export class WorldEffectUniverseBg extends StagedEffect {
  /** True after a closing. If the set opens again, only its size has changed, and it keeps its planet. */
  private _isStopped = false;

  protected override dress(): void {
    const world = MiboWorldDataManager.instance;
    if (!this.isBig) {
      if (!this._isStopped) world.updateSingleIdIdx();
      this._isStopped = false;
    }
    for (const half of [this._bgSpine!, this._fgSpine!]) half.setNewSkin(`p${this.isBig ? 5 : world.getSingleId()}`);
  }

  protected override closing(): void {
    this._isStopped = true;
  }

  protected override onEnable(): void {
    this._isStopped = false;
  }
}
