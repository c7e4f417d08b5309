/*
 * Fills the list of ways to get cards and carries out the one that the player taps. The rows come
 * from today's game result, the statuses handed to init and the features that are open; then the
 * dialog is fitted to them. A tap is reported first and acted on second. Ways that lead to a game
 * or to the planet go through leave, which closes the card panels as well as this dialog.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ETodayWinState } from '#core/game/game-result';
import { GAMETYPE } from '#core/game/game-type';
import { todayIsWin } from '#core/player/player';
import { ResConfig } from '#core/res-config';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Layout, type ScrollView } from '#engine';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { GoToGameTypeEvent } from '#live/game-type-base';
import { EActivityType } from '#messages/activity';
import { openDialog, PopManagerNew, UiDialogCloseable } from '#ui/dialog';
import type { Rows } from '#ui/rows';
import { MainPlanetClickEvent, Planet } from '../../planet/planet.api';
import { CardDataMgr } from '../manager/card-data-mgr';
import { type CardGainData, popConfig } from '../pop-config';

const MOST_HEIGHT = 800;

/** One way to get cards. */
export interface CardWay {
  picture: string;
  title: string;
  count: string;
  /** The player has got today's cards there. */
  isGot?: boolean;
  go(): void;
}

/** Lists where cards come from, and leads there. */
export class DialogCardGain extends UiDialogCloseable<CardGainData> {
  scrollView!: ScrollView;
  ways!: Rows<CardWay>;

  override init({ gameStatus = {}, playGainCb, shareGainCb, planetGainCb }: CardGainData): void {
    // Wraps an action so that its report goes out before it runs. The daily way is written out by
    // hand instead, because playDaily sends its own report with the result of the day in it.
    const way = (picture: string, title: string, count: string, desc: string, then: () => void): CardWay => ({
      picture,
      title,
      count,
      go() {
        reportTACommon('card_choose_get_way', { desc });
        then();
      },
    });
    const game = (type: GAMETYPE) => () => this.leave(() => GoToGameTypeEvent.emit(type));
    // Runs the caller's callback, if there is one, and closes the dialog in either case.
    const closing = (call?: () => void) => () => {
      call?.();
      this.close();
    };
    const isWon = todayIsWin() === ETodayWinState.win;
    const ways = [
      { picture: 'daily', title: '挑战常规关卡', count: 'x5', isGot: isWon, go: () => this.playDaily(playGainCb) },
      {
        ...way('world', '大世界通关', 'x3', 'click_big_world', game(GAMETYPE.GAME_WORLD)),
        isGot: Boolean(gameStatus.worldGameStatus),
      },
      {
        ...way('zandor', 'Zandor通关', 'x1', 'click_zandor', game(GAMETYPE.GAME_Zandor)),
        isGot: Boolean(gameStatus.zandorStatus),
      },
      {
        ...way('stack-card', '上岸通关', 'x1', 'click_stack_card', game(GAMETYPE.GAME_StackCard)),
        isGot: Boolean(gameStatus.stackCardStatus),
      },
      ActivityDataMgr.instance.checkActivityOpen(EActivityType.SpaceshipActivity) &&
        way('wheel', '转盘奖励', '', 'click_roller', () => this.turnWheel()),
      CardDataMgr.cardCanShare && way('friends', '向好友求赠', 'x1', 'click_ask', closing(shareGainCb)),
      GameModelDataManager.instance.isOpen('cardPlanetShare') &&
        way('guild', '在星球中求赠', 'x1', 'click_planet', closing(planetGainCb)),
    ];
    // A way whose condition fails stands in the array as false. Only false is dropped here, so the
    // conditions must be real booleans: an undefined or a 0 would stay in the list as a row.
    this.ways.show(ways.filter((each) => each !== false));
    this.fitHeight();
  }

  private fitHeight(): void {
    const { node, content } = this.scrollView;
    // The height is read on the next line, so the layout has to run now for it to match the rows
    // just shown.
    content.get(Layout)!.run();
    // Content of 500 gives a list of 510 and a dialog of 610. Content of 900 is cut to a list of
    // 800 and a dialog of 900, and the rest is scrolled to.
    node.height = Math.min(content.height + 10, MOST_HEIGHT);
    this.popNode!.height = node.height + 100;
    this.scrollView.scrollTo({ y: 0 });
  }

  private playDaily(play?: () => void): void {
    // Asked anew on the tap, because the day's result may have changed since init made the rows.
    const isWon = todayIsWin() === ETodayWinState.win;
    reportTACommon('card_choose_get_way', { desc: 'click_start', action: Number(isWon) });
    if (isWon) tell('今日挑战关卡获得卡牌数量已达上限！');
    else {
      play?.();
      this.onTouchCloseBtn();
    }
  }

  private turnWheel(): void {
    const guilds = use(Planet);
    // This also covers a planet feature that isn't there, since guilds is then undefined.
    if (!guilds?.planetOpenStatus) tell('星球维护中');
    else if (guilds.inPlanet) openDialog(ResConfig.dialogPlanetSlot);
    else this.leave(() => MainPlanetClickEvent.emit());
  }

  /**
   * Runs the action first, then closes both album panels, and this dialog last.
   */
  private leave(go: () => void): void {
    go();
    for (const panel of [popConfig.mainPop, popConfig.seasonMainPop]) PopManagerNew.instance.close(panel);
    this.close();
  }
}
