import { use } from '#core/feature';
import { rnd } from '#core/random';
import { ResConfig } from '#core/res-config';
import type { Node } from '#engine';
import { TestSceneBase } from '#live/test-scenes/test-scene-base';
import { EMahjongPos, MahjongGameOver } from '#messages/mahjong';
import { Tabletop } from '#rules/mahjong/tabletop';
import { openDialog } from '#ui/dialog';
import type { MahjongPlayingStage } from '../playing-stage';
import { TEST_COINS } from '../simulation/local-server';
import { randomBlocks } from '../simulation/test-game';
import { createTestPlayerInfo } from '../simulation/test-players';
import { RoomOfTable } from '../table-room';

/** The scene in which a developer plays the table against three bots, without a room. */
export class MahjongPlayingTest extends TestSceneBase {
  playingStage!: MahjongPlayingStage;
  goldTip!: Node;

  /** For the console: the result of a game that the player won. */
  testResultEffect(): void {
    // The third hand waits for a fork.
    const table = new Tabletop(randomBlocks(), [1, 2, 0, 3]);
    table.draw(EMahjongPos.East, 5);
    const finishDatas = createTestPlayerInfo(EMahjongPos.East).map((player, pos) => ({
      ...player,
      handBlocks: table.seat(pos).hand,
      winCount: 1,
      isQuickStart: true,
    }));
    const [winnerId, dianpaoLoserId] = finishDatas.map(({ userId }) => userId);
    const data = new MahjongGameOver({ ...TEST_COINS, finishDatas, winnerId, winnerIds: [winnerId!], dianpaoLoserId });
    this.scheduleOnce(() => openDialog(ResConfig.mahjongResult, { data }), 0.5);
  }

  /** For the console: some coins fly to the counter. */
  testFlyGold(): void {
    const data = {
      targetNode: this.goldTip,
      labelCompPath: 'amountTip',
      coinPath: 'goldIcon',
      amount: rnd(1, 3),
    };
    openDialog(ResConfig.collectCoinPop, data);
  }

  protected override doInitFinish(): void {
    this.scheduleOnce(() => {
      const room = use(RoomOfTable);
      if (room) room.price = 1;
      this.playingStage.showTest();
    }, 1);
  }
}
