import { use } from '#core/feature';
import { Component, type Node } from '#engine';
import { PlanetGameType } from '#messages/planet-game';
import { counter } from '#ui/kit';
import { JoinPlanetGameEvent, Planet } from '../planet/planet.api';
import { SmallGames } from '../small-games/small-games.api';

/** Seconds that the answer may take. */
const PATIENCE = 5;

/** Hangs what a start costs on the corner of its button. */
export function priceTag(button: Node): void {
  const price = `-${use(Planet)?.getPlanetInfo().zandorCost ?? 0}`;
  counter(button, 'coin', price, { name: 'price', x: button.width / 2 - 70, y: 66 });
}

/** Buys a game from the guild's server, one at a time. The player is told when that fails. */
export class PaidStart extends Component {
  private onStarted: (() => void) | null = null;

  get isOut(): boolean {
    return this.onStarted !== null;
  }

  request(onStarted: () => void): void {
    if (this.isOut) return;
    this.onStarted = onStarted;
    JoinPlanetGameEvent.on(this.end, this);
    this.scheduleOnce(this.giveUp, PATIENCE);
    use(Planet)?.reqStartPlanetGame(PlanetGameType.Zandor);
  }

  /** If it was paid for after all, the server takes the next try for a repeat. */
  private giveUp(): void {
    use(SmallGames)?.refuseStart('Fail');
    this.end(false);
  }

  private end(hasStarted: boolean): void {
    const { onStarted } = this;
    this.onStarted = null;
    this.unschedule(this.giveUp);
    JoinPlanetGameEvent.off(this.end, this);
    if (hasStarted) onStarted?.();
  }
}
