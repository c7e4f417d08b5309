import { Component, Particles, type PrefabSource } from '#engine';

/** Particles that are made at the first play, and from then on only switched on and off. */
abstract class KeptParticles extends Component {
  private made: Particles | null = null;

  protected abstract get source(): PrefabSource;

  protected get particles(): Particles | null {
    return this.made;
  }

  play(): void {
    this.made ??= this.make(this.source);
    this.scheduleOnce(this.begin, 0);
  }

  stop(): void {
    this.unschedule(this.begin);
    if (this.made) restart(this.made, false);
  }

  protected make(source: PrefabSource): Particles {
    return this.node.addChild(source.build().set({ active: false })).get(Particles)!;
  }

  private begin(): void {
    restart(this.made!, true);
  }
}

/** Switches particles on or off. Either way those that are flying vanish. */
export function restart(particles: Particles, isOn: boolean): void {
  particles.node.active = isOn;
  particles.restart();
}

/** Petals that fall. */
export class WorldEffectFlower extends KeptParticles {
  flowerPrefab!: PrefabSource;

  get flowerPar(): Particles | null {
    return this.particles;
  }

  protected get source(): PrefabSource {
    return this.flowerPrefab;
  }
}

/** Things that rise around a mibo; its prefab says which. */
export class WorldEffectMusic extends KeptParticles {
  musicPrefab!: PrefabSource;

  get musicPar(): Particles | null {
    return this.particles;
  }

  protected get source(): PrefabSource {
    return this.musicPrefab;
  }
}

export { WorldEffectMusic as WorldEffectFood, WorldEffectMusic as WorldEffectParty };

/** A puff for the change of clothes, and stars that go on twinkling. */
export class WorldEffectOOTD extends KeptParticles {
  starPrefab!: PrefabSource;
  switchPrefab!: PrefabSource;
  switchPar: Particles | null = null;

  get starPar(): Particles | null {
    return this.particles;
  }

  protected get source(): PrefabSource {
    return this.starPrefab;
  }

  override play(): void {
    super.play();
    this.switchPar ??= this.make(this.switchPrefab);
    restart(this.switchPar, true);
  }

  override stop(): void {
    super.stop();
    if (this.switchPar) this.switchPar.node.active = false;
  }
}
