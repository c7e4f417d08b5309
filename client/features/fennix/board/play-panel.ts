import { Audio } from '#core/sound/audio';
import { DateManager } from '#core/time/date-manager';
import { Component, type Node, type ProgressBar, type RichText, tween } from '#engine';
import type { FennixGameInfo } from '#rules/fennix/fennix-data';
import type { Spine } from '#ui/mascot/spine';
import { bounce, fadeIn } from '#ui/motion';
import type { PlayedGame } from '../game-calls';
import type { FennixBoard } from './fennix-board';

const SECONDS = 120;
/** A game whose end is noticed more than this many seconds late was in the background, and doesn't count. */
const GRACE = 5;

/** One game, from the start signal to the firecrackers: the board, the score, and the fuse that is its clock. */
export class PlayPanel extends Component {
  board!: FennixBoard;
  countDownBox!: Node;
  startSp!: Spine;
  scoreTxt!: RichText;
  timePro!: ProgressBar;
  /** The firecrackers, the flame that creeps towards them, and their explosion. */
  clock!: Node;
  fireEff!: Node;
  boomEff!: Node;
  /** Called when the time is up. */
  onTimeUp: () => void = () => {};
  /** Called when the buns have fallen. `game` is null when the end was noticed too late. */
  onEnd: (game: PlayedGame | null) => void = () => {};

  private _info!: FennixGameInfo;
  private _endTime = 0;

  protected override onLoad(): void {
    this.board.events.on('score', this.showScore, this);
  }

  initBoard(info: FennixGameInfo, delay: number): void {
    this._info = info;
    this.board.initBoard(info.seeds, delay);
    this.showFuse(true);
    this.burnTo(1);
  }

  async showCountDown(): Promise<void> {
    await fadeIn(this.countDownBox, { seconds: 0.1 });
    Audio.playAudioMusic('audio/sound/fennix/match_start.mp3');
    this.startSp.node.active = true;
    this.startSp.play('8Start');
    await this.wait(1);
    this.startSp.node.active = false;
    this.countDownBox.active = false;
    this._endTime = DateManager.instance.serverSeconds + SECONDS;
    this.board.playing = true;
  }

  protected override onUpdate(): void {
    if (!this.board.playing) return;
    const remaining = this._endTime - DateManager.instance.serverSeconds;
    this.burnTo(Math.max(0.01, remaining / SECONDS));
    if (remaining < 0) void this.showEnd(remaining < -GRACE);
  }

  private async showEnd(isLate: boolean): Promise<void> {
    const { board, boomEff } = this;
    board.playing = false;
    this.onTimeUp();
    board.scatter();
    this.showFuse(false);
    Audio.playAudioMusic('audio/sound/fennix/boom.mp3');
    tween(boomEff.find('blast')!)
      .set({ scale: 0.3, opacity: 255 })
      .to(0.15, { scale: 1.5 }, { easing: 'backOut' })
      .to(0.35, { scale: 1.9, opacity: 0 })
      .start();
    await this.wait(2.1);
    this.onEnd(isLate ? null : { score: board.score, info: this._info, steps: board.steps });
  }

  /** Shows the burning fuse, or else the explosion. Its particles start anew whenever it is shown. */
  private showFuse(isBurning: boolean): void {
    for (const node of [this.timePro.node, this.clock, this.fireEff]) node.active = isBurning;
    this.boomEff.active = !isBurning;
  }

  private burnTo(part: number): void {
    const { x, width } = this.timePro.node;
    this.timePro.progress = part;
    this.fireEff.x = x + width * part;
  }

  private showScore(score: number): void {
    this.scoreTxt.text = `已吃<color=#ffea00> ${score} </c>`;
    if (score > 0) bounce(this.scoreTxt.node, { by: 1.15 });
  }
}
