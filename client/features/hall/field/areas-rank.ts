/*
 * Runs the ranking in the hall: it loads the page of one area, draws the flocks that are on the
 * screen, and turns drags, taps and news from the server into moves between pages.
 * `areaLevelChange` clears the old page, moves `where`, locks page turning and schedules
 * `reqAreaRankData`, whose answer ends in `onAreaRankDataArrive`. That unlocks the pager, puts the
 * player among the others and draws. `where` holds the area and its entries, which may be read
 * only while `hasArrived` is true. Every way off a page has to pass through `leavePage`, so that
 * late answers are dropped.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { Latest } from '#core/calls';
import { EMITKEY } from '#core/events/emit-key';
import { OnDayPassedEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import {
  AddressDataManager,
  AreasKnownEvent,
  bringLetters,
  ChangeSelfAreaAdCodeEvent,
  UndefinedAreaId,
} from '#core/player/address-data-manager';
import { player } from '#core/player/player';
import { getUserSetupData } from '#core/save/save';
import { Audio } from '#core/sound/audio';
import { Component, events, type Node, type Point, sounds } from '#engine';
import { ActivityInfoUpdateEvent } from '#live/activity-data-mgr';
import { AreaLevel, AreaRankings } from '#net/area-rankings';
import { getUserRankInfo } from '#net/results';
import { SECOND } from '#schema/times';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { ChangeMainUIStateEvent } from '../hall.api';
import type { AreaLevelBtn } from './area-level-btn';
import type { Banners } from './banner/banners';
import type { Flocks } from './flock/flocks';
import { joinSelfInFlock } from './flock/join-self';
import { PageGeometry, topEntryHeight } from './geometry';
import { TurnDirection } from './gestures';
import type { LoadingTip } from './loading-tip';
import type { Meadow } from './meadow';
import type { Pager } from './pager';
import type { PenEntry } from './pen-entry';
import type { SelfOrTopBtn } from './self-or-top-btn';
import { Whereabouts } from './whereabouts';

const { provincesRank, citysRank, districtsRank } = AreaLevel;
const moveToTopDuration = 0.5;

/** The day's ranking as a meadow of flocks. Pages show the provinces, a province's cities, and a city's districts. */
export class AreasRank extends Component {
  /**
   * These parts are set from outside and must be there before `onLoad`, which hooks itself up to
   * them.
   */
  pager!: Pager;
  flocks!: Flocks;
  banners!: Banners;
  meadow!: Meadow;
  pen!: PenEntry;
  uiLayer!: Node;
  areaLevelBtn!: AreaLevelBtn;
  selfOrTopBtn!: SelfOrTopBtn;
  tip!: LoadingTip;

  readonly where = new Whereabouts();
  /** Drops answers for pages that the player has left meanwhile. */
  private readonly requests = new Latest();
  /** Whether the page's ranking is here, so that its flocks can be drawn. */
  private hasArrived = false;

  /**
   * The handlers hooked up here stay while the view is disabled, so an event can arrive while the
   * player is elsewhere.
   */
  protected override onLoad(): void {
    const { events: gestures } = this.pager;
    gestures.on('touch-start-event', this.onPress, this);
    gestures.on('touch-end-event', () => this.flocks.press(), this);
    gestures.on('click-event', this.onTouchView, this);
    gestures.on('vertical-move-event', this.updateFlocks, this);
    gestures.on('turn-page-event-start', this.hideControls, this);
    gestures.on('turn-page-event-finish', this.onAreaLevelChangeOfSlide, this);
    gestures.on('turn-page-event-back', this.onAreaLevelNotChange, this);
    this.areaLevelBtn.view.button.onClick(() => this.onTouchAreaLevelBtn(), SECOND);
    this.selfOrTopBtn.view.button.onClick(() => this.onTouchSelfOrTopBtn(), SECOND);
    this.tip.retry.onClick(() => this.reload(), SECOND);
    this.node.on('resize', this.resized, this);
    // The event only tells of later changes, so the first layout is made by hand. No ranking is
    // here yet, so nothing is drawn.
    this.resized();
    ChangeSelfAreaAdCodeEvent.on(this.startOver, this);
    OnDayPassedEvent.on(this.startOver, this);
    events.on(EMITKEY.LOCATIONSTATUSCHANGE, this.startOver, this);
    // A frame later, because `MainUiLayer` has to store the result first.
    events.on(EMITKEY.RANKUSERINFOSUCCESS, () => this.scheduleOnce(this.followSelf, 0), this);
    // Each of these events shows that the connection is back.
    events.on(EMITKEY.RANKUSERINFOSUCCESS, this.tryAgain, this);
    ActivityInfoUpdateEvent.on(this.tryAgain, this);
    AreasKnownEvent.on(this.tryAgain, this);
    void this.pen.initAnniversaryEntry(() => this.forceUpdateFlocks());
  }

  protected override onEnable(): void {
    sounds.musicVolume = 1;
    GameManager.instance.setGameType(GAMETYPE.GAMEMAIN);
    Audio.playBGM('main-rank');
    ChangeMainUIStateEvent.on(this.showUiLayer, this);
    this.setLook(true);
    // Loads the page on which `where` stands. After `onDisable` that is the provinces' page.
    this.reload();
  }

  protected override onDisable(): void {
    ChangeMainUIStateEvent.off(this.showUiLayer, this);
    // Drops what is scheduled, such as the request for a page or the player's own card. Requests
    // that are already under way are voided by `leavePage`.
    this.unscheduleAll();
    this.leavePage();
    this.where.go(provincesRank, UndefinedAreaId);
    // Has to come before `hideControls`, because `AreaLevelBtn.hide` counts a visible hand as
    // seen. This way a player who goes off to a game finds the hand again.
    this.areaLevelBtn.forgetGuide();
    this.hideControls();
  }

  /**
   * Made anew for each use, because the height, the page and the pen can all change. The pen takes
   * up room on the provinces' page only.
   */
  private get geometry(): PageGeometry {
    const hasPen = this.where.level === provincesRank && this.pen.isOpen;
    return new PageGeometry(this.node.height, hasPen ? topEntryHeight : 0);
  }

  // ---------------------------------------------------------------- loading a page

  private reload(): void {
    this.areaLevelChange(this.where.level, this.where.areaId);
  }

  /**
   * Does nothing unless the page has failed, so these events may come at any time without
   * disturbing a page that is here or still loading.
   */
  private readonly tryAgain = (): void => {
    if (this.tip.hasFailed) this.reload();
  };

  /** Called when the player's home has changed, or a new day has begun. */
  private readonly startOver = (): void => {
    // An empty list makes `reqAreaRankData` ask for the home again. If the view isn't running,
    // that is enough, because `onEnable` loads the page later.
    this.where.selfAreaIdArray = [];
    if (!this.isRunning) return;
    // Keeps the hand from being counted as seen if the controls are hidden during the turn.
    this.areaLevelBtn.forgetGuide();
    this.leavePage();
    this.turnTo(provincesRank, UndefinedAreaId);
  };

  private turnTo(level: AreaLevel, areaId: string): void {
    // `areaLevelChange` only comes when the turn is over. Without this an answer for the old page
    // could still arrive during the turn.
    this.requests.ask();
    this.pager.turnToPage(level, () => this.areaLevelChange(level, areaId));
  }

  /**
   * Stops the old page at both stages: `unschedule` catches a request that hasn't been sent, and
   * the new question to `requests` voids one that has. From here on `updateFlocks` draws nothing
   * until the next ranking arrives.
   */
  private leavePage(): void {
    this.requests.ask();
    this.hasArrived = false;
    this.unschedule(this.reqAreaRankData);
    this.flocks.hideAll();
  }

  private areaLevelChange(level: AreaLevel, areaId: string): void {
    const { pager } = this;
    this.leavePage();
    this.where.go(level, areaId);
    this.tip.showLoadingTip('loading');
    this.pen.node.active = level === provincesRank;
    // Unlocked in `onAreaRankDataArrive`, whether the ranking came or not.
    pager.isTurnPageLocked = true;
    // Only a turn to the left takes up the height at which the page was left. A page left at 2949
    // comes back at 2949, while a deeper page starts at 0.
    const y = pager.direction === TurnDirection.left ? (pager.currentTurnPageY[level] ?? 0) : 0;
    const seconds = Math.abs(y - pager.content.y) < 0.1 ? 0 : moveToTopDuration;
    pager.verticalMoveToPos(y, seconds);
    // Waits until the page has moved: 0.05 seconds if it is in its place already, 0.55 if it has
    // to scroll.
    this.scheduleOnce(this.reqAreaRankData, seconds + 0.05);
  }

  private readonly reqAreaRankData = async (): Promise<void> => {
    // Taken before the first wait. Any later question to `requests` makes this one unwanted, and
    // `arrive` then does nothing.
    const isWanted = this.requests.ask();
    const arrive = (isThere: boolean): void => void (isWanted() && this.isValid && this.onAreaRankDataArrive(isThere));
    // The player's home is asked for only once, until `startOver` empties the list.
    const hasHome = this.where.selfAreaIdArray.length > 0 || (await this.reqSelfAreaId());
    // Without a home the page counts as failed, which shows the message and unlocks the pager.
    if (!hasHome) return arrive(false);
    // The wait may have been long. If the player has left, `where` already stands on another page,
    // and the ranking asked for below would be that one's.
    if (!isWanted()) return;
    const { level, areaId } = this.where;
    if (this.where.level !== provincesRank) bringLetters();
    AreaRankings.instance.reqAreaRankData(
      level,
      areaId,
      () => arrive(true),
      () => arrive(false),
    );
  };

  /**
   * Finds out where the player lives and enters it in `where`. The row and the table of areas are
   * asked for side by side, and `settle` comes after both. The result is false if there is no row
   * or its area can't be settled, and the player is told which of the two it was, unless the view
   * has stopped meanwhile.
   */
  private async reqSelfAreaId(): Promise<boolean> {
    const [row] = await this.wait(Promise.all([getUserRankInfo(), AddressDataManager.instance.loadCfg()]));
    // Not the answer's own area, because the player may have chosen another one meanwhile.
    const isKnown = row !== undefined && this.where.settle(player.rankUserInfo?.ad_code ?? '');
    if (!isKnown && this.isRunning) tell(row ? '获取排行榜信息失败[1]' : '获取个人排行榜信息失败[2]');
    return isKnown;
  }

  /**
   * Ends the loading of a page, in success and in failure. The order matters: `hasArrived` is set
   * before `drawPage` reads it, and the player joins before the flocks are drawn. In the last line
   * `where.level - pager.direction` is the page from which the player came. From page 1 to 2 that
   * is 1, so the look changes at once; from 0 to 1 it is 0, so it fades.
   */
  private onAreaRankDataArrive(isThere: boolean): void {
    const { pager, where } = this;
    pager.isTurnPageLocked = false;
    pager.curLevelAmountOfAreas = where.reachablePages;
    this.hasArrived = isThere;
    this.tip.showLoadingTip(isThere ? 'success' : 'fail');
    if (isThere) this.joinSelf();
    else Log.Warn('当前等级地域信息不存在');
    this.drawPage();
    this.areaLevelBtn.updateAreaLevelBtnState(where);
    // The light fades only between the first two pages. All others have the same light.
    this.setLook(where.level - pager.direction !== provincesRank && where.level !== provincesRank);
  }

  private drawPage(): void {
    const { pager } = this;
    pager.maxHeight = this.geometry.getMaxVerticalHeight(this.hasArrived ? this.where.entries!.length : 0);
    // The page may be shorter than before, so a height beyond its new end is pulled back.
    pager.content.y = Math.min(pager.content.y, pager.maxHeight);
    // Hides rows that are already drawn too, because their entries or their places may have
    // changed.
    this.flocks.hideAll();
    this.updateFlocks();
    if (this.hasArrived) this.banners.updateAreaTopNodeInfo(this.where);
  }

  private readonly updateFlocks = (): void => {
    if (!this.hasArrived) return;
    const { geometry, where, flocks } = this;
    // The middle of the page, with the pages side by side. At a width of 750 the flocks of page 1
    // stand at 1125.
    const x = (where.level + 0.5) * this.node.width;
    const rows = geometry.flocksOnScreen(this.pager.content.y);
    flocks.updateFlocks(rows, where.entries!, (row) => ({ x, y: geometry.flockY(row) }));
    // `hideControls` hid this button when the turn began, and scrolling must not bring it back
    // before the turn ends.
    if (!this.pager.isTurningPage) this.selfOrTopBtn.updateSelfOrTopBtnState(where, rows);
  };

  /** Called when the server has told whether there is a pen. */
  private forceUpdateFlocks(): void {
    // Only a missing pen calls for a new drawing, since the flocks then move up into its room.
    // Other pages never have that room.
    if (this.pen.isOpen || this.where.level !== provincesRank || !this.isRunning) return;
    this.drawPage();
    this.setLook(true);
  }

  private readonly resized = (): void => {
    const { pager, node } = this;
    this.banners.spread(node.width);
    this.pen.node.x = node.width / 2;
    // A page is as wide as the view, so the shift depends on the width: page 1 at a width of 750
    // needs -750.
    pager.content.x = -pager.currentPageIndex * node.width;
    if (this.hasArrived) this.drawPage();
  };

  private setLook(isInstant: boolean): void {
    const look = this.where.level === provincesRank ? 'black' : 'white';
    this.banners.playAni(look, isInstant);
    // The pen has a look of its own for the meadow, while the banners stay with black or white.
    this.meadow.setLook(look === 'black' && this.pen.isOpen ? 'pen' : look, isInstant);
  }

  // ---------------------------------------------------------------- the player among the others

  /** Called when the server has told the player's result and home. At midnight the home can change. */
  private readonly followSelf = (): void => {
    if (!this.hasArrived) return;
    // In `selfAreaIdArray` the home's own code stands at the level of the districts. If the answer
    // names another one, the whole view starts over; otherwise the page is drawn again only if the
    // result changed something.
    if (player.rankUserInfo?.ad_code !== this.where.selfAreaIdArray[districtsRank]) this.startOver();
    else if (this.joinSelf()) this.drawPage();
  };

  /**
   * Puts the player's result into the entries of this page and returns whether anything changed,
   * so that the caller can draw. The own card is offered only when the player has newly joined,
   * not when a later result changes their place.
   */
  private joinSelf(): boolean {
    const change = joinSelfInFlock(this.where);
    const isHomeless = this.where.getSelfAreaIdOf(this.where.level) === UndefinedAreaId;
    if (change === 'joined' && isHomeless) this.scheduleOnce(this.showOwnCard, 1);
    return change !== undefined;
  }

  /** On their own card, players without a home can choose one. */
  private readonly showOwnCard = async (): Promise<void> => {
    const cards = use(PersonalInfo);
    // The answer can take a while. It is checked again whether the player still has no home and
    // the view still runs, so that the card doesn't open over something else.
    const card = cards && (await this.wait(cards.reqSelfInfo()));
    if (card?.ad_code === UndefinedAreaId && this.isRunning) cards?.showInfo({ fid: card.fid });
  };

  // ---------------------------------------------------------------- fingers

  private readonly onPress = (point: Point): void => {
    // Only a board reacts to the finger's first touch. A figure waits for the finished tap in
    // `onTouchView`.
    const hit = this.geometry.hit(point);
    if (hit?.slot === 'board') this.flocks.press(hit.flock);
  };

  private readonly onTouchView = (point: Point): void => {
    const hit = this.geometry.hit(point);
    // Falsy if the point hits nothing, if the ranking isn't here, or if no flock has that number.
    // The tap is ignored then.
    const entry = hit && this.hasArrived && this.where.entries![hit.flock];
    if (!entry) return;
    // `slot` is either the word for the board or an index into `list`. An empty place has no
    // `fid`, and `showCard` does nothing for it.
    if (hit.slot !== 'board') showCard(entry.list[hit.slot]?.fid);
    else if (this.where.hasSubLevel(entry.adCode)) this.openArea(entry.adCode);
    else tell('该地区无下级排行榜！');
  };

  private openArea(adCode: string): void {
    const level = this.where.level + 1;
    // Has to come before the turn, while `where` still stands on the page that holds the tapped
    // area.
    this.banners.setSubLevelTopInfo(this.where, adCode);
    reportTACommon('calling_card', { action: level });
    this.turnTo(level, adCode);
  }

  private readonly onAreaLevelChangeOfSlide = (direction: TurnDirection): void => {
    const { where } = this;
    const level = where.level + direction;
    // To the left lies the area through which the player came. To the right a drag leads only
    // where the button would lead, into the player's own area.
    if (direction === TurnDirection.left) this.areaLevelChange(level, where.currentAreaIdArray[level]!);
    else if (where.way?.state === 'next') this.areaLevelChange(level, where.way.areaId);
    else {
      // There is no page for this drag, so the pager turns back to the old one. The controls were
      // hidden when the drag began, and nothing is loaded that would show them again, so that is
      // done here.
      this.pager.turnToPage(where.level, () => {
        this.updateFlocks();
        this.areaLevelBtn.updateAreaLevelBtnState(where);
        this.onAreaLevelNotChange();
      });
    }
  };

  private readonly onAreaLevelNotChange = (): void => {
    const { level, areaId } = this.where;
    if (level === citysRank && !AddressDataManager.instance.judgeIsSuperCity(areaId))
      this.flocks.shakeCurrentFlockCardInScreen();
  };

  // ---------------------------------------------------------------- controls

  private onTouchAreaLevelBtn(): void {
    const { way } = this.areaLevelBtn;
    // The button takes 0.1 seconds to shrink, but its way is gone as soon as it is hidden, so a
    // tap in between finds none.
    if (!way) {
      Log.Warn('逻辑上不应该到这里');
      return;
    }
    if (way.level === provincesRank && this.where.level === districtsRank) reportTACommon('local_rank', { action: 3 });
    this.turnTo(way.level, way.areaId);
  }

  private onTouchSelfOrTopBtn(): void {
    const { pager, selfOrTopBtn } = this;
    // Read before `show(undefined)` below, which changes the state of the button.
    const isToSelf = selfOrTopBtn.state === 'self';
    if (isToSelf && getUserSetupData().locateStatus < 0) {
      tell('您未开启定位～');
      return;
    }
    const y = isToSelf ? this.geometry.centring(this.where.getSelfFlockIndex()) : 0;
    selfOrTopBtn.show(undefined);
    // The last flocks can't be centred, because the page ends before that. If the middle were at
    // 5000 and the page ended at 4600, it would stop at 4600.
    pager.verticalMoveToPos(Math.min(y, pager.maxHeight), moveToTopDuration);
  }

  /**
   * Called when a turn begins and when the view is disabled. A hand that is visible at this moment
   * counts as seen, so `forgetGuide` has to come first where it shouldn't.
   */
  private readonly hideControls = (): void => {
    this.selfOrTopBtn.show(undefined);
    this.areaLevelBtn.hide();
  };

  private showUiLayer(isShown: boolean): void {
    this.uiLayer.active = isShown;
  }
}

function showCard(fid?: string): void {
  if (!fid) return;
  // The feature may not be there. The player is told so, instead of the tap doing nothing.
  const cards = use(PersonalInfo);
  if (cards) cards.showInfo({ fid });
  else tell('暂时无法查看名片');
}
