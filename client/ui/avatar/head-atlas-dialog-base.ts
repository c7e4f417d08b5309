import { Log } from '#core/log';
import { assets, Component, type Node, type Point, Sprite } from '#engine';
import { LoadRemoteTexQueue } from '#ui/atlas/load-remote-tex-queue';
import { PlayerHeadAtlas } from '#ui/atlas/player-head-atlas';
import { isDefaultHeadReady, showDefaultHead } from './default-head';

/** Keeps the faces of a dialog's players in one atlas. The dialog carries it, and hands it to its rows. */
export class HeadAtlasDialogBase extends Component {
  /** The side of the atlas as `x`, that of a cell as `y`. */
  atlasConfig: Point = { x: 512, y: 64 };
  private atlas: PlayerHeadAtlas | null = null;
  /** The address of the face that each sprite shows or waits for. */
  private readonly avatars = new Map<Sprite, string>();

  constructor() {
    super();
    this.whenGone(() => this.atlas?.destroy());
  }

  get headAtlas(): PlayerHeadAtlas {
    this.atlas ??= new PlayerHeadAtlas(this.atlasConfig.x, this.atlasConfig.y);
    return this.atlas;
  }

  /** Shows a player's face on a node's sprite. Until it has loaded, and without an address, the default head shows. */
  setAvatar(node: Node, url: string): void {
    if (!node.isValid) Log.Warn('设置头像失败，节点无效');
    else if (node.get(Sprite) && this.findFace(url)) this.showFace(node, url);
    else showDefaultHead(node, () => this.showFace(node, url));
  }

  /** Whether faces can be shown now. They wait until the default head has loaded. */
  judgeReady(): boolean {
    return isDefaultHeadReady();
  }

  /** Frees the cell of one player's face. Sprites that showed it show the default head. */
  reduceUrl(url: string): void {
    for (const [sprite, shown] of this.avatars) if (shown === url) this.setAvatar(sprite.node, '');
    this.atlas?.deleteInnerTextureByPath(url);
  }

  /** Frees all faces, and the atlas. The next face makes a new one. */
  clear(): void {
    for (const sprite of this.avatars.keys()) this.setAvatar(sprite.node, '');
    this.atlas?.destroy();
    this.atlas = null;
  }

  /** A face that has loaded already: in a cell, or on its own because no cell was free. */
  private findFace(url: string) {
    return this.atlas && (this.atlas.getDynamicAtlas(url) ?? assets.find(url, this.atlas));
  }

  private showFace(node: Node, url: string): void {
    if (!this.isValid) return;
    const sprite = node.get(Sprite)!;
    if (!this.avatars.has(sprite)) sprite.whenGone(() => this.avatars.delete(sprite));
    this.avatars.set(sprite, url);
    if (!url) return;
    // The queue below shows even a loaded face a frame later, and so every refilled list would flicker.
    sprite.picture = this.findFace(url) ?? sprite.picture;
    void LoadRemoteTexQueue.instance.setAvatar(node, url, this.headAtlas);
  }
}
