import { AssetHandler } from '#core/assets/asset-handler';
import { type Node, Particles, Prefab, stopTweens, tween } from '#engine';
import { Spine } from '#ui/mascot/spine';
import { pathOfEffect } from '../effect-prefab';
import { WorldEffectBase } from '../world-effect-base';
import { restart } from './particle-effects';

/** A prop and particles. The prop is hidden for walks. Once loaded, both stay. */
export class WorldEffectCircus extends WorldEffectBase {
  effectPar: Particles | null = null;

  protected get prop(): Node | undefined {
    return this._parNode?.children[0];
  }

  override play(): void {
    if (this._parNode) {
      this.node.active = true;
      this.show();
    } else super.play();
  }

  override show(): void {}

  override stop(): void {
    this.unschedule(this.begin);
    if (this.effectPar) restart(this.effectPar, false);
    else super.stop();
  }

  run(): void {
    if (this.prop) this.prop.active = false;
  }

  protected override arrived(instance: Node): void {
    this.effectPar = instance.children[1]!.get(Particles);
    this.scheduleOnce(this.begin, 0);
  }

  private begin(): void {
    restart(this.effectPar!, true);
  }
}

/** A light and particles. The light is hidden for walks, too, but shines again afterwards. */
export class WorldEffectConfession extends WorldEffectCircus {
  override show(): void {
    if (!this.prop) return;
    this.prop.active = true;
    this.prop.get(Spine)!.play('3Love_Light', 0);
  }
}

/** Snow of several kinds of flakes. */
export class WorldEffectSnow extends WorldEffectBase {
  override show(): void {
    if (!this._parNode) return;
    this._parNode.active = true;
    this._parNode.walk((node) => node.get(Particles)?.restart());
  }
}

export const WATER = 'northeast-water';

/** Steam, and the bath that it rises from. */
export class WorldEffectNortheast extends WorldEffectBase {
  waterNode: Node | null = null;
  private waterHandler: AssetHandler<Prefab> | null = null;

  showWater(): void {
    this.node.active = true;
    if (this.waterNode) this.waterNode.active = true;
    if (this.waterNode || this.waterHandler) return;
    this.waterHandler = new AssetHandler(pathOfEffect(WATER), Prefab, this);
    this.waterHandler.loadOnComplete((prefab) => {
      this.waterNode = this.node.addChild(prefab.instantiate());
    });
  }

  hideWater(): void {
    this.waterNode?.destroy();
    this.waterNode = null;
    this.releaseWater();
    this.node.active = false;
  }

  override release(): void {
    super.release();
    this.releaseWater();
  }

  private releaseWater(): void {
    this.waterHandler?.release();
    this.waterHandler = null;
  }
}

/** The cloud that a mibo rides on. Each one billows at a pace of its own. */
export class WorldEffectTreasure extends WorldEffectBase {
  cloud!: Node;
  cloudP!: Node;

  override play(): void {
    const seconds = 0.7 + 0.6 * Math.random();
    const squash = 0.8 + 0.1 * Math.random();
    const billow = tween(this.cloudP)
      .to(seconds, { scaleX: squash, scaleY: 1 })
      .to(seconds, { scaleX: 1, scaleY: squash });
    stopTweens(this.cloudP);
    tween(this.cloudP).forever(billow).start();
  }
}
