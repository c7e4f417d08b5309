import { Log } from '#core/log';
import { PS2C_DailyMatch_MoveStep, PS2C_DailyMatch_UseItem } from '#messages/match';
import {
  type CrushOperateResult,
  type ECrushModeItemType,
  ECrushOperateResultType,
  JsonToCrushOperateResult,
  JsonToUseItemResult,
  type UseItemResult,
} from '#rules/shared-index';
import { SECOND } from '#schema/times';
import type { Command, CommandQueue } from './command-queue';
import type { MatchStateMachine } from './match-state-machine';
import { postItem, postStep } from './room';

/** Why the board may differ from the server's. This is only for the log. */
export enum SyncCause {
  StepNeedsFullSync = 1,
  StepFailed = 3,
  PredictionDiffers = 4,
  StepOutOfTurn = 5,
  StepError = 6,
  ResultNeedsFullSync = 7,
  ItemOutOfTurn = 10,
  RemoveResult = 20,
  CancelResult = 30,
  RandomResult = 40,
  /** The server may have used a prop that the board doesn't show. */
  ItemUncertain = 50,
}

/** A tap, with the result that the rules predict. It is filled in after queueing, before any answer can come. */
export interface StepHandle {
  clientPredict?: CrushOperateResult;
}

/** The server gave no result for a prop. */
class ItemFailure extends Error {
  /** @param ackCode Nothing when no answer came. */
  constructor(readonly ackCode?: number) {
    super(`ackCode ${ackCode}`);
  }
}

/** The answer to a prop was for a board that is gone. */
export class ItemDropped extends ItemFailure {}

const DROPPED = '与服务器的同步指令被丢弃, 因为同步列表已经发生了变化, 这应该是因为关卡已经发生了变化';
const OUT_OF_TURN = '指令后发现不是当前的指令了??? 这是大 bug!!!';
const STEP_PAUSE = 0.5 * SECOND;

export function isCrushResultSame(server: CrushOperateResult, predicted: CrushOperateResult | undefined): boolean {
  return (
    server.resultType === predicted?.resultType &&
    server.crushedBlockList?.join() === predicted.crushedBlockList?.join()
  );
}

/** Has the server confirm a tap. */
export function moveCommand(
  owner: MatchStateMachine,
  queue: CommandQueue,
  blockId: number,
  handle: StepHandle,
): Command {
  const block = `砖块(${blockId})`;
  const { AckCode } = PS2C_DailyMatch_MoveStep;

  function compare(result: CrushOperateResult): void {
    Log.Info('ws <=== ', result);
    if (result.resultType === ECrushOperateResultType.NeedFullSync) owner.needFullSync(SyncCause.ResultNeedsFullSync);
    else if (isCrushResultSame(result, handle.clientPredict)) owner.confirmStep(result);
    else {
      Log.Error('与服务器砖块消除结果不致, 可能有 bug? 强制同步一次状态吧');
      owner.needFullSync(SyncCause.PredictionDiffers);
    }
  }

  const answers: Record<number, (stepData: string) => void> = {
    [AckCode.Success]: (stepData) => compare(JsonToCrushOperateResult(stepData)),
    [AckCode.NeedFullSync]: () => owner.needFullSync(SyncCause.StepNeedsFullSync),
    [AckCode.Fail]: () => owner.needFullSync(SyncCause.StepFailed),
    [AckCode.InvalidToken]: () => owner.quitMatch(),
    [AckCode.InvalidMessage]: () => owner.quitMatch(),
  };

  return async (isStillFirst) => {
    const ack = await queue.post(block, STEP_PAUSE, () => postStep(owner.getMatchToken(), blockId, owner.encryptFlag));
    if (queue.isDropped) {
      Log.Warn(block + DROPPED);
      return true;
    }
    if (ack && !isStillFirst()) {
      Log.Error(`确认完${block}${OUT_OF_TURN}`);
      owner.needFullSync(SyncCause.StepOutOfTurn);
      return true;
    }
    const examine = ack && answers[ack.ackCode];
    if (!examine) {
      if (ack) Log.Error(`${block}与服务器同步失败(${ack.ackCode})!`);
      else Log.Warn(`${block}与服务器同步失败, 让玩家来做决定吧!`);
      owner.eventSyncWithServerFailed.emit();
      return false;
    }
    try {
      examine(ack.stepData);
    } catch (error) {
      Log.Error(`与服务器同步${block}的消除事件时出错, 通知上层强制同步一次吧!`, error);
      owner.needFullSync(SyncCause.StepError);
    }
    return true;
  };
}

/** Asks the server to use a prop. Rejects with an `ItemFailure`. */
export async function askForItem(
  owner: MatchStateMachine,
  queue: CommandQueue,
  item: ECrushModeItemType,
  isStillFirst: () => boolean,
): Promise<UseItemResult> {
  const { Success, Fail } = PS2C_DailyMatch_UseItem.AckCode;
  const ack = await queue.post(`使用道具(${item})`, 0, () => postItem(owner.getMatchToken(), item));
  if (queue.isDropped) {
    Log.Warn(`道具(${item})${DROPPED}`);
    throw new ItemDropped();
  }
  if (ack?.ackCode !== Success) throw new ItemFailure(ack?.ackCode);
  if (!isStillFirst()) {
    Log.Error(`使用完道具(${item})${OUT_OF_TURN}`);
    owner.needFullSync(SyncCause.ItemOutOfTurn);
    throw new ItemDropped();
  }
  try {
    const result = { ...JsonToUseItemResult(ack.matchData) };
    Log.Info('ws <=== ', result);
    return result;
  } catch (error) {
    Log.Error(`使用道具(${item})时出错, 通知上层强制同步一次吧!`, error);
    throw new ItemFailure(Fail);
  }
}
