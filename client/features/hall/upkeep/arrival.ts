import { OnDialogCloseEvent, UpdateVersionEvent } from '#core/events/event-bus';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ReviewPrompt } from '#core/player/review';
import { ResConfig } from '#core/res-config';
import { Component, type Node, tween } from '#engine';
import { host } from '#host/hosts';
import { ActMaster } from '#live/act/act-master';
import { mustKnow } from '#net/must-know';
import { requestRedDot } from '#net/server-red-dots';
import { UserDataManager } from '#net/user-data-manager';
import { PopManagerNew } from '#ui/dialog';
import { Mahjong } from '../../mahjong/mahjong.api';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { Planet } from '../../planet/planet.api';
import { SpringFortune } from '../../spring-fortune/spring-fortune.api';
import { Zodiac } from '../../zodiac/zodiac.api';
import { requestBoard } from '../board/board';

const { gameLoading, nothingPop, gameLayer, failPop, setupPop, confirmTipPop } = ResConfig;
/** The way into a game, and dialogs that have to open at once. They are loaded ahead. */
const URGENT = [gameLoading, nothingPop, gameLayer, failPop, setupPop, confirmTipPop];

/** How much lower the planet is on the first screen. */
const RISE = 217;

const learnBoard = mustKnow(requestBoard);

const learnGuild = mustKnow(async () => {
  const isKnown = (await use(Planet)?.reqPlanetStatus()) !== false;
  // Where a link to a mahjong room leads depends on the guild. Players who have begun another game stay there.
  const isInvited = use(Mahjong)?.getShareRoomId() && ActMaster.instance.gameType === GAMETYPE.GAMEMAIN;
  if (isKnown && isInvited) void use(Mahjong)?.checkMahjongShare();
  return isKnown;
});

const learnOwnCard = mustKnow(async () => {
  const cards = use(PersonalInfo);
  if (!cards) return true;
  // The card's red dots depend on what the player has seen.
  const areDotsKnown = await requestRedDot();
  const card = await cards.reqSelfInfo(true);
  if (!card) return false;
  cards.serialNumber = card.serial_number;
  UpdateVersionEvent.emit(card.serial_number);
  return areDotsKnown;
});

/** What the hall does once, when the player arrives. */
export class Arrival extends Component {
  /** The ground of the first page, and the pen. */
  land!: Node[];

  protected override onStart(): void {
    for (const node of this.land) {
      const { y } = node;
      node.y = y - RISE;
      tween(node).to(0.7, { y }, { easing: 'cubicOut' }).start();
    }
    void learnGuild();
    use(SpringFortune)?.init();
    void learnBoard();
    void UserDataManager.instance.reqDailyStatus();
    void this.wait(learnOwnCard()).then(() => use(PersonalInfo)?.serialNumber === '' && tell('获取个人信息失败'));
    void use(Zodiac)?.checkShowWelcome();
    host().arrived?.();
    // The hall itself has to be complete first.
    this.scheduleOnce(preload, 1);
    OnDialogCloseEvent.on(this.askForReview, this);
    this.askForReview();
  }

  private askForReview(): void {
    if (!PopManagerNew.instance.hasAnyPop()) void ReviewPrompt.instance.tryRequestReview();
  }
}

function preload(): void {
  for (const res of URGENT) void PopManagerNew.instance.instantiationPreload(res);
}
