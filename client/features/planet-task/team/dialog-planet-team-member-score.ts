import { Component, type Node, tween } from '#engine';
import { SEATS_A_SIDE } from './dialog-planet-team-member';

/** The columns of coins on the team's table: a coin for each game of a member. */
export class DialogPlanetTeamMemberScore extends Component {
  /** Has a child for each seat: "coin_1" and so on. */
  coinContainer!: Node;
  /** Hidden, and as high as a coin is thick. It has a "base" and several looks named "coin". */
  coinItemNode!: Node;

  /** The coins by seat, the lowest first. */
  private readonly seatCoinInfo = new Map<number, Node[]>();

  init(seat: number, score: number, delay: number): void {
    const column = this.coinContainer.find(`coin_${seat + 1}`);
    if (!column) return;
    column.zIndex = 18 - (seat % SEATS_A_SIDE);
    const coins = this.seatCoinInfo.get(seat) ?? [];
    this.seatCoinInfo.set(seat, coins);
    for (let turn = 1; coins.length !== score; turn++) {
      const wait = delay + 0.3 + 0.1 * turn;
      if (coins.length > score) lift(coins.pop()!, wait);
      else coins.push(this.drop(column, coins.length + 1, wait));
    }
  }

  clearAll(): void {
    for (const coin of [...this.seatCoinInfo.values()].flat()) coin.destroy();
    this.seatCoinInfo.clear();
  }

  private drop(column: Node, level: number, delay: number): Node {
    const coin = column.addChild(this.coinItemNode.clone());
    const looks = coin.children.filter(({ name }) => name === 'coin');
    const look = looks[Math.floor(Math.random() * looks.length)];
    for (const each of coin.children) each.active = each === (look ?? coin.find('base'));
    const y = level * coin.height;
    coin.set({ active: true, x: look ? Math.random() * 6 - 3 : 0, y: y + 30, opacity: 0 });
    tween(coin)
      .delay(delay)
      .to(0.1, { y: y + 20, opacity: 255 })
      .to(0.2, { y })
      .start();
    return coin;
  }
}

function lift(coin: Node, delay: number): void {
  tween(coin)
    .delay(delay)
    .by(0.2, { y: 20 })
    .to(0.1, { y: coin.y + 30, opacity: 0 })
    .call(() => coin.destroy())
    .start();
}
