/*
 * Plays confirmed matches as a client would, with framed messages that may be ciphered, and checks
 * that the server alone decides what they lead to. A Guest carries the match token from one
 * request to the next: it fetches a map over HTTP, starts the match in the room, and then sends
 * taps and props under that token until the result is asked for. The second half goes without a
 * server: it drives a Referee directly, and in its last test lets the client's own rules follow
 * along, so that both must agree after every move.
 */
import { describe, expect, onTestFinished, test } from 'vitest';
import * as wire from '#messages/match';
import { Board } from '#rules/board';
import { PropType } from '#rules/operation';
import {
  type BlockRuntimeData,
  type BlockTypeChange,
  CrushGameStateOperate,
  EBlockAreaType,
  EBlockMetaType,
  ECrushGamePhase,
  ECrushModeItemType,
  ECrushOperateResultType,
  EGameType,
  EUseItemResultType,
  JsonToCrushOperateResult,
  JsonToFirstGameStateSyncV0,
  JsonToGameStateSyncV0,
  JsonToUseItemResult,
} from '#rules/shared-index';
import { Solver } from '#rules/solver';
import { levelOf } from '#rules/testing';
import { toBase64 } from '#schema/base64';
import { applyCipher } from '#schema/cipher';
import { POST_HEAD, packPost } from '#schema/frame';
import type { MessageClass } from '#schema/message';
import { gamePaths, messagePaths } from '#schema/paths';
import { DAY, MINUTE, SECOND } from '#schema/times';
import { timeOf } from '../../../frame/days';
import { DayLevels } from '../../../services/day-levels';
import type { EndedGame } from '../../../services/game-ended';
import { lastingServer, TestPlayer, testServer } from '../../../testing';
import { holdGift } from '../../world/rigging';
import { plainLevel } from './deal';
import { Referee } from './referee';
import { winningWay } from './testing';

const { RemoveBlock, CancelBlock, RandomBlocks, Relive, Alien } = ECrushModeItemType;
const { InvalidBlockId, NeedFullSync, GamePassed, GameFailed } = ECrushOperateResultType;
const { Success, InvalidItemType, InvalidItemCount, NoBlockCanCanceled, NoBlockCanRemove, GameEnded } =
  EUseItemResultType;
const { InvalidToken, InvalidMessage } = wire.PS2C_DailyMatch_MoveStep.AckCode;

/** A player in the room, who sends whatever a test likes. */
class Guest {
  /**
   * Set by begins and sent with the requests that follow. A test may overwrite it to try somebody
   * else's.
   */
  matchToken = '';
  encrypt = false;

  constructor(readonly player: TestPlayer) {}

  /**
   * Sends one message and decodes the answer as the given Ack. With encrypt, both directions use
   * the player's current key; otherwise the key version is sent as 0 and everything stays in
   * clear.
   */
  async send<T>(message: object, Ack: MessageClass<T>, encrypt = false): Promise<T> {
    const key = encrypt ? this.player.server.keys.of(this.player.uid) : undefined;
    const frame = packPost(message);
    // Only what follows the head is ciphered, and in place, since subarray shares the frame's
    // memory. The head stays readable.
    if (key) frame.set(applyCipher(key, frame.subarray(POST_HEAD)), POST_HEAD);
    const body = { info: toBase64(frame), encryptKeyVersion: `${key?.version ?? 0}` };
    const reply = await this.player.fetch(messagePaths.room, { query: { isByte: 'true' }, body });
    const bytes = new Uint8Array(await reply.arrayBuffer());
    return Ack.decode(key ? applyCipher(key, bytes) : bytes);
  }

  async mapInfo(kind: keyof typeof gamePaths = 'daily') {
    return (await this.player.get<{ map_seed_2: string }>(gamePaths[kind].start)).data;
  }

  start() {
    return this.send(new wire.C2PS_DailyMatch_Start({ version: 5 }), wire.PS2C_DailyMatch_Start);
  }

  login(platformCode: string) {
    return this.send(new wire.C2PS_Login({ platformCode }), wire.PS2C_Login, true);
  }

  /**
   * The order matters: the room can start only a game whose map has been fetched. In an encrypted
   * match the token from the start is just a code, which the login exchanges for the one that the
   * steps need. In clear, the first token is used as it is. The code is returned as well, so that
   * a test can try it again.
   */
  async begins(kind?: keyof typeof gamePaths) {
    const info = await this.mapInfo(kind);
    const { encrypt, matchToken, matchData } = await this.start();
    this.encrypt = encrypt;
    this.matchToken = encrypt ? (await this.login(matchToken)).matchToken : matchToken;
    return { info, code: matchToken, levels: JsonToFirstGameStateSyncV0(matchData) };
  }

  /**
   * The token and the encryption default to the guest's own, and a test can pass others to forge a
   * step.
   */
  step(blockId: number, { matchToken, encrypt }: Pick<Guest, 'matchToken' | 'encrypt'> = this) {
    const Step = encrypt ? wire.C2PS_DailyMatch_MoveStep_Encrypt : wire.C2PS_DailyMatch_MoveStep;
    return this.send(new Step({ matchToken, blockId }), wire.PS2C_DailyMatch_MoveStep, encrypt);
  }

  async taps(blockId: number) {
    return JsonToCrushOperateResult((await this.step(blockId)).stepData);
  }

  async uses(itemId: number) {
    const message = new wire.C2PS_DailyMatch_UseItem({ matchToken: this.matchToken, itemId });
    const { ackCode, matchData } = await this.send(message, wire.PS2C_DailyMatch_UseItem);
    // An ackCode of 0 is a refusal, for which there is no result to read.
    return ackCode ? JsonToUseItemResult(matchData) : undefined;
  }

  async plays(inputs: readonly number[]) {
    // Negative inputs are props and the others are block ids, as in the solver's log. Each waits
    // for the one before, because a move depends on the board that the last one left.
    for (const input of inputs) await (input < 0 ? this.uses(input) : this.taps(input));
  }

  async state() {
    const message = new wire.C2PS_DailyMatch_FullStateSync({ matchToken: this.matchToken });
    const { ackCode, matchData } = await this.send(message, wire.PS2C_DailyMatch_FullStateSync);
    return ackCode ? JsonToGameStateSyncV0(matchData).gameState : undefined;
  }

  givesUp(matchToken = this.matchToken) {
    return this.send(new wire.C2PS_DailyMatch_GiveUp({ matchToken }), wire.PS2C_DailyMatch_GiveUp);
  }

  result(code = this.matchToken) {
    return this.player.post('/mibo/v1/game/game_over_plus', { code, mode: '3' });
  }
}

/**
 * Listens for ended games before the match begins, so that heard holds all of them. The mode has
 * to be chosen before the map is fetched, too.
 */
async function inMatch() {
  const server = await testServer();
  const heard: EndedGame[] = [];
  server.gameEnded.on((game) => void heard.push(game));
  server.modes.choose('daily', 'confirmed');
  const guest = new Guest(await TestPlayer.enter(server));
  return { server, heard, guest, ...(await guest.begins()), way: winningWay(server, guest.player.uid) };
}

/** The board's blocks that lie on one. */
const above = (all: readonly BlockRuntimeData[], { layerNum, colNum, rowNum }: BlockRuntimeData) =>
  all.filter(
    (other) =>
      other.AreaType === EBlockAreaType.Chessboard &&
      other.layerNum > layerNum &&
      Math.max(Math.abs(other.colNum - colNum), Math.abs(other.rowNum - rowNum)) < 8,
  );

describe('in the room', () => {
  test(
    'a match is won across a restart, and counts once, before anybody asks for its result',
    async () => {
      // The clock stands still, so the match lasts exactly as long as the test makes it: the 90
      // seconds that are added before the last tap.
      const server = await lastingServer({ clock: { time: timeOf(1.5), stopped: true } });
      onTestFinished(() => server.close());
      server.modes.choose('daily', 'confirmed');
      const guest = new Guest(await TestPlayer.enter(server));
      const { info } = await guest.begins();
      expect(info).toMatchObject({ sync_match_step_to_server: true, need_seed: false });
      const way = winningWay(server, guest.player.uid);
      await guest.plays(way.slice(0, 20));
      const before = await guest.state();
      await server.restart();
      // Only the player's session is renewed after the restart. The guest keeps its match token,
      // which must still lead to the same state.
      guest.player.token = (await TestPlayer.enter(server)).token;
      expect(await guest.state()).toEqual(before);

      // The last tap is held back, so that the time passes before the match is won.
      await guest.plays(way.slice(20, -1));
      server.clock.advance(90 * SECOND);
      const last = await guest.taps(way.at(-1)!);
      expect(last.resultType).toBe(GamePassed);
      // The win is booked by the tap itself. Neither the repeated tap nor the result that is asked
      // for later may count it again.
      const booked = { state: 1, fail: 0, played: { daily: 1 } };
      expect(server.today.get(guest.player.uid)).toMatchObject(booked);
      expect(await guest.taps(way.at(-1)!)).toEqual(last);
      const reply = await guest.result();
      expect(reply).toMatchObject({ err_code: 0, data: { use_seconds: 90, skin_id: expect.any(Number) } });
      expect((await guest.start()).ackCode).toBe(0);
      expect(server.today.get(guest.player.uid)).toMatchObject(booked);
      // Unlike an unfinished match, a finished one still gives its result after midnight.
      server.clock.advance(DAY);
      expect(await guest.result()).toEqual(reply);
    },
    MINUTE,
  );

  test('a repeat is answered alike and spends nothing, until a resync', async () => {
    const { guest, way } = await inMatch();
    const tapped = await guest.taps(way[0]!);
    expect(await guest.taps(way[0]!)).toEqual(tapped);
    const shuffled = await guest.uses(RandomBlocks);
    // The fourth count belongs to the shuffle: it falls from 1 to 0, and the repeat below must not
    // try to spend it again.
    expect(shuffled).toMatchObject({ resultType: Success, itemsCount: [0, 1, 1, 0, 1, 0] });
    // The same number sent as a tap is not a repeat of the prop, but a block that does not exist.
    // This refusal does not displace the remembered answer, as the next line shows.
    expect(await guest.taps(RandomBlocks)).toEqual({ resultType: InvalidBlockId });
    expect(await guest.uses(RandomBlocks)).toEqual(shuffled);
    const state = await guest.state();
    // Once the full state has been sent, a repeat is taken for a new request. The shuffle is used
    // up, and the block of the first tap was taken long ago.
    expect(await guest.uses(RandomBlocks)).toEqual({ resultType: InvalidItemCount });
    expect(await guest.taps(way[0]!)).toEqual({ resultType: NeedFullSync });
    expect(await guest.state()).toEqual(state);
  });

  test('forged requests change nothing', async () => {
    const { server, heard, guest, info, code, levels, way } = await inMatch();
    const { gameState } = levels[1]!;
    const blocks = gameState.allBlockRuntimeData;
    // A block with another on top of it, which may not be tapped.
    const covered = blocks.find((block) => above(blocks, block).length > 0)!;
    // Ids count from 0, so blocks.length is the first one past the end.
    for (const id of [covered.blockId, blocks.length, -1]) {
      expect(await guest.taps(id)).toEqual({ resultType: InvalidBlockId });
    }
    // A match that began encrypted takes no step in clear, and the code from the start no longer
    // works as a token once the login has exchanged it.
    expect((await guest.step(way[0]!, { ...guest, encrypt: false })).ackCode).toBe(InvalidMessage);
    expect((await guest.step(way[0]!, { ...guest, matchToken: code })).ackCode).toBe(InvalidToken);
    await guest.givesUp('');

    const thief = new Guest(await TestPlayer.enter(server, 'testthief'));
    // The room has nothing to start for a player who has not fetched a map.
    expect((await thief.start()).ackCode).toBe(0);
    await thief.begins();
    // The thief has a match of its own, but names the guest's. Token and code are bound to their
    // player, so none of these requests gets through.
    thief.matchToken = guest.matchToken;
    expect((await thief.login(code)).ackCode).toBe(0);
    expect((await thief.step(way[0]!)).ackCode).toBe(InvalidToken);
    expect([await thief.uses(RandomBlocks), await thief.state()]).toEqual([undefined, undefined]);
    expect(await thief.result()).toMatchObject({ err_code: 28001 });
    await thief.givesUp();

    // Even with the right seal, a confirmed game cannot be reported through the classic route,
    // where the client itself would say how it ended.
    const sealed = `${info.map_seed_2}.${server.games.get(info.map_seed_2)!.seal}`;
    const classic = await guest.player.post(gamePaths.daily.over, { map_seed_2: sealed, rank_state: '2' });
    expect(classic).toMatchObject({ err_code: 28001 });
    // The guest's match has to stand as it began, also after the thief's give-up under the guest's
    // token.
    expect(await guest.state()).toEqual(gameState);
    expect(heard).toEqual([]);
  });

  test('the result of an unfinished match counts as a loss, and ends the match', async () => {
    const { heard, guest, way } = await inMatch();
    await guest.plays(way.slice(0, 15));
    // Read before the result is asked for, since that ends the match and its token.
    const { crushedBlockCount } = (await guest.state())!;
    const reply = await guest.result();
    expect(reply).toMatchObject({ data: { use_seconds: 0, today_challenge_times: 1 } });
    expect(reply.data).not.toHaveProperty('skin_id');
    expect(await guest.result()).toEqual(reply);
    expect((await guest.step(way[15]!)).ackCode).toBe(InvalidToken);
    // One entry for two requests: the second result repeats the first reply without ending another
    // game.
    expect(heard).toMatchObject([{ kind: 'daily', won: false, blocks: crushedBlockCount }]);
  });

  // Each row gives a way to end the token and the error that the result then brings. Only the
  // change of day has a code of its own. None of them counts as a game played, so heard stays
  // empty.
  test.each<[string, (guest: Guest) => unknown, number]>([
    ['a give-up', (guest) => guest.givesUp(), 28001],
    ['a new start', (guest) => guest.start(), 28001],
    ['another device', async ({ player }) => new Guest(await TestPlayer.enter(player.server)).mapInfo(), 28001],
    ['midnight', ({ player }) => player.server.clock.advance(DAY), 28002],
  ])('%s ends a token, without a result', async (_, end, err_code) => {
    const { heard, guest, way } = await inMatch();
    await end(guest);
    expect((await guest.step(way[0]!)).ackCode).toBe(InvalidToken);
    expect(await guest.result()).toMatchObject({ err_code });
    expect(heard).toEqual([]);
  });

  test('only the controls confirm a game; a world game then has two levels, and leaves the day alone', async () => {
    const server = await testServer({ controls: true });
    const guest = new Guest(await TestPlayer.enter(server));
    const choose = async (kind: string, mode: string) => {
      const body = new URLSearchParams({ kind, mode });
      return (await (await fetch(`${server.address}/controls/mode`, { method: 'PUT', body })).json()).err_code;
    };
    // A topic game cannot be confirmed, and a mode that is not known is refused as well.
    expect([await choose('topic', 'confirmed'), await choose('world', 'odd')]).toEqual([10001, 10001]);
    expect(await choose('world', 'confirmed-in-clear')).toBe(0);
    holdGift(server, guest.player.uid, 100);
    await guest.mapInfo('world');
    // The daily game stays unconfirmed and is now the latest one, so the room has nothing to
    // start, although a confirmed world game was fetched just before.
    expect(await guest.mapInfo()).toMatchObject({ sync_match_step_to_server: false });
    expect((await guest.start()).ackCode).toBe(0);

    const { levels } = await guest.begins('world');
    expect(guest.encrypt).toBe(false);
    // The first level comes without props. The second has one each of four.
    expect(levels).toMatchObject([
      { crushMapInfo: { gameType: 6, allBlockType: { length: 3 } }, gameState: { itemsCount: [0, 0, 0, 0, 0, 0] } },
      { crushMapInfo: { gameType: 6 }, gameState: { itemsCount: [0, 1, 1, 1, 1, 0] } },
    ]);
    expect((await guest.taps(winningWay(server, guest.player.uid)[0]!)).crushedBlockList).toHaveLength(2);
    expect(await guest.result()).toMatchObject({ err_code: 0 });
    // The unfinished world game counts as played, but the day's state remains 0, where a daily win
    // makes it 1.
    expect(server.today.get(guest.player.uid)).toMatchObject({ state: 0, played: { world: 1 } });
  });
});

describe('the referee', () => {
  const seed = [1, 2, 3, 4];
  const sized = (...layers: string[]) => ({ ...levelOf(...layers), widthNum: 8, heightNum: 10 });
  // The inputs go to the same referee one after another, so each answer depends on those before
  // it. A negative input is a prop.
  const answers = (referee: Referee, ...inputs: number[]) =>
    inputs.map((input) => (input < 0 ? referee.useItem(input) : referee.step(input)).resultType);

  test('allows each prop once and at its time, and no tap on a full area or under a moved-out block', () => {
    const referee = new Referee(sized('ABCDEFGHIJKLMNO'), seed, EGameType.GameDaily);
    // Nothing has been tapped yet, so there is no block to move out or to take back, and a revival
    // has no place before the area is full.
    const refused = [NoBlockCanRemove, NoBlockCanCanceled, InvalidItemType, InvalidItemType, InvalidItemType];
    expect(answers(referee, RemoveBlock, CancelBlock, Relive, Alien, -6)).toEqual(refused);
    // Seven blocks without a triple fill the area. From here on a tap and the other props are
    // refused, and only the revival helps.
    answers(referee, 0, 1, 2, 3, 4, 5, 6);
    expect(answers(referee, 7, RemoveBlock, CancelBlock)).toEqual([InvalidBlockId, InvalidItemType, InvalidItemType]);
    // The revival moves out the three oldest blocks and uses up the fifth count.
    expect(referee.useItem(Relive)).toMatchObject({ RemoveItemResult: [0, 1, 2], itemsCount: [0, 1, 1, 1, 0, 0] });
    // The moved-out blocks cannot be taken back by an undo. The next prop puts 3, 4 and 5 on top
    // of 0, 1 and 2, column by column, which is why 0 cannot be tapped.
    expect(answers(referee, CancelBlock, RemoveBlock, 0)).toEqual([NoBlockCanCanceled, Success, InvalidBlockId]);
    expect(referee.rules.moveOutAreaBlocks.flat()).toEqual([0, 3, 1, 4, 2, 5]);
    // The prop is used up. Block 6 is alone in the area; tapping 3 uncovers 0, and with 7, 8, 9
    // and 10 the area holds seven again. The revival is spent, so this time the game is lost.
    expect(answers(referee, RemoveBlock, 3, 0, 7, 8, 9, 10)).toMatchObject({ 0: InvalidItemCount, 6: GameFailed });
    expect(answers(referee, 11, RandomBlocks)).toEqual([InvalidBlockId, GameEnded]);
  });

  test('lets an undone block cover again', () => {
    // The last argument has block 1 tapped beforehand. It lies on block 0, so taking it back makes
    // 0 untappable again.
    const referee = new Referee(sized('A', 'B'), seed, EGameType.GameDaily, [1]);
    expect(referee.useItem(CancelBlock)).toMatchObject({ resultType: Success, CanceledBlock: 1 });
    expect(answers(referee, 0)).toEqual([InvalidBlockId]);
  });

  test(
    'is beaten by the solver on every kind of day, and tells a client all that it needs and no more',
    () => {
      const met = new Set<number>();
      for (const day of ['20260110', '20260111', '20260112', '20260113', '20260114']) {
        const level = plainLevel(DayLevels.of(day).maps[1]!);
        const solver = new Solver(level);
        // Of forty seeds, the one whose solution needs the most props is played, to exercise as
        // many of them as possible. A seed without a solution keeps its props of -1 and sorts
        // last.
        const solved = Array.from({ length: 40 }, (_, number) => [number, 7, 7, 7])
          .map((seed) => ({ seed, props: -1, log: [], ...solver.solve(seed) }))
          .sort((a, b) => b.props - a.props)[0]!;
        const referee = new Referee(level, solved.seed, EGameType.GameDaily);
        // The client starts from a copy of what the referee shows, so the two share no objects and
        // can only agree by reckoning alike.
        const client = new CrushGameStateOperate(structuredClone(referee.shown.gameState));
        const blocks = client.allBlockRuntimeData;
        const hiding = blocks.filter(({ moldType }) => moldType === 2);
        // One in eight of the blocks that are not free at the start hides its type, rounded down:
        // of 100 blocks with 21 free, 79 / 8 gives 9.
        expect(hiding).toHaveLength(Math.floor((blocks.length - new Board(level, seed).free.length) / 8));
        expect(blocks.filter(({ type, metaType }) => type > 16 || metaType === EBlockMetaType.Gold)).toEqual([]);

        // The client cannot work out a hidden type, so it takes over those that the referee
        // discloses.
        const learn = (changes: readonly BlockTypeChange[] = []) => {
          for (const { blockId, blockType } of changes) blocks[blockId]!.type = blockType;
        };
        for (const { id } of solved.log) {
          // This entry of the log is no input, so neither side gets to see it.
          if (id === -PropType.crushedEvent) continue;
          if (id >= 0) {
            // The disclosed types are kept out of the comparison. All the rest of the answer must
            // be what the client reckons for itself.
            const { typeChangedBlockList, ...result } = referee.step(id);
            met.add(blocks[id]!.metaType);
            expect(result).toEqual(client.crushBlock(id));
            learn(typeChangedBlockList);
          } else {
            const { itemsCount, RemoveItemResult = [], typeChangedBlockList } = referee.useItem(id);
            met.add(id);
            client.getGameState().itemsCount = itemsCount!;
            learn(typeChangedBlockList);
            // The client's state is brought up to date by hand after a prop: each moved block
            // leaves the area for the column of its index, and the latest insertion is forgotten,
            // so that it cannot be undone.
            for (const [column, moved] of RemoveItemResult.entries()) {
              client.crushAreaBlocks.splice(client.crushAreaBlocks.indexOf(moved), 1);
              client.moveOutAreaBlocks[column]!.push(moved);
              blocks[moved]!.AreaType = EBlockAreaType.RemoveArea;
              client.clearLatestInsertBlockInfo();
            }
          }
          // As text, the states must also agree in the order of their keys, which toEqual would
          // not notice.
          expect(JSON.stringify(client.getGameState())).toBe(JSON.stringify(referee.shown.gameState));
          // A hiding block stays at -1 as long as a block on top of it is itself covered. It must
          // be disclosed as soon as that is over, and no other block may show -1.
          const buried = hiding.filter((block) =>
            above(blocks, block).some((upper) => above(blocks, upper).length > 0),
          );
          expect(blocks.filter(({ type }) => type === -1)).toEqual(buried);
        }
        expect(client.getGamePhase()).toBe(ECrushGamePhase.GamePassed);
      }
      // Makes sure that the five days really brought up these cases. Otherwise the checks above
      // could pass without having met them.
      const wanted = [EBlockMetaType.ColorChangedWhenCrush, RemoveBlock, RandomBlocks, Relive];
      expect([...met]).toEqual(expect.arrayContaining(wanted));
    },
    MINUTE,
  );
});
