/*
 * Answers a player's request for a shuffle in a running dealt game. The log that the client sends
 * is replayed to the point where the player stands, the blocks left on the board get a new order,
 * and a solver tries to win from there. The first order that it wins is both remembered with the
 * game and returned. The request is refused if no try succeeds, if the log can't be replayed, or
 * if the game isn't dealt.
 */
import { type BlockNode, isShuffleBlock } from '#rules/block';
import type { Game as Rules } from '#rules/game';
import { type Operation, PropType } from '#rules/operation';
import { shuffle } from '#rules/random-util';
import { replay } from '#rules/replay';
import { settle } from '#rules/settle';
import { Solver } from '#rules/solver';
import { XorShift } from '#rules/xor-shift';
import { Refusal, refusals } from '../../../frame/refusal';
import type { Feature } from '../../../services/feature';
import type { Game } from '../../../services/games';
import { inputsOf, logIn } from '../play-info';
import { levelOf } from './deal';

/** How many orders are tried. */
const TRIES = 30;

/** The shuffle of a dealt game: the server finds an order of the blocks from which it can be won. */
export const shuffles: Feature = ({ routes, games, seeds, switches, clock }) => {
  switches.add({ server_random_item_open: true });

  routes.post('/mibo/v1/game/random_item', ({ uid, body }) => {
    const { id, game, sealed } = games.find(uid, body.text('map_seed_2'));
    if (!sealed || !game.open || game.day !== clock.day) throw new Refusal(refusals.gameUnknown, 'No such game runs.');
    const log = logIn(body.text('play_info'));
    const types = game.isDealt ? winningOrder(game, log, new XorShift(seeds.any())) : undefined;
    if (!types) throw new Refusal(refusals.noShuffle, 'The server knows no better order.');
    // The order is kept together with the inputs that came before it. The judge uses it only if
    // the uploaded log has the same inputs up to its shuffle.
    games.offerShuffle(id, { after: inputsOf(log), types });
    return types;
  });
};

function winningOrder(game: Game, log: readonly Operation[], chance: XorShift): number[] | undefined {
  // A log that already holds a shuffle gets no second one.
  if (log.some(({ id }) => id === -PropType.random)) return undefined;
  const level = levelOf(game);
  const solver = new Solver(level);
  for (let attempt = 0; attempt < TRIES; attempt++) {
    // Each try replays the log into a game of its own, so that an order laid out in one try
    // doesn't carry over to the next.
    const { game: rules, isPossible } = replay(level, game.mapSeed, log);
    if (!isPossible) return undefined;
    settle(rules);
    const types = helpfulOrder(rules, chance);
    if (!rules.updateBlockArea(types)) return undefined;
    if (solver.finish(rules)) return types;
  }
  return undefined;
}

/** A random order in which the blocks that complete the crush area's groups lie free, as far as there is room. */
function helpfulOrder({ board, crushArea }: Rules, chance: XorShift): number[] {
  const blocks = shuffle(board.remaining.filter(isShuffleBlock), chance);
  const freeFirst = blocks.toSorted((a, b) => Number(board.checkIsShow(b)) - Number(board.checkIsShow(a)));
  const rest = shuffle(blocks.map(typeOf), chance);
  const held = crushArea.blocks.map(typeOf);
  // With types 5, 5 and 8 held, one 5 and two 8s are missing. The shortest need goes first, so the
  // wanted list is 5, 8, 8.
  const missing = (type: number) => Array<number>(3 - held.filter((each) => each === type).length).fill(type);
  const wanted = [...new Set(held)]
    .map(missing)
    .sort((a, b) => a.length - b.length)
    .flat();
  // A wanted type is taken out of the rest as it is used, so the counts of the types stay as they
  // were. Wanted types that have run out are skipped.
  const first = wanted.flatMap((type) => (rest.includes(type) ? rest.splice(rest.indexOf(type), 1) : []));
  const types = [...first, ...rest];
  return freeFirst
    .map(({ cardId }, index) => ({ cardId, type: types[index]! }))
    .sort((a, b) => a.cardId - b.cardId)
    .map(typeOf);
}

const typeOf = ({ type }: Pick<BlockNode, 'type'>): number => type;
