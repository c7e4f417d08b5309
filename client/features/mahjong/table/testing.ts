import { getUserData } from '#core/save/save';
import { stage } from '#engine';
import { pass } from '#engine/testing';
import { MahjongGameOver, MahjongTableSync } from '#messages/mahjong';
import type { MahjongGame } from '#rules/mahjong/game';
import { sorted, takeOutTriples } from '#rules/mahjong/hand';
import type { TableSight } from '#rules/mahjong/tabletop';
import { enters } from '../../dev-tools/testing';
import { MahjongPlayingStage } from './playing-stage';
import { MahjongPlayingStageCompetitor } from './seat/competitor';
import testTable from './test-scenes/mahjong-playing.prefab';

/** Opens the test table, and waits until its players have come. */
export async function entersTestTable(): Promise<MahjongPlayingStage> {
  await enters(testTable);
  const table = stage.root.getBelow(MahjongPlayingStage)!;
  while (table.node.x !== 0) await pass(0.1);
  return table;
}

/** Where the player sits at the test table. */
export const OWN = 2;

/** The record of a game's last step, as the server would send it to the player. */
export const recordOf = (game: MahjongGame): MahjongTableSync =>
  new MahjongTableSync({ ...game.seenFrom(OWN), pos: game.pos, state: MahjongTableSync.EState[game.step] });

/** The result of a game that is over. `players` are in the order of their positions. */
function resultOf(game: MahjongGame, players: readonly { userId: string; pos: number }[]): MahjongGameOver {
  const finishDatas = players.map(({ userId, pos }) => ({ userId, pos, skin: 1, ...game.finishOf(pos) }));
  const winnerIds = game.outcome!.winners.map((pos) => players[pos]!.userId);
  return new MahjongGameOver({
    result: MahjongGameOver.EResult[winnerIds.length ? 'Hu' : 'Over'],
    winnerIds,
    finishDatas,
  });
}

/** Opens the test table without its bots. Each call of `tell` shows the game's last step there. */
export async function watches(game: MahjongGame) {
  const table = await entersTestTable();
  table.unscheduleAll();
  const { localServer, parts } = table;
  const tell = (): void => {
    if (game.outcome) localServer.gameOverEvent.emit(resultOf(game, parts.seats.playersArray));
    else localServer.eventMgr.emit(recordOf(game), -1);
  };
  return { table, tell };
}

/** The tiles on the screen, to compare with `toBeShown`. */
export function tilesOn({ parts: { seats, groove } }: MahjongPlayingStage) {
  const drawn = groove.getDrawNode();
  return {
    hand: sorted([...groove.getCurBlockIdArr(), ...(drawn.node.active ? [drawn.kind] : [])]),
    seats: seats.playersArray.map((seat) => {
      const triples = seat.triples.filter(({ node }) => node.active);
      return {
        open: triples.filter(({ isCovert }) => !isCovert).map(({ blockId }) => blockId),
        concealed: sorted(triples.filter(({ isCovert }) => isCovert).map(({ blockId }) => blockId)),
        discards: seat.discardNodeArr.filter(({ node }) => node.active).map(({ blockId }) => blockId),
        backs:
          seat instanceof MahjongPlayingStageCompetitor
            ? seat.sortBlockArray.filter(({ node }) => node.active).length
            : 0,
      };
    }),
  };
}

/** What a table at rest shows of a record. */
export function toBeShown(
  { parts }: MahjongPlayingStage,
  { handBlocks, sides }: TableSight,
): ReturnType<typeof tilesOn> {
  const { triples, loose } = takeOutTriples(handBlocks);
  // The triple that would win stays in the hand.
  const winning = loose.length ? [] : triples.splice(triples.lastIndexOf(handBlocks.at(-1)!), 1);
  const ownPos = parts.seats.of(getUserData().userID)!.pos;
  return {
    hand: [...loose, ...winning, ...winning, ...winning],
    seats: [...sides]
      .sort((one, other) => one.pos - other.pos)
      .map(({ pos, pengBlocks, discardBlocks, handBlocksAmount }) => ({
        open: pengBlocks,
        concealed: pos === ownPos ? triples : [],
        discards: [...discardBlocks].reverse().slice(0, 18),
        backs: pos === ownPos ? 0 : Math.min(14, handBlocksAmount),
      })),
  };
}
