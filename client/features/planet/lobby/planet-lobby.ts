/*
 * Turns guild events into what the lobby shows. A full snapshot makes build replace all mibos and
 * queue the opening; later member updates change single mibos, and a touched mibo leads to its
 * member's card. The map in the shared state links user ids to mibos: createMemeber and
 * removeMember are the two methods here that write to it, and the others look members up in it.
 * Opening effects go through the state's animation queue, so each step reports its end before it
 * counts as done.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { Log } from '#core/log';
import {
  isUniversalMaskTrue,
  setUniversalMaskValue,
  setUserSetting,
  UniversalMaskE,
  userSetting,
} from '#core/player/user-setting';
import { ResConfig } from '#core/res-config';
import { Audio } from '#core/sound/audio';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import { Component, type Node, tween } from '#engine';
import { type MemberInfo, UserPlanetMoveAck } from '#messages/planet';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { openDialog } from '#ui/dialog';
import { type Mibo, PLAIN_SKIN } from '#ui/mascot/mibo';
import { popIn } from '#ui/motion';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { EMemberChangeType, EPlanetCpsType, PlanetInfoInitEvent, PlanetMemberUpdateEvent } from '../planet.api';
import { seatAt } from '../room/seats';
import type { PlanetUi } from '../scene/planet-ui';
import type { PlanetLobbyChat } from './planet-lobby-chat';
import { PlanetLobbyMemberItem } from './planet-lobby-member-item';
import type { PlanetLobbyMiboMove } from './planet-lobby-mibo-move';
import type { PlanetLobbyState } from './planet-lobby-state';
import type { PlanetLobbyWelcome } from './planet-lobby-welcome';

const guild = PlanetDataMgr.instance;

const { Success, ErrPos, TableFull, TooFast } = UserPlanetMoveAck.AckCode;
/**
 * Gives the expected refusals their texts. A code that is neither Success nor a key here is logged
 * as an error by onMove.
 */
const refusals: Record<number, string> = { [ErrPos]: '位置错误', [TableFull]: '桌子已满', [TooFast]: '' };

/** The guild's lobby: it seats a mibo for every member, follows what they do, and opens each visit with its effects. */
export class PlanetLobby extends Component {
  /**
   * Must be assigned, like miboSpine and donationNode, before onLoad runs, because onLoad already
   * reads all three.
   */
  state!: PlanetLobbyState;
  lobbyUIMgr!: PlanetUi;
  lobbyWelcome!: PlanetLobbyWelcome;
  lobbyMiboMove!: PlanetLobbyMiboMove;
  lobbyChat!: PlanetLobbyChat;
  headAtlasMgr!: HeadAtlasDialogBase;
  /** An invisible mibo that keeps the beat to which all others jump. */
  miboSpine!: Mibo;
  /** Adds a mibo to the garden. */
  newMember!: () => PlanetLobbyMemberItem;
  /** Holds the statue. */
  donationNode!: Node;

  protected override onLoad(): void {
    const { state, miboSpine } = this;
    PlanetInfoInitEvent.on(this.build, this);
    PlanetMemberUpdateEvent.on(this.onMemberUpdate, this);
    PlanetLobbyMemberItem.TouchEvent.on(this.showCard, this);
    miboSpine.setSkin(PLAIN_SKIN);
    // The idle animation has to run although nobody sees it: its complete events call waitingJump,
    // with the state as its this.
    miboSpine.play(state.miboIdleAni, 0);
    miboSpine.spine.events.on('complete', state.waitingJump, state);
    this.donationNode.scale = 0;
  }

  protected override onEnable(): void {
    GameManager.instance.setGameType(GAMETYPE.GAME_Planet);
    Audio.playBGM('planet_bgm');
  }

  protected override onDisable(): void {
    Audio.playBGM('main-rank');
  }

  /**
   * Runs again for every new snapshot, for example after a reconnection. If the player's own entry
   * is missing it returns before anything is touched, so the mibos of the previous snapshot stay.
   */
  private build(): void {
    const own = guild.getPlanetOwnInfo();
    if (!own) {
      Log.Error('初始化后，公会找不到自己:', this.state.selfUserId);
      return;
    }
    // The keys are copied first because removeMember deletes from the map that this loop walks.
    for (const userId of [...this.state.memberMap.keys()]) this.removeMember(userId);
    for (const member of guild.getPlanetInfo().members) this.createMemeber(member);
    this.lobbyMiboMove.init();
    // A missing or zero lastLoginTime marks the player as a newcomer, who gets the welcome before
    // the statue.
    this.queueOpening(!own.lastLoginTime);
    this.lobbyChat.begin();
  }

  private queueOpening(isNewcomer: boolean): void {
    // Wraps a step for the queue: done is called when the promise of play resolves, so a step has
    // to resolve to end its turn.
    const queue = (key: string, play: () => PromiseLike<unknown>): void =>
      this.state.pushAni({ key, target: this, startCb: (done) => void play().then(done) });
    // Read once, when the queue is filled. A player who doesn't know the guide yet gets it now,
    // and the promotion can come on a later visit at the earliest.
    const knowsGuide = userSetting.planet_guide;
    if (isNewcomer) queue('welcome-ani', () => new Promise<void>((done) => this.lobbyWelcome.playWelcomeAni(done)));
    // After a rebuild the statue may already be standing, so it is hidden again until its turn to
    // drop.
    this.donationNode.scale = 0;
    queue('donate-node-show', () => this.dropStatue());
    queue('show-ui', () => {
      this.lobbyUIMgr.showUIs();
      // showUIs isn't awaited; this fixed time of 0.6 seconds holds back the guide or promotion
      // instead.
      return this.wait(0.6);
    });
    if (!knowsGuide) queue('show-guide', showGuide);
    else if (isPromotionDue()) queue('promotion', promote);
  }

  private dropStatue(): PromiseLike<unknown> {
    // Starts 50 above its resting place and lands after 0.3 seconds, then bounces up to 5 and
    // back, 0.5 seconds in all.
    this.donationNode.set({ y: 50, scale: 1 });
    return tween(this.donationNode).to(0.3, { y: 0 }).to(0.1, { y: 5 }).to(0.1, { y: 0 }).start();
  }

  private createMemeber({ userId, tableId, seatId }: MemberInfo, popsIn = false): void {
    // A member who already has a mibo gets a fresh one, so an id can't leave a second mibo behind.
    this.removeMember(userId);
    const mibo = this.newMember();
    mibo.init(userId, this.headAtlasMgr);
    // Registered before the seat is checked, so that a mibo without a valid seat can still be
    // found and removed later.
    this.state.memberMap.set(userId, mibo);
    const seat = seatAt(tableId, seatId);
    if (!seat) {
      tell(`玩家座位id有问题${tableId},${seatId}`);
      return;
    }
    mibo.standAt(seat);
    const dressed = mibo.setMemberSkin();
    // While the furniture is changed all mibos are hidden. The editor shows them when it closes.
    mibo.node.active = !this.state.isDressUping;
    // The pop-in is left out for members of a snapshot, and while mibos are hidden. Returning
    // before the scale becomes 0 leaves the mibo at full size for when it is shown.
    if (!popsIn || this.state.isDressUping) return;
    mibo.node.scale = 0;
    // Waits for the skin first, so the mibo doesn't grow into view undressed.
    void mibo.wait(dressed).then(() => void popIn(mibo.node, { seconds: 0.5, easing: 'elasticOut' }));
  }

  /**
   * Accepts an id without a mibo: the chat bubble is still hidden, and there is just no node to
   * destroy.
   */
  private removeMember(userId: string): void {
    const mibo = this.state.memberMap.get(userId);
    this.state.memberMap.delete(userId);
    this.lobbyChat.hideChatBubble(userId);
    mibo?.node.destroy();
  }

  private onMemberUpdate(code: number, userId: string, change: EMemberChangeType): void {
    const member = guild.getPlanetMember(userId);
    if (change === EMemberChangeType.Position) this.onMove(code, userId);
    // A join whose member can't be found in the guild's data adds no mibo.
    if (change === EMemberChangeType.Join && member) this.createMemeber(member, true);
    if (change === EMemberChangeType.Leave) this.removeMember(userId);
    if (change === EMemberChangeType.Info) void this.state.memberMap.get(userId)?.setMemberSkin(true);
    // Only a change of the player's own job goes on to the tip and the managers' dots.
    if (change !== EMemberChangeType.Job || userId !== this.state.selfUserId) return;
    this.lobbyUIMgr.showJobChangeTip();
    this.lobbyUIMgr.judgeManagersDots();
  }

  private onMove(code: number, userId: string): void {
    if (this.state.isPlayWelcomeAni) return;
    if (refusals[code]) tell(refusals[code]);
    if (code !== Success && !(code in refusals)) Log.Error('错误类型不包含', code);
    // On success the member who moved is brought to the server's position. With any other code it
    // is the player's own mibo, whatever id came along.
    this.lobbyMiboMove.moveMiboToServerPos(code === Success ? userId : this.state.selfUserId);
  }

  private showCard(userId: string): void {
    const fid = guild.getPlanetMember(userId)?.fid;
    // The card needs a fid and a mibo in the lobby, so a touch that arrives after the member left
    // opens nothing.
    if (fid && this.state.memberMap.has(userId)) use(PersonalInfo)?.showInfo({ fid });
  }
}

/** After a lost connection the lobby queues the guide again. By its turn the player may have seen it. */
async function showGuide(): Promise<void> {
  const onSeen = () => setUserSetting('planet_guide', 1);
  if (!userSetting.planet_guide) await openDialog(ResConfig.planetGuidePop, {}, { inTurn: true, onSeen }).closed;
}

/** Players in WeChat hear once of the block-moving game's own app. */
const isPromotionDue = (): boolean =>
  isPlatform(Platform.wx) &&
  GameModelDataManager.instance.isOpen('wxToZandor') &&
  !isUniversalMaskTrue(UniversalMaskE.WxToZandorFromPlanet);

function promote(): Promise<void> {
  // Marked when the dialog is opened, not when it is closed, so an early end of the visit doesn't
  // bring it back.
  void setUniversalMaskValue(UniversalMaskE.WxToZandorFromPlanet, true);
  return openDialog(ResConfig.zandorCpsPop, { type: EPlanetCpsType.zandor }, { inTurn: true }).closed;
}
