/*
 * Sets up the moments of a table that are worth a picture. Most scenes take their game from
 * `playedUntil`, which plays by the rules alone and opens a table only when the wanted moment has
 * come; `tell` then shows the state that the game has reached. The times after a `tell` let the
 * movements get as far as the picture needs.
 */
import { pass } from '#engine/testing';
import { chooseDiscard } from '#rules/mahjong/auto-play';
import { MahjongGame } from '#rules/mahjong/game';
import { riggedWall, waitingHand } from '#rules/mahjong/testing';
import { allTiles } from '#rules/mahjong/tiles';
import { shuffle } from '#rules/random-util';
import { XorShift } from '#rules/xor-shift';
import { scene } from '#testing';
import { MahjongPlayingChatEvent } from './table-room';
import { entersTestTable, OWN, watches } from './testing';

/** Residents play a game, always the same, until a moment that is worth a picture. */
async function playedUntil(isMoment: (game: MahjongGame) => boolean) {
  // Fixed numbers make each run play the same games. The dice live outside the loop, so a game
  // that ends without the moment is followed by a different one.
  const dice = new XorShift([1, 2, 3, 4]);
  for (;;) {
    const game = new MahjongGame(shuffle(allTiles(), dice), 0);
    while (!game.outcome && !isMoment(game)) {
      if (game.inTurn !== undefined)
        game.discard(
          game.pos,
          chooseDiscard(game.seenFrom(game.pos), () => dice.random()),
        );
      else {
        // A claim here is for a peng even where a win is offered, so games go on and late moments
        // can be reached.
        for (const pos of game.claimants) game.claim(pos, 'peng');
        game.closeClaims();
      }
    }
    // The inner loop also stops at an outcome, and such a game is dropped unless it fits too.
    if (!isMoment(game)) continue;
    const watched = await watches(game);
    await pass(1.5);
    watched.tell();
    return { ...watched, game };
  }
}

const left = ({ table }: MahjongGame): number => table.heap.length;

export default {
  deal: scene({ after: 2.6 }, async () => void (await entersTestTable())),
  turn: scene({ after: 0.7 }, async ({ taps }) => {
    const { table } = await playedUntil((game) => game.inTurn === OWN && game.step === 'Draw' && left(game) < 40);
    await pass(0.6);
    await taps(table.parts.groove.blockContainerNode.children[2]!);
  }),
  claim: scene({ after: 0.8 }, async () => {
    const { table } = await playedUntil((game) => game.claimOf(OWN) === 'peng' && left(game) < 30);
    for (const [chatId, { userId }] of table.parts.seats.playersArray.entries()) {
      MahjongPlayingChatEvent.emit({ userId, chatId: [2, 8, 3, 1][chatId]! });
    }
  }),
  /** Every place is taken. */
  full: scene({ after: 0.6 }, async () => {
    const { table } = await playedUntil((game) => game.claimOf(OWN) === 'hu' && game.step === 'Draw');
    // Kinds 1 to 16, and then 1 and 2 again.
    const kinds = Array.from({ length: 18 }, (_, at) => (at % 16) + 1);
    for (const seat of table.parts.seats.playersArray) {
      // Shifts the kinds by −1, 0 or 1 so that the seats differ, and keeps the sign: at position 2
      // the shift is 1, which makes 3 a 4 and −9 a −10.
      const pengBlocks = [3, 6, seat.pos === OWN ? -9 : 9, 12, 15].map(
        (kind) => kind + Math.sign(kind) * ((seat.pos % 3) - 1),
      );
      seat.updateTableInfo({ pengBlocks, discardBlocks: kinds, handBlocksAmount: 14 });
    }
    table.parts.groove.updateGrooveImmediately(kinds.slice(2));
    table.parts.groove.canDiscard = true;
  }),
  won: scene({ after: 0.9 }, async () => {
    // Position 0 draws the 16 and throws it, and the two seats after it both wait for that kind,
    // so the picture has two winners.
    const game = new MahjongGame(riggedWall([[], waitingHand(1, 2, 3, 4, 16), waitingHand(5, 6, 7, 8, 16)], [16]), 0);
    const { tell } = await watches(game);
    game.discard(0, 16);
    tell();
    await pass(1.5);
    for (const pos of game.claimants) game.claim(pos, 'hu');
    game.closeClaims();
    tell();
  }),
  drawn: scene({ after: 1.45 }, async () => {
    const { game, tell } = await playedUntil((game) => left(game) === 0 && game.step === 'Discard');
    // With an empty heap and no claim on the last discard, closing the claims ends the game
    // without a winner.
    game.closeClaims();
    tell();
  }),
  phrases: scene({ after: 0.5 }, async ({ taps }) => {
    const { table } = await playedUntil((game) => game.step === 'Peng' && game.pos !== OWN);
    table.robotNode.active = true;
    await taps('speak');
  }),
};
