import { XorShift } from '../xor-shift';
import { getSecondLevel } from './levels';
import { countOf, layersOf, type Pool, stagesFor } from './pool-map';
import type { Ring } from './ring';
import { StackCardGameMgr } from './stack-card-game-mgr';

/** How often the player takes whatever fits. */
const CARELESS = 0.3;

/** Which ring a decent player takes: mostly one that leaves something to go on with. Nothing at a dead end. */
export function decentChoice(game: StackCardGameMgr, random: () => number): Ring | undefined {
  const free = game.getTopCardList();
  const fitting = free.filter((ring) => game.judgmentCanTake(ring));
  const follows = (ring: Ring) => (next: Ring) =>
    next !== ring && (next.colorType === ring.colorType || next.cardType === ring.cardType);
  const onward = random() < CARELESS ? [] : fitting.filter((ring) => free.some(follows(ring)));
  const choice = onward.length > 0 ? onward : fitting;
  return choice[Math.floor(random() * choice.length)];
}

/** The share of games that such a player wins: with the three rainbow rings, and with all props. */
export function measurePool(pool: Pool, games: number): { plain: number; withProps: number } {
  const layers = layersOf(pool);
  const stages = stagesFor(countOf(layers), pool.hardness);
  const dice = new XorShift();
  const random = () => dice.random();
  const game = new StackCardGameMgr(random);
  const needs = Array.from({ length: games }, () => {
    game.reset();
    game.init(getSecondLevel(layers), stages);
    game.setStartCard();
    return rescuesNeeded(game, random);
  });
  const share = (rescues: number) => needs.filter((need) => need <= rescues).length / games;
  return { plain: share(3), withProps: share(RESCUES.length) };
}

/**
 * The props that help at one dead end after the other. Players lose at a dead end when they have no rainbow ring left.
 * So they fetch the refill early, and shuffle before they use the last ring.
 */
const RESCUES = ['deal', 'deal', 'deal', 'deal', 'deal', 'shuffle', 'deal', 'revive'] as const;

function rescuesNeeded(game: StackCardGameMgr, random: () => number): number {
  let need = 0;
  for (const ring of game.topDown()) game.checkShowSetCardType(ring);
  while (game.getCardRemainingCount() > 0) {
    const ring = decentChoice(game, random);
    if (ring) {
      game.takeCard(ring.cardId);
      game.takeRefreshDisplay();
      continue;
    }
    const rescue = RESCUES[need++];
    if (!rescue) break;
    if (rescue === 'deal') game.useDealCardProp();
    else if (rescue === 'shuffle') game.useRandomProp();
    else game.useReviveProp();
  }
  return need;
}
