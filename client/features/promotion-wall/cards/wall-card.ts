import { isPlatform, Platform } from '#core/environment/platform-utils';
import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import { Component, Node, type NodeFields, tween } from '#engine';
import { CPSJump } from '#host/sdk';
import { GifPlayer } from '#ui/gif/gif-player';
import { picture } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { Spine } from '#ui/mascot/spine';
import { PlayPlayManager } from '../play-play-manager';
import type { GamePlayModel } from '../wall-list';

/** Reports a tap. With `done` it claims the game's reward instead. */
export type OnClickPlay = (entry: GamePlayModel, done?: () => void) => void;

const CARD_WIDTH = 640;
/** The room for the dog above a card's booth. */
const HEADROOM = 96;
const OUTSIDE = -700;

/** A booth of the wall. It slides in when it is first in view. */
export class WallCard extends Component {
  box!: Node;
  entries: readonly GamePlayModel[] = [];
  /** Its place on the wall. */
  index = 0;
  private isAnim = false;
  private showCount = 0;

  get isShown(): boolean {
    return this.node.opacity === 255;
  }

  showItem(): void {
    this.node.opacity = 255;
    if (this.isAnim) return;
    this.isAnim = true;
    tween(this.box)
      .delay(0.1 * this.index)
      .to(0.2, { x: 0 })
      .start();
  }

  hideItem(): void {
    this.node.opacity = 0;
    this.showCount = 0;
  }

  addShowCount(): void {
    this.showCount++;
  }

  getShowCount(): number {
    return this.showCount;
  }

  getDataResourceList(): readonly GamePlayModel[] {
    return this.entries;
  }
}

/** A card's node with a booth of this height. A dog looks over its striped awning. */
export function booth(name: string, height: number, first: GamePlayModel, index: number): { node: Node; box: Node } {
  const node = new Node({ name, width: CARD_WIDTH, height: height + HEADROOM });
  const box = node.addChild(new Node({ name: 'box', x: OUTSIDE, y: -HEADROOM / 2 }));
  const dog = box
    .addChild(new Node({ name: 'dog', x: index % 2 ? 200 : -200, y: height / 2 + 4, scale: 0.68, zIndex: 1 }))
    .add(Spine);
  void dog.loadSpine(PlayPlayManager.instance.getSpinePath(first));
  dog.play(PlayPlayManager.instance.getSpineAniName(first), 0);
  picture(box, 'promotion-wall/booth', { width: CARD_WIDTH - 24, height });
  picture(box, `promotion-wall/awning-${index % 3}`, { y: height / 2 - 24 });
  return { node, box };
}

/** A game's icon with its badge. */
export function gameIcon(parent: Node, { icon, badge = '' }: GamePlayModel, size: number, fields?: NodeFields): Node {
  const node = parent.addChild(new Node({ name: 'game', ...fields }));
  const face = node.addChild(new Node({ name: 'icon', width: size - 12, height: size - 12 }));
  if (/.gif$/.test(icon)) {
    face
      .add(GifPlayer)
      .loadUrl(icon)
      .catch((error) => Log.Warn('gif加载失败', icon, error));
  } else void showPicture(face, icon);
  picture(node, 'promotion-wall/frame', { width: size, height: size });
  if (['fire', 'hot', 'new'].includes(badge)) {
    picture(node, `pop-dialog/dialog-play-play/image/play_${badge}`, {
      name: 'badge',
      x: size / 2 - 10,
      y: size / 2 - 8,
    });
  }
  return node;
}

export function jumpTo({ app_id, url }: GamePlayModel): void {
  if (isPlatform(Platform.wx)) void CPSJump(app_id, url, getUserData().userID);
}
