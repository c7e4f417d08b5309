/*
 * Runs the result dialog from the moment it gets the finish data. It sorts the players into the
 * rows, starts their animations, sets up the buttons, and then plays out the coins and prizes on
 * timers. The room's data manager is shared state: it gives the price and the present players, and
 * it carries out replay, exit and the handing out of prizes. Room syncs, chat and coin updates go
 * on changing the dialog while it is open.
 */
import { EMITKEY } from '#core/events/emit-key';
import { OnDialogCloseEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { type Dialogs, ResConfig } from '#core/res-config';
import { getUserData } from '#core/save/save';
import { events, type Label } from '#engine';
import type { MahjongFinishData, MahjongGameOver } from '#messages/mahjong';
import { ERaceCarMissionType } from '#messages/race-car';
import { SEATS } from '#rules/mahjong/tiles';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiDialog } from '#ui/dialog';
import { ItemDataUpdate } from '#ui/item/item-data-manager';
import type { Button } from '#ui/kit';
import { popIn } from '#ui/motion';
import { ClaimDefaultPlanetCoinEvent, Planet } from '../../planet/planet.api';
import { RaceCar } from '../../race-car/race-car.api';
import { MahjongRoomSyncEvent } from '../room/events';
import { MahjongDataMgr } from '../room/mahjong-data-mgr';
import { MahjongUtil } from '../room/mahjong-util';
import { isOwn, ownFinishOf } from '../room/room-record';
import type { CoinDisplay } from '../scene/coin-display';
import { sayPhrase } from '../table/chat/phrases';
import type { MahjongPlayingQuickChatComp } from '../table/chat/quick-chat';
import { MahjongPlayingChatEvent } from '../table/table-room';
import { DialogMahjongResultPlayerItem, partOf } from './player-item';

const room = MahjongDataMgr.instance;

/** The scroll that tells how a game ended, and offers another one. */
export class DialogMahjongResult extends UiDialog<Dialogs['mahjongResult']> {
  atlasMgr!: HeadAtlasDialogBase;
  /** The players' rows, from the top. */
  rows!: DialogMahjongResultPlayerItem[];
  exit!: Button;
  replay!: Button;
  costLabel!: Label;
  goldTip!: CoinDisplay;
  quickChatComp!: MahjongPlayingQuickChatComp;
  private result: MahjongGameOver | undefined;

  override init({ data, isNormalFinish = false }: Dialogs['mahjongResult']): void {
    // A second call would subscribe and schedule everything again, so only the first result
    // counts.
    if (this.result) return;
    this.result = data;
    // Each row takes a player by index, so a short list would leave a row without one. The dialog
    // closes before anything is subscribed.
    if (data.finishDatas.length < SEATS) {
      tell('结算信息有误');
      this.close();
      return;
    }
    this.showRows(data);
    this.showButtons(data);
    this.quickChatComp.showFinishQuickChat(data);
    MahjongPlayingChatEvent.on(this.onChat, this);
    // Prizes wait until the coin dialog is closed. If no coins were gained, awaitCoins hands them
    // out instead.
    OnDialogCloseEvent.on(({ path }) => path === ResConfig.collectCoinPop.path && room.handPrizes(), this);
    this.scheduleOnce(() => this.awaitCoins(isNormalFinish), 2);
    this.scheduleOnce(() => use(RaceCar)?.reqClaimRaceCarMissionReward(ERaceCarMissionType.ERaceCarMahjong), 2.5);
    // The player was away when the game was won. These coins are counted already, and only fly here.
    const hasWonAway = !isNormalFinish && partOf(data, getUserData().userID) === 'winner' && data.winCoin > 0;
    if (hasWonAway) this.scheduleOnce(() => this.goldTip.fly(data.winCoin), 3);
  }

  private showRows(result: MahjongGameOver): void {
    // Winners get 0 and the others their seat plus 1, so seat 0 can't tie with a winner. With
    // seats 0 to 3 and a win for seat 2, the rows show seats 2, 0, 1, 3 with orders 0, 1, 2, 4.
    // Several winners share 0 and slide in together. In a draw the seats keep their order.
    const orderOf = ({ userId, pos }: MahjongFinishData) => (partOf(result, userId) === 'winner' ? 0 : pos + 1);
    const players = [...result.finishDatas].sort((one, other) => orderOf(one) - orderOf(other));
    for (const [at, row] of this.rows.entries()) {
      row.setItemInfo(result, players[at]!, this.atlasMgr);
      row.playShowAni(orderOf(row.player), result);
    }
    const own = ownFinishOf(result);
    // After a quick start, or without an own entry, there are no marks for leavers and no kick
    // buttons.
    if (!own || own.isQuickStart) return;
    MahjongRoomSyncEvent.on(this.markLeavers, this);
    // The server may have told who is still in the room while the table showed the end.
    if (room.ownPlayer) this.markLeavers();
    if (own.userId !== result.homeOwnerId) return;
    // This comes after markLeavers, because showKickBtn reads the exit mark to decide whether the
    // button may show.
    for (const row of this.rows) if (!isOwn(row.player) && !row.player.isQuickStart) row.showKickBtn();
    // The event is static and shared by the rows, so one listener serves them all and the seat
    // tells whose button was tapped.
    DialogMahjongResultPlayerItem.KickEvent.on((pos) => {
      MahjongUtil.askToKick(players.find((player) => player.pos === pos)!, this.atlasMgr);
    }, this);
  }

  /**
   * Runs again on each room sync and compares by user id, so a mark also goes away if that player
   * is listed again.
   */
  private markLeavers(): void {
    for (const row of this.rows)
      row.setExitTag(!room.roomInfo.players.some(({ userId }) => userId === row.player.userId));
  }

  private showButtons(result: MahjongGameOver): void {
    const isQuickStart = ownFinishOf(result)?.isQuickStart;
    this.replay.label.text = isQuickStart ? '再来一局' : '继续游戏';
    this.costLabel.text = `-${room.price}`;
    this.replay.button.onClick(() => {
      // Only a quick start is checked for its cost here. If the check fails, the dialog stays open
      // and the player can still leave.
      if (isQuickStart && !MahjongUtil.checkCost()) return;
      room.rePlay(result);
      this.close();
    }, SECOND);
    // Exit doesn't close the dialog itself. That happens on the transition event below.
    this.exit.button.onClick(() => room.exitMahjong(), SECOND);
    events.on(EMITKEY.SHOWTRANSITLAYER_MIDDLE, this.close, this);
    // The parents pop up, after 2 and 2.2 seconds.
    for (const [at, { node }] of [this.replay, this.exit].entries())
      popIn(node.parent!, { delay: 2 + 0.2 * at, easing: 'elasticOut' });
  }

  /**
   * Waits for the next change of the planet coins and reacts to that one only. A gain above 0 is
   * passed on to be claimed.
   */
  private awaitCoins(asks: boolean): void {
    // The listener is in place before the request below goes out, so the answer can't slip past
    // it.
    const off = ItemDataUpdate.on((itemId, gain) => {
      if (itemId !== ItemId.PlanetCoin) return;
      off?.();
      if (gain > 0) ClaimDefaultPlanetCoinEvent.emit(gain);
      // The coins were counted before, so none fly here, and the prizes needn't wait for them.
      else room.handPrizes();
    }, this);
    if (asks) void use(Planet)?.reqGetPlanetCoinNum();
  }

  private onChat({ userId, chatId }: { userId: string; chatId: number }): void {
    // A sender without a row gets no bubble, and their phrase isn't looked up at all.
    const row = this.rows.find(({ player }) => player.userId === userId);
    const words = row && sayPhrase(chatId);
    if (words) row.showChat(words);
  }
}
