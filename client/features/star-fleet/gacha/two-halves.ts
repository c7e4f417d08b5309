import { Node, type NodeFields, type Playing } from '#engine';
import { Spine } from '#ui/mascot/spine';

export const MACHINE_SKINS = ['skin_01', 'skin_02', 'skin_03', 'skin_04'] as const;

/** A figure that is drawn twice, as its back and as its front, so that something can lie inside. */
export class TwoHalves {
  readonly down: Spine;
  readonly inside: Node;
  readonly up: Spine;

  constructor(parent: Node, name: 'machine' | 'capsule', fields?: NodeFields) {
    const node = parent.addChild(new Node({ name, ...fields }));
    const half = (side: string) => {
      const spine = node.addChild(new Node(side)).add(Spine);
      void spine.loadSpine(`star-fleet/gacha/spine/${name}`);
      spine.setNewSkin(MACHINE_SKINS[0]);
      return spine;
    };
    this.down = half('down');
    this.inside = node.addChild(new Node('inside'));
    this.up = half('up');
  }

  /** Plays each half's side of an animation once. */
  play(animation: string, skin?: string): Playing {
    if (skin) for (const half of [this.down, this.up]) half.setNewSkin(skin);
    this.down.play(`${animation}down`);
    return this.up.play(`${animation}up`);
  }
}
