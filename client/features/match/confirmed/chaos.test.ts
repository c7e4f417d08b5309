import { expect, test, vi } from 'vitest';
import { EMITKEY } from '#core/events/emit-key';
import { GameManager } from '#core/game/game-manager';
import { ResConfig } from '#core/res-config';
import { events } from '#engine';
import { answers, clock, pass, tap } from '#engine/testing';
import * as wire from '#messages/match';
import { EBlockAreaType, ECrushGamePhase, ECrushOperateResultType } from '#rules/shared-index';
import { XorShift } from '#rules/xor-shift';
import { MINUTE } from '#schema/times';
import { playing } from '#testing';
import { DialogCommonSecondary } from '#ui/confirm/dialog-common-secondary';
import { PopManagerNew } from '#ui/dialog';
import { plainWay, refereeOf } from '../../../../server/features/match/confirmed/testing';
import { lazy } from '../../../../server/frame/lazy';
import { GameEndEvent, SelectReliveEvent } from '../match.api';
import { propKinds, props } from '../props/props';
import { CrushBlock } from './crush-block';
import { MatchStateName } from './match-state-base';
import { beginsMatch, type Fate, firstWay, matchOf, meddles, ownsProps } from './testing';

/**
 * `CHAOS_GAMES=800 TEST_SEED=7 npx vitest run confirmed/chaos` plays longer. The same seed gives the same levels,
 * network faults and taps.
 */
const GAMES = Number(process.env.CHAOS_GAMES ?? 200);
const SEED = Number(process.env.TEST_SEED ?? 1);
/** Only one game in 20 is won, because a win takes ten times as many taps as a loss. */
const isToBeWon = (played: number): boolean => played % 20 === 5;
/** Seconds from one input to the next, and from one look to the next while the player can only watch. */
const FAST = 0.1;
const WATCHING = 0.9;

const game = await playing();
const { server, uid } = game;
const chance = new XorShift([SEED, 11, 22, 33]);
const below = (limit: number): number => Math.floor(chance.random() * limit);
const oneOf = <T>(all: readonly T[]): T => all[below(all.length)]!;

const { PS2C_DailyMatch_MoveStep: Step, PS2C_DailyMatch_UseItem: Item } = wire;
const stepAck = (ackCode: number, stepData = '') => Step.encode(new Step({ ackCode, stepData }));
const itemAck = (matchData: string) => Item.encode(new Item({ ackCode: 1, matchData }));
const { GamePassed, NeedFullSync } = ECrushOperateResultType;

/** Forged answers that the client can recognise, by the message's opcode. An empty answer means "Fail". */
const lies: Record<number, Uint8Array[]> = {
  [wire.C2PS_DailyMatch_MoveStep_Encrypt.N.OpCode]: [
    ...[0, 2, 9].map((code) => stepAck(code)),
    ...[GamePassed, NeedFullSync].map((resultType) => stepAck(1, JSON.stringify({ resultType }))),
    stepAck(1, '{'),
  ],
  [wire.C2PS_DailyMatch_UseItem.N.OpCode]: [
    new Uint8Array(),
    itemAck('{'),
    itemAck('{"resultType":1}'),
    itemAck('{"resultType":1,"itemsCount":[0,1,1,1,1,0],"RemoveItemResult":[9999],"CanceledBlock":9999}'),
  ],
  [wire.C2PS_DailyMatch_FullStateSync.N.OpCode]: [new Uint8Array()],
};

/** How many more messages in a row are lost. */
let outage = 0;
meddles(game, (opcode): Fate | undefined => {
  if (!lies[opcode]) return undefined;
  const delay = oneOf([0, 0, 0, 0, 150, 400]);
  if (outage === 0 && below(16) === 0) outage = oneOf([1, 3, 4]);
  if (outage > 0) {
    outage--;
    return { delay, lost: oneOf(['question', 'answer']) };
  }
  const lie = below(12) === 0 && oneOf(lies[opcode]);
  return { delay, forge: lie ? () => lie : undefined };
});

await beginsMatch(game);
const match = matchOf(game);

async function frame(seconds: number): Promise<void> {
  clock.step(seconds);
  await answers();
}

/** The state, the faces and the bar are as on the server. */
function expectServersGame(): void {
  const { shown, inputs } = refereeOf(server, uid);
  const blocks = shown.gameState.allBlockRuntimeData;
  expect(JSON.stringify(match.gameState!.getGameState())).toBe(JSON.stringify(shown.gameState));
  const isLeft = (id: number): boolean => blocks[id]!.AreaType !== EBlockAreaType.Crushed;
  const views = match.board.node.getAllBelow(CrushBlock).filter(({ blockId }) => isLeft(blockId));
  const faces = views.sort((one, other) => one.blockId - other.blockId).map(({ look }) => look.type);
  expect(faces.join()).toBe(blocks.flatMap(({ blockId, type }) => (isLeft(blockId) ? type : [])).join());
  const used = propKinds.map((prop) => GameManager.instance.miboMark[props[prop].used]);
  expect(used).toEqual(propKinds.map((prop) => inputs.filter((input) => input === -prop).length));
}

/** Acts like a hasty player: at random, or with `knowsWay` towards a win. Returns the seconds until the next look. */
function act(seen: Set<string>, knowsWay?: () => number[]): number {
  const state = match.currentState!.stateName;
  seen.add(state);
  if (PopManagerNew.instance.isPopExist(ResConfig.failPop)) {
    // The player gets the relive, as after a video.
    for (const res of [ResConfig.failPop, ResConfig.getPropPop]) PopManagerNew.instance.close(res);
    SelectReliveEvent.emit(true);
  }
  if (PopManagerNew.instance.isPopExist(ResConfig.commonSecondaryPop2)) {
    const { confirm, substance } = game.shown(DialogCommonSecondary);
    seen.add(substance.text);
    expect(confirm.label.text).toBe('重试');
    tap(confirm.node);
    return WATCHING;
  }
  if (state !== MatchStateName.MatchLevelPlayingState) return WATCHING;
  if (!match.isSyncWithServer()) {
    for (const id of firstWay(match).slice(0, -1)) if (match.getBlockAreaType(id) === 0) match.crushBlock(id);
    if (match.getBlockAreaType(0) === 0) CrushBlock.clickedEvent.emit(0);
    return WATCHING;
  }
  if (!match.isWaitingForServer && below(8) === 0) {
    // The match may be about to enter another state.
    clock.step(0.01);
    if (match.currentState!.stateName === state) expectServersGame();
    return FAST;
  }
  if (knowsWay) {
    // Blocks that were tapped may still be on the board: a resync undid the tap, or the face was still unknown.
    const next = knowsWay().find((id) => match.getBlockAreaType(id) === EBlockAreaType.Chessboard);
    if (next !== undefined) CrushBlock.clickedEvent.emit(next);
    return FAST;
  }
  const button = match.uiLayer.buttons[oneOf(propKinds)];
  if (below(6) === 0 && !button.isUsedUp) {
    // A prop can be used only while all blocks lie still.
    for (let frames = 0; frames < 3; frames++) clock.step(0.3);
    tap(button.node);
    return FAST;
  }
  const free = match.board.node.getAllBelow(CrushBlock).filter(({ isChoosed }) => !isChoosed);
  oneOf(free).announce();
  return FAST;
}

test(
  `${GAMES} hasty games against a server that is late, lost, lying and restarted end as the server says`,
  async () => {
    for (const way of ['error', 'warn', 'log'] as const) vi.spyOn(console, way).mockReturnValue();
    const seen = new Set<string>();
    for (let [played, lost] = [1, 0]; played <= GAMES; played++) {
      const way = isToBeWon(played) ? lazy(() => plainWay(server, uid)) : undefined;
      const restartAt = played % 25 === 0 ? 15 + below(10) : -1;
      ownsProps();
      for (let turn = 0; match.currentState!.stateName !== MatchStateName.MatchEndState; turn++) {
        expect(turn, `game ${played} is stuck in ${match.currentState!.stateName}`).toBeLessThan(3000);
        if (turn === restartAt) await server.restart();
        await frame(act(seen, way));
      }
      expectServersGame();
      expect(match.getGamePhase()).toBe(way ? ECrushGamePhase.GamePassed : ECrushGamePhase.GameFailed);
      if (!way) lost++;
      expect(server.today.get(uid)).toMatchObject({ fail: lost, played: { daily: played } });
      PopManagerNew.instance.closeAll();
      // The end dialogs send these events. The first one ends the party.
      events.emit(EMITKEY.GAMEOVERRESTART);
      GameEndEvent.emit(true, 0);
      await answers();
      await pass(1 / 60);
    }
    const { MatchFullSyncState, MatchRandomItemState, MatchReliveState } = MatchStateName;
    const wanted = [
      MatchFullSyncState,
      MatchRandomItemState,
      MatchReliveState,
      '网络异常，数据同步失败',
      '网络异常，复活失败',
    ];
    expect([...seen]).toEqual(expect.arrayContaining(wanted));
  },
  10 * MINUTE,
);
