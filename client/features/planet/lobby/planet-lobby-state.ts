import { Log } from '#core/log';
import { getUserData } from '#core/save/save';
import { Component } from '#engine';
import { type LobbyAni, PlanetLobbyQueue } from '../planet.api';
import type { PlanetLobbyMemberItem } from './planet-lobby-member-item';

/** What the parts of the lobby share: who is there, the common beat, and the queue that plays one effect at a time. */
export class PlanetLobbyState extends Component {
  /** A newcomer is being welcomed. Nobody changes seats meanwhile. */
  isPlayWelcomeAni = false;
  /** The player is changing the furniture, so mibos and bubbles are hidden. */
  isDressUping = false;
  readonly memberMap = new Map<string, PlanetLobbyMemberItem>();
  readonly selfUserId = getUserData().userID;
  readonly miboIdleAni = 'Jump4';

  private readonly waitingJumpUserIds = new Set<string>();
  private aniQueue: LobbyAni[] = [];
  private isPlaying = false;

  get ownMibo(): PlanetLobbyMemberItem | undefined {
    return this.memberMap.get(this.selfUserId);
  }

  pushAni(entry: LobbyAni): void {
    Log.Info('推入动画:', entry.key);
    this.aniQueue = [...this.aniQueue.filter(({ key }) => key !== entry.key), entry];
    this.playNext();
  }

  /** At the next beat this mibo begins to jump in time with the others. */
  pushWaitingJump(userId: string): void {
    this.waitingJumpUserIds.add(userId);
  }

  deleteWaitingJump(userId: string): void {
    this.waitingJumpUserIds.delete(userId);
  }

  reJumpAllMibo(): void {
    for (const userId of this.memberMap.keys()) this.pushWaitingJump(userId);
  }

  /** Called at each beat. */
  waitingJump(): void {
    for (const userId of this.waitingJumpUserIds) this.memberMap.get(userId)?.miboSpine.play(this.miboIdleAni, 0);
    this.waitingJumpUserIds.clear();
  }

  protected override onLoad(): void {
    PlanetLobbyQueue.manager = this;
  }

  protected override onDestroy(): void {
    if (PlanetLobbyQueue.manager === this) PlanetLobbyQueue.manager = undefined;
  }

  /** Plays the effects that came while a game filled the screen. */
  protected override onEnable(): void {
    this.playNext();
  }

  /** An effect that fails to start, or whose target is gone, makes way for the next one. */
  private playNext(): void {
    const entry = this.isPlaying || !this.isRunning ? undefined : this.aniQueue.shift();
    if (!entry) return;
    if (!entry.target.isValid) {
      this.playNext();
      return;
    }
    Log.Info('播放动画', entry.key);
    this.isPlaying = true;
    let isOver = false;
    const done = (): void => {
      if (isOver) return;
      isOver = true;
      unwatch();
      this.isPlaying = false;
      if (this.isValid) this.playNext();
    };
    const unwatch = entry.target.whenGone(done);
    try {
      entry.startCb(done);
    } catch (error) {
      Log.Error('播放动画失败', entry.key, error);
      done();
    }
  }
}
