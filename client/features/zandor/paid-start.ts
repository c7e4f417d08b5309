import { use } from '#core/feature';
import { Component, type Node } from '#engine';
import { PlanetGameType } from '#messages/planet-game';
import { InPlay } from '#ui/in-play';
import { counter } from '#ui/kit';
import { Planet } from '../planet/planet.api';
import { SmallGames } from '../small-games/small-games.api';

/** Shows the price of a start at the corner of its button. */
export function priceTag(button: Node): void {
  const price = `-${use(Planet)?.getPlanetInfo().zandorCost ?? 0}`;
  counter(button, 'coin', price, { name: 'price', x: button.width / 2 - 70, y: 66 });
}

/** Buys a game from the guild's server, one at a time. The player is told when that fails. */
export class PaidStart extends Component {
  /** The server has been asked, and hasn't answered yet. */
  isOut = false;

  async request(onStarted: () => void): Promise<void> {
    const planet = use(Planet);
    if (this.isOut || !planet) return;
    this.isOut = true;
    const { ack, failure } = await this.wait(InPlay.during(planet.reqStartPlanetGame(PlanetGameType.Zandor)));
    this.isOut = false;
    if (ack) onStarted();
    // If the server has taken the coins after all, it treats the next try as a repeat, and takes no more.
    else if (failure.kind !== 'refused') use(SmallGames)?.refuseStart('Fail');
  }
}
