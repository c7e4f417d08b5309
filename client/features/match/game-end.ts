import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { Component, Node } from '#engine';
import { ERaceCarMissionType } from '#messages/race-car';
import { Place } from '#ui/place';
import { catchUp } from '#ui/reward/catch-up';
import { RaceCar } from '../race-car/race-car.api';
import type { EndOfGame } from './match.api';

/** Seconds that a bar may keep the buttons back. */
const PATIENCE = 10;
/** What the hosts' stickers in the lower corners leave of the screen's width. */
const BETWEEN_CORNERS = 400;

/** What the fail and the win dialog have in common: they show the views of other features, and wait for their bar. */
export class GameEnd extends Component implements EndOfGame {
  /** The dialog moves aside what stands in the bar's room. */
  makeRoom!: () => void;
  gameType = GAMETYPE.GAMEDAILY;
  isWon = false;

  /** The dialog has heard whether the server counted the game. The first word holds. */
  count!: (isCounted: boolean) => void;
  readonly counted = new Promise<boolean>((resolve) => {
    this.count = resolve;
  });

  private tellButtons!: () => void;
  readonly buttonsShown = new Promise<void>((resolve) => {
    this.tellButtons = resolve;
  });

  private readonly runs: Promise<unknown>[] = [];

  isBarRunning = (): boolean => false;

  showBar(run: Promise<unknown>, isRunning = this.isBarRunning): void {
    this.isBarRunning = isRunning;
    this.runs.push(run.catch(() => {}));
    this.makeRoom();
  }

  /** Invites the guests, and resolves when it is time for the buttons: after so many seconds, and after the bar. */
  async begin(gameType: GAMETYPE, seconds: number): Promise<void> {
    this.gameType = gameType;
    this.node.active = true;
    await this.wait(seconds);
    if (this.runs.length > 0) await this.wait(Promise.all(this.runs), PATIENCE);
    this.tellButtons();
    void this.claimFuel();
  }

  /** That of the daily game is claimed by its bar. */
  private async claimFuel(): Promise<void> {
    const { GAMEDAILY, GAME_ReturnLevel, GAME_ThemeLevel } = GAMETYPE;
    const without = [GAMEDAILY, GAME_ReturnLevel, ...(this.isWon ? [GAME_ThemeLevel] : [])];
    if (without.includes(this.gameType) || !(await this.counted)) return;
    if (!this.isWon) await this.wait(0.5);
    use(RaceCar)?.reqClaimRaceCarMissionReward(ERaceCarMissionType.ERaceCarWorldGame);
  }
}

/** The places of such a dialog. When a bar comes at `barY`, its way `back` goes down to `backY`. */
export function gameEnd(dialog: Node, { isWon, barY, back, backY, hides }: Room): GameEnd {
  const node = dialog.addChild(new Node({ name: 'guests', active: false }));
  const makeRoom = (): void => {
    if (hides) hides.active = false;
    back.y = backY;
    back.width = Math.min(back.width, BETWEEN_CORNERS);
  };
  const host = node.add(GameEnd, { isWon, makeRoom });
  // What a bar would have handed out is the player's all the same.
  const onLost = () => void host.counted.then((isCounted) => isCounted && catchUp());
  node.addChild(new Node({ name: 'bar', y: barY })).add(Place<'match/end-bar'>, { at: 'match/end-bar', host, onLost });
  node.addChild(new Node('edges')).add(Place<'match/end-edges'>, { at: 'match/end-edges', host });
  return host;
}

interface Room {
  isWon: boolean;
  barY: number;
  back: Node;
  backY: number;
  /** What the bar takes the place of. */
  hides?: Node;
}
