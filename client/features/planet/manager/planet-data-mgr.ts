import { isPlatform, Platform } from '#core/environment/platform-utils';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { isUniversalMaskTrue, setUniversalMaskValue, UniversalMaskE, userSetting } from '#core/player/user-setting';
import { getItem } from '#core/save/items';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { ActivityDataMgr } from '#live/activity-data-mgr';
import { EActivityType } from '#messages/activity';
import { PlanetGameType } from '#messages/planet-game';
import { GetPlanetOpenStatusAck } from '#messages/planet-join';
import { ask } from '#net/ask';
import { mustKnow } from '#net/must-know';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { RedDotTreeRoot } from '#ui/red-dot/red-dot-tree';
import { type PlanetManager, PlanetOpenStatusEvent, PlanetTasks } from '../planet.api';
import { PATH, PlanetJoining } from './planet-joining';

/** Under this key older clients noted on the device that the player has seen the group's code. */
const QR_CODE_SEEN = 'wx-group-qrcode-red';

const dots = RedDotManager.instance;

/**
 * All that the client knows of the player's guild, and its connection. Each file of this folder adds one matter to the
 * one before: tables, snapshot, connection, roster, purse, games, furnishings, joining, and here what is open and new.
 */
export class PlanetDataMgr extends PlanetJoining implements PlanetManager {
  static readonly instance = new PlanetDataMgr();

  readonly reqOpenStatus = mustKnow(async () => {
    const answer = await ask(`GET ${PATH}/open_status`, null, GetPlanetOpenStatusAck);
    const { ack, failure } = answer;
    if (failure && failure.kind !== 'refused') return answer;
    this.openStatus = ack ?? this.openStatus ?? failure.ack;
    if (ack) this.setPlanetGameInfo(ack.planetGameList);
    else Log.Warn('获取星球开放状态失败', failure.code);
    // The red dot leads to the tip about guilds, which members never get.
    if (!userSetting.planet_tip && this.planetOpenStatus && !this.inPlanet) dots.setRedDotCount('game,planet', 1);
    PlanetOpenStatusEvent.emit();
    this.showNews();
    return answer;
  });

  setPlanetGameInfo(games: readonly PlanetGameType[]): void {
    this._planetGameList = new Set(games);
    this.setNewGameRed();
  }

  /** Games that aren't open get no red dot: they have no row that the player could tap to put it out. */
  setNewGameRed(): void {
    const isMahjongListed = ActivityDataMgr.instance.checkActivityOpen(EActivityType.MahjongActivity);
    const novelties = [
      ['planetMahjong', PlanetGameType.Mahjong, isMahjongListed && !userSetting.mahjong_first2],
      ['planetStackCard', PlanetGameType.StackCard, !isUniversalMaskTrue(UniversalMaskE.StackCardNew)],
    ] as const;
    for (const [name, game, isNew] of novelties) {
      const count = Number(this.inPlanet && this.getOpenGame(game) && isNew);
      dots.setRedDotCount(`game,planet,planetGameChoice,${name}`, count);
    }
  }

  /** The settings say what the player has seen. They may arrive after the rest. */
  followSettings(): void {
    if (userSetting.planet_tip && !this.inPlanet) dots.setRedDotCount('game,planet', 0);
    this.showNews();
  }

  /** Without a guild its red dots would lead nowhere. */
  override setPlanetInfoDefault(): void {
    if (this.inPlanet) dots.putOut(RedDotTreeRoot.game.planet);
    super.setPlanetInfoDefault();
  }

  /** Whether guilds can have a group in WeChat. */
  checkToShowQrCode(): boolean {
    return Boolean(GameModelDataManager.instance.getActivityServerInfo('wx_group_qr_code')) && isPlatform(Platform.wx);
  }

  refreshQrCodeRedDot(): void {
    const isOffered = this.inPlanet && this.planetOpenStatus && this.checkToShowQrCode();
    const isRead = () => isUniversalMaskTrue(UniversalMaskE.WxGroupQrCodeRead);
    const wasSeenHere = Boolean(getItem(QR_CODE_SEEN));
    if (isOffered && wasSeenHere && !isRead()) void setUniversalMaskValue(UniversalMaskE.WxGroupQrCodeRead, true);
    dots.setRedDotCount('game,planet,planetInfo,wxGroupRedDot', Number(isOffered && !wasSeenHere && !isRead()));
  }

  clearPlanetCardGainRedDot(): void {
    // Players who close the chat out of season haven't seen the offer.
    if (!this.isCardGainOffered || isUniversalMaskTrue(UniversalMaskE.CardPlanetChatShareGain)) return;
    void setUniversalMaskValue(UniversalMaskE.CardPlanetChatShareGain, true);
    dots.setRedDotCount('game,planet,chat,cardGain', 0);
  }

  protected override belongTo(planetId: string): void {
    // Members need no tip, so its red dot goes out. News in the guild have dots of their own.
    if (!this.inPlanet) dots.setRedDotCount('game,planet', 0);
    super.belongTo(planetId);
    this.showNews();
  }

  protected override registerNetMsg(): void {
    super.registerNetMsg();
    use(PlanetTasks)?.listenerMsg();
  }

  /** Sets the red dots that only members can follow. Call it when the player's guild or what is open becomes known. */
  showNews(): void {
    this.refreshQrCodeRedDot();
    this.setNoCheckedFurnitureRedDot();
    this.setNewGameRed();
    const isNew =
      this.inPlanet && this.isCardGainOffered && !isUniversalMaskTrue(UniversalMaskE.CardPlanetChatShareGain);
    dots.setRedDotCount('game,planet,chat,cardGain', Number(isNew));
  }

  get isCardGainOffered(): boolean {
    const isInSeason = ActivityDataMgr.instance.checkActivityOpen(EActivityType.CardActivity);
    return isInSeason && GameModelDataManager.instance.isOpen('cardPlanetShare');
  }
}
