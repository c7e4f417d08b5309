import { type GuideTurn, MahjongPlayingStageGuideConfig } from './guide-config';
import { type Host, type LocalGame, MahjongPlayingStageTurnE } from './local-game';

const { DRAW_AND_DISCARD, PENG_HU } = MahjongPlayingStageTurnE;
/** Seconds that the others take for a move, and for the first one, which follows the deal. */
const PACE = 2;
const FIRST_PACE = 7;

/** The game that teaches. Its script makes every move, and waits for the player's taps before the player's own. */
export class GuideGame implements LocalGame {
  curGuideIndex = 0;

  constructor(private readonly host: Host) {}

  doDrawAndDiscardTurn(): void {
    const { host } = this;
    const { draw, discard, peng } = this.turn;
    if (draw) {
      host.table.draw(draw.pos);
      host.sync('Draw', draw.pos);
    }
    if (!discard) return;
    const pace = this.curGuideIndex === 0 ? FIRST_PACE : PACE;
    const throwTile = () => {
      host.table.discard(discard.pos, discard.id);
      host.sync('Discard', discard.pos);
      if (peng?.pos !== host.selfPos) host.setCurTurn(PENG_HU);
    };
    host.scheduleOnce(throwTile, discard.pos === host.selfPos ? 0 : pace);
  }

  doPengHuTurn(): void {
    const { host } = this;
    const { peng } = this.turn;
    host.scheduleOnce(() => {
      this.curGuideIndex++;
      if (peng) {
        host.table.peng(peng.pos, host.curPos);
        host.sync('Peng', peng.pos);
      }
      if (peng?.pos !== host.selfPos) host.setCurTurn(DRAW_AND_DISCARD);
    }, PACE);
  }

  /** Throws the script's tile, no matter which one the player has tapped. */
  discardBlock(pos: number): void {
    if (pos === this.turn.discard?.pos) this.host.setCurTurn(DRAW_AND_DISCARD);
  }

  pengBlock(pos: number): void {
    const { discard, peng } = this.turn;
    const liesThere = discard && this.host.table.seat(discard.pos).discard[0] === discard.id;
    if (pos === peng?.pos && liesThere) this.host.setCurTurn(PENG_HU);
  }

  private get turn(): GuideTurn {
    return MahjongPlayingStageGuideConfig.turns[this.curGuideIndex]!;
  }
}
