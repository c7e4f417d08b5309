/*
 * Shows the end of a challenge in one of three looks, and gives control back to the map when the
 * dialog goes away. onLoad has to run before init, because it makes the mibos that init dresses.
 * init keeps its data for onDestroy, which either calls closeFunc at once or first opens the
 * follow-up dialog about helping.
 */
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { getItem, setItem } from '#core/save/items';
import { STORAGEKEY } from '#core/save/storage-key';
import type { Label, Node } from '#engine';
import type { UserActiveData } from '#messages/world';
import { AchieveTitleType } from '#schema/world';
import type { CommonPlayerAvatar } from '#ui/avatar/common-player-avatar';
import { openDialog, UiDialogCloseable } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { type ChallengeEndData, ChallengeEndType } from '../data/events';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import type { MiboMoveItemUi } from '../map/mibo/mibo-move-item-ui';
import type { MiboMoveMibo } from '../map/mibo/mibo-move-mibo';

const { Own, Helped, Helper } = ChallengeEndType;

/**
 * One look for each ChallengeEndType. A new type needs an entry here, as init reads its look
 * without a fallback.
 */
const looks = {
  [Own]: { title: '挑战成功', words: '现在可以帮助他人通关！', ok: '确定', paint: 'coral' },
  [Helped]: { title: '帮助成功', words: '该玩家已帮助你通关！', ok: '获取奖励', paint: 'coral' },
  [Helper]: { title: '帮助成功', words: '你已帮助该玩家获得奖励', ok: '确认', paint: 'white' },
} as const;

/** How far the two mibos stand from the middle. */
export const APART = 130;

/** The place of one mibo, with the player's face. */
export interface Stand {
  node: Node;
  wrapper: MiboMoveItemUi;
  head: CommonPlayerAvatar;
}

/** A postcard that shows who has won the gift, and for whom. Only the winner's title shows. */
export class WorldChallengeEndPop extends UiDialogCloseable<ChallengeEndData> {
  titleLabel!: Label;
  descLabel!: Label;
  okBtn!: Button;
  left!: Stand;
  right!: Stand;
  heart!: Node;

  /**
   * The left mibo comes first, then the right one. init picks them by index and relies on this
   * order.
   */
  private mibos: MiboMoveMibo[] = [];
  private data: ChallengeEndData | undefined;

  override init(data: ChallengeEndData): void {
    const { type, info, myInfo } = data;
    const { left, right } = this;
    const look = looks[type];
    this.data = data;
    this.titleLabel.text = look.title;
    this.descLabel.text = look.words;
    this.okBtn.label.text = look.ok;
    paintButton(this.okBtn, look.paint, 'large');
    const isPair = type !== Own;
    // Someone who won alone needs no second mibo, no heart and no face. The left stand then moves
    // from -130 to 0, the middle of the card.
    for (const node of [right.node, this.heart, left.head.node]) node.active = isPair;
    left.node.x = isPair ? -APART : 0;
    // The left mibo is `info`: the player after an own win, else the other player. It carries the
    // title unless the player was the helper, since then the winner is `myInfo` on the right.
    this.dress(this.mibos[0]!, info, type !== Helper);
    if (!isPair) return;
    this.dress(this.mibos[1]!, myInfo, type === Helper);
    // The right wrapper is mirrored by its negative scaleX. A second flip makes the text on its
    // flag readable again.
    this.mibos[1]!.worldFlag.setTextScale(-1);
    left.head.init(info?.icon ?? '');
    right.head.init(myInfo?.icon ?? '', 0, true);
    if (info?.fid) use(PersonalInfo)?.showInfo({ fid: info.fid });
  }

  protected override onLoad(): void {
    this.mibos = [this.left, this.right].map(({ wrapper }) => {
      wrapper.salonNode.scale = 0.7;
      return wrapper.init();
    });
  }

  /** The map waits for the end of this dialog, so it has to hear of it in every case. */
  protected override onDestroy(): void {
    // If init never ran there is no data and so no callback, and nothing is left to do.
    const { type, closeFunc: back } = this.data ?? {};
    if (!back) return;
    // The follow-up opens only after an own win, and only until onSeen has stored the key. In that
    // case `back` isn't called here but handed on, both in the dialog's data and as onLost.
    if (type !== Own || getItem(STORAGEKEY.OpenWorldHelpFollow)) back();
    else {
      const onSeen = () => setItem(STORAGEKEY.OpenWorldHelpFollow, '1');
      openDialog(ResConfig.worldHelpFollowPop, { back }, { onLost: back, onSeen });
    }
  }

  private dress({ mibo, worldFlag }: MiboMoveMibo, who: UserActiveData | null | undefined, hasFlag: boolean): void {
    // A player without a title, or with one that isn't in the tables, counts as no driver and gets
    // the jumping pose.
    const isDriver = MiboWorldDataManager.instance.getTitleCfg(who?.title)?.type === AchieveTitleType.Travel;
    // A skin of 0 falls back to 1 as well, which `??` wouldn't do.
    mibo.wear(who?.skin || 1, isDriver ? 'Jewelry/1Car2' : 'Jump1');
    worldFlag.setId(hasFlag ? who?.title : undefined, who?.uid);
    if (isDriver) worldFlag.playCardAnim();
  }
}
