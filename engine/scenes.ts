import { assets, type Progress } from './assets/assets';
import { Atlas } from './assets/atlas';
import { Prefab } from './assets/prefab';
import { stage } from './engine';
import { machine } from './machine/machine';
import type { Node } from './node';

/**
 * Scenes fill the stage, one at a time. The scene `game` is the prefab `scene/game`. Its root is as large as the
 * screen, with its anchor in the middle.
 */
export class Scenes {
  private running: { name: string; prefab: Prefab; root: Node } | null = null;
  private loads = 0;

  constructor() {
    // This is the first listener, so all later ones find the scene already in the middle of the new screen.
    stage.root.on('resize', () => this.running && fill(this.running.root));
  }

  /** The name of the scene that runs; empty before the first one. */
  get current(): string {
    return this.running?.name ?? '';
  }

  get root(): Node | null {
    return this.running?.root ?? null;
  }

  /** Fetches all that a scene needs, so that it can begin at once. */
  async preload(name: string, progress?: Progress): Promise<void> {
    const { atlases } = await assets.loadCode(pathOf(name));
    const wanted = atlases.map((atlas) => [atlas, Atlas] as const);
    await assets.preload(wanted, (done, total) => progress?.(done + 1, total + 1));
  }

  /** Replaces the running scene by another one. If a third one is asked for meanwhile, that one wins. */
  async load(name: string): Promise<void> {
    const load = ++this.loads;
    const prefab = await assets.hold(pathOf(name), Prefab);
    if (load !== this.loads) return prefab.decRef();
    const last = this.running;
    last?.root.destroy();
    const root = prefab.instantiate();
    this.running = { name, prefab, root };
    fill(root);
    stage.root.addChild(root, 0);
    last?.prefab.decRef();
  }

  /** Begins the running scene anew. */
  restart(): Promise<void> {
    return this.load(this.current);
  }

  /** Ends the game, where the machine lets it. A page is opened anew. */
  end(): void {
    machine().quit();
  }
}

const pathOf = (name: string): string => `scene/${name}`;

function fill(root: Node): void {
  const { width, height } = stage.visible;
  root.setPosition(width / 2, height / 2);
  root.setSize(width, height);
}

export const scenes = new Scenes();
