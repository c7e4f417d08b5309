import { Log } from '#core/log';
import { rndArray } from '#core/random';
import { Audio } from '#core/sound/audio';
import { type Animator, Component, type Particles, type Point, Timeline } from '#engine';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { seatAt } from '../room/seats';
import type { PlanetLobbyChat } from './planet-lobby-chat';
import type { PlanetLobbyMemberItem } from './planet-lobby-member-item';
import type { PlanetLobbyMiboMove } from './planet-lobby-mibo-move';
import type { PlanetLobbyState } from './planet-lobby-state';

const PHRASES = ['欢迎加入', '终于来了', '有新伙伴啦！', '好咪波友～', '家庭成员+1', '是美女吗？', '大佬！'];
/** How many members stand in the inner ring, and how many of them speak. */
const INNER = 6;
const SPEAKERS = 3;
/** Seconds of a walk to the ring or back. */
const WALK = 1.5;

/** Where a member stands around the newcomer. `index` is their number among the `count` members who greet. */
function ringPlace(index: number, count: number): Point {
  const [radius, inRing] = index < INNER ? [140, Math.min(count, INNER)] : [300, count - INNER];
  const turn = (2 * Math.PI * index) / inRing;
  return { x: radius * Math.cos(turn), y: radius * Math.sin(turn) };
}

/** A saucer sets the newcomer down in the garden, and all gather round to say hello. */
export class PlanetLobbyWelcome extends Component {
  state!: PlanetLobbyState;
  lobbyMiboMove!: PlanetLobbyMiboMove;
  lobbyChat!: PlanetLobbyChat;
  welcomeLightAni!: Animator;
  confetti!: Particles;

  playWelcomeAni(done: () => void): void {
    const { state, welcomeLightAni } = this;
    const own = state.ownMibo;
    if (!own) {
      Log.Error('找不到玩家spine');
      done();
      return;
    }
    const show = new Timeline(this);
    const end = (): void => {
      unwatch();
      show.stop();
      state.isPlayWelcomeAni = false;
      welcomeLightAni.node.active = false;
      done();
    };
    // A new snapshot replaces all mibos, which ends the welcome.
    const unwatch = own.whenGone(end);
    state.isPlayWelcomeAni = true;
    void this.perform(show, own).then(end);
  }

  private async perform(show: Timeline, own: PlanetLobbyMemberItem): Promise<void> {
    const { state, lobbyMiboMove, welcomeLightAni } = this;
    welcomeLightAni.node.active = true;
    welcomeLightAni.play('light_appear');
    own.node.active = false;
    own.standAt({ x: 0, y: 0 });
    await show.wait(1.5);

    own.node.active = true;
    state.deleteWaitingJump(state.selfUserId);
    own.miboSpine.play('Drop2');
    const others = rndArray([...state.memberMap.values()].filter((mibo) => mibo !== own));
    for (const [index, mibo] of others.entries()) {
      lobbyMiboMove.moveMiboTo(mibo, ringPlace(index, others.length), { runAniName: 'Run1', moveTime: WALK });
    }
    await show.wait(WALK);

    for (const { miboSpine } of state.memberMap.values()) miboSpine.play(state.miboIdleAni, 0);
    this.confetti.node.active = true;
    this.confetti.restart();
    Audio.playAudioMusic('audio/sound/Unlock_Tufflo.mp3');
    void this.greet(show, others.slice(0, INNER));
    await show.wait(4);

    for (const userId of state.memberMap.keys()) lobbyMiboMove.moveMiboToServerPos(userId, WALK);
    welcomeLightAni.play('light_vanish');
    await show.wait(WALK);

    state.reJumpAllMibo();
    this.catchUp();
  }

  private async greet(show: Timeline, near: readonly PlanetLobbyMemberItem[]): Promise<void> {
    // Members at the sides speak first, then those behind. The bubbles of those in front would hide the newcomer.
    const rank = ({ node: { y } }: PlanetLobbyMemberItem): number => (Math.abs(y) < 10 ? 0 : y > 0 ? 1 : 2);
    const speakers = rndArray(near)
      .sort((one, other) => rank(one) - rank(other))
      .slice(0, SPEAKERS);
    const phrases = rndArray(PHRASES);
    for (const [index, speaker] of speakers.entries()) {
      await show.wait(0.8 / (speakers.length + 1));
      this.lobbyChat.say(speaker.getUserId(), phrases[index]!);
    }
  }

  /** Members who changed seats during the walk back have gone to their old seat. Sends them on to the new one. */
  private catchUp(): void {
    for (const { userId, tableId, seatId } of PlanetDataMgr.instance.getPlanetInfo().members) {
      const [seat, node] = [seatAt(tableId, seatId), this.state.memberMap.get(userId)?.node];
      if (seat && node && Math.hypot(seat.x - node.x, seat.y - node.y) > 1)
        this.lobbyMiboMove.moveMiboToServerPos(userId);
    }
  }
}
