/*
 * Draws one seat as either a player or a vacancy. The builder makes both sets of parts once, and
 * `initData` switches between them and fills in the player's details, so a card is reused as
 * people come and go. Which buttons and words appear depends on the player's record together with
 * the shared room data, so a card must be given its data again when either changes.
 */
import { use } from '#core/feature';
import { assets, Component, type Label, Node, type NodeFields, Sprite } from '#engine';
import { MahjongPlayer } from '#messages/mahjong';
import { SECOND } from '#schema/times';
import { avatar } from '#ui/avatar/avatar-views';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/dialog';
import { button, caption, closeButton, picture, tag, writeName } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import type { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { MahjongDataMgr } from '../room/mahjong-data-mgr';
import { hostShareWords, MahjongUtil } from '../room/mahjong-util';
import { isOwn } from '../room/room-record';

export const CARD = { width: 190, height: 270 } as const;
/**
 * The common ground height: cushion and mibo both stand on it, and the other parts near it are
 * placed relative to it.
 */
const FEET = -44;
const NAME_ROOM = 160;

/** One seat of a room before its game: who sits there and whether they are ready, or that it is free. */
export class MahjongSeatCard extends Component {
  heads!: HeadAtlasDialogBase;
  /** The parts that show a player, and those of a free seat. */
  figure!: Node;
  vacancy!: Node;
  mibo!: ScatteredSpineSetter;
  head!: Node;
  nameTag!: { node: Node; label: Label };
  stateTag!: { node: Node; label: Label };
  cardBtn!: UiButton;
  inviteBtn!: UiButton;
  kickBtn!: UiButton;
  info: MahjongPlayer | undefined;

  /**
   * May be called any number of times; without a player it shows the free seat and stops early.
   */
  initData(info?: MahjongPlayer): void {
    const room = MahjongDataMgr.instance;
    // Must be worked out before `info` is overwritten. Two free seats in a row count as unchanged,
    // since both ids are undefined.
    const isNew = info?.userId !== this.info?.userId;
    this.info = info;
    this.node.active = true;
    this.figure.active = !!info;
    this.vacancy.active = !info;
    // Inviting needs a free seat, a waiting room and words to share.
    this.inviteBtn.node.active = !info && room.checkWaiting() && !!hostShareWords();
    if (!info) return;

    const { roomUid, homeOwnerId } = room.roomInfo;
    // False while the record still says `Playing`; then the name, the state tag and the kick
    // button stay hidden.
    const isBack = info.state !== MahjongPlayer.EState.Playing;
    const isReady = info.state === MahjongPlayer.EState.Ready;
    // Guests of a room with an id get the pair about being ready; its owner, and everybody in a
    // room without an id, get the pair about matching. With owner 7 and a room id, a ready player
    // 9 reads '已准备', but a ready player 7 reads '匹配中'.
    const [ready, waiting] = roomUid && info.userId !== homeOwnerId ? ['已准备', '等待准备'] : ['匹配中', '等待开始'];
    // In a room with an id only the owner may kick; without one, any player may. Nobody gets the
    // button on their own card.
    this.kickBtn.node.active = room.checkWaiting() && !isOwn(info) && (!roomUid || room.checkIsOwner()) && isBack;
    writeName(this.nameTag.label, info.name, NAME_ROOM);
    this.stateTag.label.text = isReady ? ready : waiting;
    this.stateTag.node.get(Sprite)!.picture = assets.picture(isReady ? 'ui/tag-mint' : 'ui/tag-white');
    for (const { node } of [this.nameTag, this.stateTag]) node.active = isBack;
    // The mibo of a player who was here before goes on hopping.
    if (!isNew) return;
    this.heads.setAvatar(this.head, info.avatar);
    this.mibo.wear(info.skin, 'Jump1');
  }

  /**
   * The card and kick buttons may rely on `info`, because both sit inside `figure`, which is
   * inactive while the seat is free.
   */
  protected override onLoad(): void {
    this.cardBtn.onClick(() => use(PersonalInfo)?.showInfo({ uid: this.info!.userId }), SECOND);
    this.inviteBtn.onClick(() => void MahjongUtil.shareToPlat(), 2 * SECOND);
    this.kickBtn.onClick(() => MahjongUtil.askToKick(this.info!), 2 * SECOND);
  }
}

/** A cushion without a player. */
export function emptySeat(parent: Node, fields?: NodeFields): Node {
  const node = parent.addChild(new Node({ name: 'empty-seat', ...fields }));
  picture(node, 'mahjong/cushion', { y: FEET, scale: 1.4 });
  picture(node, 'mahjong-room/nobody', { y: FEET + 64 });
  return node;
}

/**
 * The cushion is drawn in both halves at the same place and scale, so it doesn't move when they
 * swap. The invite button hangs on the card itself, since it has to show while `figure` is hidden.
 */
export function seatCard(parent: Node, heads: HeadAtlasDialogBase, fields: NodeFields): MahjongSeatCard {
  const node = parent.addChild(new Node({ name: 'seat', ...CARD, ...fields }));
  const vacancy = emptySeat(node);
  const figure = node.addChild(new Node('player'));
  picture(figure, 'mahjong/cushion', { y: FEET, scale: 1.4 });
  return node.add(MahjongSeatCard, {
    heads,
    vacancy,
    figure,
    mibo: miboFigure(figure, { y: FEET, scale: 0.56 }),
    cardBtn: figure.addChild(new Node({ name: 'card', width: 150, height: 190, y: 30 })).add(UiButton),
    head: avatar(figure, 58, { x: -76, y: FEET + 8 }),
    nameTag: caption(figure, '', { name: 'name', y: -96 }),
    stateTag: tag(figure, '', 'white', { name: 'state', y: -140 }),
    inviteBtn: button(node, '邀请', { name: 'invite', size: 'small', paint: 'sun', y: -110 }).button,
    kickBtn: closeButton(figure, { name: 'kick', x: 80, y: 100, width: 60, height: 62 }),
  });
}
