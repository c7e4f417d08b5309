import { Log } from '#core/log';
import { clamp } from '#core/numbers';
import { AddressDataManager, bringLetters } from '#core/player/address-data-manager';
import { getUserData } from '#core/save/save';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import {
  assets,
  Component,
  type Label,
  type Node,
  type Point,
  Prefab,
  type Sprite,
  scenes,
  stage,
  stopTweens,
  tween,
} from '#engine';
import { setAvatar } from '#ui/atlas/set-avatar';
import { showDefaultHead } from '#ui/avatar/default-head';
import type { UiButton } from '#ui/button/ui-button';

export interface PlayerInfoCardParams {
  /** Without it the card floats over the whole scene. */
  parentNode?: Node;
  /** Where its tip is, in the parent's space. */
  position?: Point;
  /** Without a position: the node at which it points, by an `offset`. */
  primaryNode?: Node;
  offset?: Point;
  avatar?: string;
  nickName?: string;
  adCode?: string;
  /** The home in older records, which have no `adCode`. */
  areaId?: number;
  uid?: number | string;
  fid?: string;
  /** In seconds; with −1 it stays. */
  existDuration?: number;
}

const UNKNOWN = '未知';

/** A small card with a player's face, name and home, which fades by itself. There is one at most. */
export class PlayerInfoCard extends Component {
  static readonly CardWidthHalf = 170;
  /** Hook: asks a player to be a friend. The feature of friends fills it. */
  static addFriend: ((fid: string) => void) | undefined;

  private static current: PlayerInfoCard | undefined;
  private static currentParams: PlayerInfoCardParams = {};
  private static isLoading = false;

  bg!: Sprite;
  /** Face and words, which stand on the button when there is one. */
  about!: Node;
  head!: Node;
  nickNameLabel!: Label;
  addressLabel!: Label;
  addFriendBtn!: UiButton;
  private currentAvatarUrl: string | undefined;

  /** Shows the card, or moves the one that is there. Of several calls while it loads, the last one counts. */
  static async show(params: PlayerInfoCardParams): Promise<void> {
    PlayerInfoCard.currentParams = params;
    if (PlayerInfoCard.isLoading) return;
    if (!PlayerInfoCard.current?.isValid) {
      PlayerInfoCard.isLoading = true;
      PlayerInfoCard.current = await makeCard();
      PlayerInfoCard.isLoading = false;
    }
    PlayerInfoCard.current?.show(PlayerInfoCard.currentParams);
  }

  show(params: PlayerInfoCardParams): void {
    const { node } = this;
    if (!this.place(params)) {
      node.removeFromParent();
      return;
    }
    stopTweens(node);
    node.set({ scale: 0.5, opacity: 255 });
    tween(node).to(0.5, { scale: 1 }, { easing: 'elasticOut' }).start();
    this.showFace(params.avatar ?? '');
    this.nickNameLabel.text = params.nickName || UNKNOWN;
    this.addressLabel.text = addressOf(params);
    this.offerFriendship(params);
    const { existDuration = 1.5 } = params;
    this.unschedule(this.fade);
    if (existDuration !== -1) this.scheduleOnce(this.fade, existDuration);
  }

  /** Returns false when the card's parent, or the node that it points at, is gone. */
  private place({ parentNode, position, primaryNode, offset = { x: 0, y: 60 } }: PlayerInfoCardParams): boolean {
    const parent = parentNode ?? scenes.root;
    if (!parent?.isValid) return false;
    const place = position ?? (primaryNode?.isValid ? onScreenBeside(primaryNode, offset, parent) : null);
    if (!place) return false;
    this.node.moveTo(parent);
    this.node.setPosition(place.x, place.y);
    return true;
  }

  private showFace(url: string): void {
    if (url === this.currentAvatarUrl) return;
    this.currentAvatarUrl = url;
    showDefaultHead(this.head, () => url && void setAvatar(this.head, url));
  }

  private offerFriendship({ uid, fid = '' }: PlayerInfoCardParams): void {
    const { addFriend } = PlayerInfoCard;
    const isOther = `${uid}` !== getUserData().userID && fid !== '';
    const isOffered = isOther && addFriend !== undefined && GameModelDataManager.instance.isOpen('friendOpen');
    this.addFriendBtn.node.active = isOffered;
    this.addFriendBtn.onClick(() => addFriend?.(fid));
    this.bg.picture = assets.picture(isOffered ? 'rank/card-bg' : 'rank/card-bg2');
    this.about.y = this.bg.node.height;
  }

  private readonly fade = (): void => {
    tween(this.node)
      .to(0.5, { opacity: 0 })
      .call(() => this.node.destroy())
      .start();
  };
}

async function makeCard(): Promise<PlayerInfoCard | undefined> {
  try {
    const prefab = await assets.hold('prefab/player-info-card', Prefab);
    const card = prefab.instantiate().get(PlayerInfoCard)!;
    card.whenGone(() => prefab.decRef());
    return card;
  } catch (error) {
    Log.Error('玩家名片加载失败', error);
    return undefined;
  }
}

function onScreenBeside(anchor: Node, offset: Point, parent: Node): Point {
  const { x, y } = parent.toLocal(anchor.toWorld({ x: 0, y: 0 }));
  const world = parent.toWorld({ x: x + offset.x, y: y + offset.y });
  const margin = PlayerInfoCard.CardWidthHalf;
  return parent.toLocal({ x: clamp(world.x, margin, stage.visible.width - margin), y: world.y });
}

function addressOf({ adCode, areaId = 0 }: PlayerInfoCardParams): string {
  const names = adCode ? namesOf(adCode) : olderNamesOf(areaId);
  return names.map((name) => name || UNKNOWN).join('·') || UNKNOWN;
}

function namesOf(adCode: string): string[] {
  const areas = AddressDataManager.instance;
  const area = areas.getAreaDataOfAdCode(adCode);
  if (!area) return [];
  bringLetters();
  const { province, city, district, provinceCode, cityCode } = area;
  if (areas.judgeIsGAT(provinceCode)) return [province];
  if (areas.judgeIsSuperCity(provinceCode)) return [city, district];
  return areas.judgeIsSingleCity(provinceCode, cityCode) ? [province, city] : [province, city, district];
}

function olderNamesOf(areaId: number): string[] {
  const area = AddressDataManager.instance.getCityById(areaId);
  return area?.province && area.province !== UNKNOWN ? [area.province, area.city] : [];
}
