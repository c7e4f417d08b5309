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
/** The width that is free between the hosts' stickers in the lower corners. */
const BETWEEN_CORNERS = 400;

/** What the fail and the win dialog have in common: they show the views of other features, and wait for their bar. */
export class GameEnd extends Component implements EndOfGame {
  /** Moves everything out of the bar's way. */
  makeRoom!: () => void;
  gameType = GAMETYPE.GAMEDAILY;
  isWon = false;

  /** The dialog calls this when it knows whether the server counted the game. Only the first call counts. */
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

  /** Shows the views of other features. Resolves when the buttons may come: after `seconds`, and after the bar. */
  async begin(gameType: GAMETYPE, seconds: number): Promise<void> {
    this.gameType = gameType;
    this.node.active = true;
    await this.wait(seconds);
    if (this.runs.length > 0) await this.wait(Promise.all(this.runs), PATIENCE);
    this.tellButtons();
    void this.claimFuel();
  }

  /** Claims the race car's fuel for this game. In the daily game the race's bar does that. */
  private async claimFuel(): Promise<void> {
    const { GAMEDAILY, GAME_ReturnLevel, GAME_ThemeLevel } = GAMETYPE;
    const without = [GAMEDAILY, GAME_ReturnLevel, ...(this.isWon ? [GAME_ThemeLevel] : [])];
    if (without.includes(this.gameType) || !(await this.counted)) return;
    if (!this.isWon) await this.wait(0.5);
    use(RaceCar)?.reqClaimRaceCarMissionReward(ERaceCarMissionType.ERaceCarWorldGame);
  }
}

/** Adds the places for other features' views. When a bar comes at `barY`, the `back` button moves to `backY`. */
export function gameEnd(dialog: Node, { isWon, barY, back, backY, hides }: Room): GameEnd {
  const node = dialog.addChild(new Node({ name: 'guests', active: false }));
  const makeRoom = (): void => {
    if (hides) hides.active = false;
    back.y = backY;
    back.width = Math.min(back.width, BETWEEN_CORNERS);
  };
  const host = node.add(GameEnd, { isWon, makeRoom });
  // If the bar can't be loaded, the player still owns what it would have shown.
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
  /** Hidden when a bar takes its place. */
  hides?: Node;
}
