/*
 * Drives the world's messages by hand, with two offsets to type and two buttons. On entry it takes
 * the handlers of the map off the connection and puts its own in their place, since there is no
 * scene to update. The position shown changes only when the server confirms a move. Gifts are
 * remembered by place, so that the player can claim the one under their feet.
 */
import { Log } from '#core/log';
import { StateName } from '#core/state-machine/state-machine';
import type { StateMachineStateBase } from '#core/state-machine/state-machine-state-base';
import type { EditBox, Label } from '#engine';
import {
  AllGiftNearByNtfInfo,
  AllUserNearByNtfInfo,
  Coord,
  GiftData,
  GiftStateChangeNtfInfo,
  UserActionData,
  type UserLoginNtfInfo,
  UserMoveAckInfo,
  UserMoveReqInfo,
  UserOccupyGiftReqInfo,
  UserStateNtfInfo,
} from '#messages/world';
import type { Net } from '#net/socket/net';
import type { NetMessage } from '#net/socket/requests';
import type { UiButton } from '#ui/dialog';
import { WorldState } from './world-state';

const { OwnerLess, Occupied } = GiftData.GiftState;
const { Move, Online, Outline } = UserActionData.Action;
/**
 * A state without a text here counts as removal in `noteGift`.
 */
const giftNews: Record<number, string> = { [OwnerLess]: '生成', [Occupied]: '被锁定' };
const userNews: Record<number, string> = { [Move]: '移动到', [Online]: '上线于', [Outline]: '离线于' };

/**
 * Serves both as text for the log and as key for the gifts. A missing coordinate or a missing part
 * reads as 0, so no coordinate at all gives "(0, 0)".
 */
const placeOf = (coord?: Coord | null): string => `(${coord?.x ?? 0}, ${coord?.y ?? 0})`;

/** A developer's panel. It talks to the server without the map, and logs the messages. Nothing in the game opens it. */
export class SmTestingState extends WorldState {
  readonly stateName = StateName.SMTestingState;
  playerCoordLabel!: Label;
  xCoordEditorBox!: EditBox;
  yCoordEditorBox!: EditBox;
  moveBtn!: UiButton;
  occupyBtn!: UiButton;

  private net!: Net;
  private coord = new Coord();
  private readonly gifts = new Map<string, GiftData>();

  override onEnter(previous: StateMachineStateBase | undefined, net: Net, login: UserLoginNtfInfo): void {
    super.onEnter(previous);
    this.net = net;
    // The connection must be stored before this, because `takeOver` works on the field.
    this.takeOver(
      UserMoveAckInfo,
      ({ code, curCoord }) => code === UserMoveAckInfo.AckCode.Success && this.show(curCoord),
    );
    this.takeOver(GiftStateChangeNtfInfo, ({ gifts }) => gifts && this.noteGift(gifts));
    this.takeOver(AllGiftNearByNtfInfo, ({ gifts }) => gifts.map((gift) => this.noteGift(gift)));
    this.takeOver(AllUserNearByNtfInfo, ({ showData }) => {
      for (const { nodeCoord, users } of showData)
        Log.Info(
          `坐标${placeOf(nodeCoord)}上的玩家`,
          users.map(({ uid }) => uid),
        );
    });
    this.takeOver(UserStateNtfInfo, ({ showData: news }) => {
      if (news) Log.Info(`玩家${news.user?.uid}${userNews[news.actionType]}${placeOf(news.curCoord)}`);
    });
    this.addClearAction(() => net.offMsgByCaller(this));
    // Only an empty box gets the 0; numbers typed earlier stay for the next entry.
    for (const box of [this.xCoordEditorBox, this.yCoordEditorBox]) box.text ||= '0';
    this.show(login.userData?.curCoord);
  }

  onPlayerMoveClicked(): void {
    // Text that isn't a number, such as a lone minus sign, counts as 0.
    const offset = ({ text }: EditBox) => Number.parseInt(text, 10) || 0;
    // The boxes hold steps and not a target: from (10, 5), the entries 2 and -1 ask for (12, 4).
    const [x, y] = [this.coord.x + offset(this.xCoordEditorBox), this.coord.y + offset(this.yCoordEditorBox)];
    void this.net.sendMsg(new UserMoveReqInfo({ targetCoord: new Coord({ x, y }) }));
  }

  onOccupyGiftClicked(): void {
    const gift = this.gifts.get(placeOf(this.coord));
    if (gift) void this.net.sendMsg(new UserOccupyGiftReqInfo({ giftUId: gift.giftUid }));
    else Log.Info('当前玩家所在坐标上没有礼物');
  }

  protected override onLoad(): void {
    this.moveBtn.onClick(() => this.onPlayerMoveClicked());
    this.occupyBtn.onClick(() => this.onOccupyGiftClicked());
  }

  private takeOver<T>(Kind: NetMessage<T>, hear: (message: T) => unknown): void {
    // Without this, the login state's handler for the same message would still run and reach for
    // the map's scene.
    this.net.offMsg(Kind);
    this.net.onMsg(this, hear, Kind);
  }

  private show(coord?: Coord | null): void {
    // Without a coordinate the last known position stays.
    this.coord = coord ?? this.coord;
    this.playerCoordLabel.text = `移动${placeOf(this.coord)}`;
  }

  private noteGift(gift: GiftData): void {
    const [place, news] = [placeOf(gift.curCoord), giftNews[gift.giftState]];
    if (news) this.gifts.set(place, gift);
    // Removing a gift is logged only if one was known at that place, because `delete` returns
    // false otherwise.
    if (news || this.gifts.delete(place)) Log.Info(`坐标${place}上的礼物${news ?? '被移除'}`, gift.giftUid);
  }
}
