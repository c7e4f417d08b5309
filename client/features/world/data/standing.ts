import { reportTACommon } from '#core/analytics/analytics';
import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { convertKeysToCamelCase } from '#core/text/str-utils';
import { events } from '#engine';
import { getSeverActivity } from '#net/game-calls';
import { mustKnow } from '#net/must-know';
import { ItemId, ItemType } from '#schema/items';
import { GiftType, isCostumeGift, type WorldReward } from '#schema/world';
import { openDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { catchUp } from '#ui/reward/catch-up';
import { Block } from '../../block/block.api';
import { CardCollection } from '../../card/card.api';
import { Costume, Topic, WORLD_GIFT_MIBO } from '../../costume/costume.api';
import { GameEndEvent, type Grants } from '../../match/match.api';
import type { WorldManager } from '../world.api';

/** The server's answer to a world level. */
export interface WorldGameOver {
  /** An `AckCode` of `GameOverAckInfo`. */
  code: number;
  gameOverResp?: WorldReward;
}

/** Codes from the world's messages. Those aren't loaded yet when the game starts. */
const BIND_GIFT = 1;
const COMPLETE_LATE = 1;

export const BLOCKS_FULL = '砖块已满，将自动兑换为星球币！';

export const blocksIn = (reward?: WorldReward | null): number[] =>
  reward?.awardList.flatMap(({ awardId, awardType }) => (awardType === ItemType.block ? awardId : [])) ?? [];

export const coinsIn = (reward?: WorldReward | null): number =>
  reward?.awardList.find(({ awardId }) => awardId === ItemId.PlanetCoin)?.awardCount ?? 0;

/** Leaves the board. Each kind of board listens to one of these two events. */
export function leaveBoard(): void {
  events.emit(EMITKEY.SHOWMAINLAYER);
  GameEndEvent.emit(false, 0);
}

/** The world's data that hall and board need, and the results of levels. Only this part is loaded with the game. */
export class WorldStanding implements WorldManager {
  static readonly instance = new WorldStanding();

  /** A `State` of `UserActiveData`. */
  curState = 0;
  challengeSkinId = 0;
  /** The activity that runs, or 0. Undefined until the server has told. */
  achievementId: number | undefined;
  gameOverData: WorldGameOver | undefined;

  get holdsGift(): boolean {
    return this.curState === BIND_GIFT;
  }

  readonly getSeverActivity = mustKnow(async () => {
    const id = await getSeverActivity();
    this.achievementId = id ?? this.achievementId;
    return id !== undefined;
  });

  /** Takes the server's answer to a finished level, in any mode, and writes its rewards into `grants`. */
  takeResult(answer: object, grants: Grants): void {
    const result = convertKeysToCamelCase(answer) as WorldGameOver;
    const reward = result.gameOverResp;
    grants.isTakenOver = result.code === COMPLETE_LATE;
    this.gameOverData = grants.isTakenOver ? undefined : result;
    if (grants.isTakenOver) openDialog(ResConfig.helpStopPop, {}, { onLost: leaveBoard });
    if (!reward) return;
    grants.otherData = reward;
    if (isCostumeGift(reward.rewardType)) grants.skinID = reward.rewardId;
    else grants.itemId = reward.rewardId;
    use(Block)?.addBlock(blocksIn(reward));
    const itemCount = coinsIn(reward);
    if (itemCount > 0) ItemDataManager.instance.addItem({ itemId: ItemId.PlanetCoin, itemCount });
  }

  takeLateResult(answer: object): void {
    this.gameOverData = convertKeysToCamelCase(answer) as WorldGameOver;
    if (this.gameOverData.gameOverResp) this.takeOldReward(this.gameOverData.gameOverResp);
  }

  /** The coins of this reward may be counted already, so this asks the server for their number and adds none. */
  takeOldReward(reward: WorldReward): void {
    if (isCostumeGift(reward.rewardType)) use(Costume)?.addNewSkin(reward.rewardId);
    use(Block)?.addBlock(blocksIn(reward));
    if (coinsIn(reward) > 0) catchUp();
  }

  mascotOf({ rewardType, rewardId }: WorldReward): number {
    return isCostumeGift(rewardType) ? rewardId : WORLD_GIFT_MIBO;
  }

  showAwards(reward: WorldReward): void {
    if (reward.rewardType === GiftType.Skin2 && !this.showTopicAwards(reward)) return;
    const items = reward.awardList.map((each) => ({
      ItemId: each.awardId,
      ItemType: each.awardType,
      ItemCount: each.awardCount,
    }));
    const ofType = (type: ItemType) => items.filter((item) => item.ItemType === type);
    const cards = ofType(ItemType.Card);
    for (const { ItemId: num } of cards) reportTACommon('card_big_world', { num, action: 1 });
    // Each box takes its cards out of the list.
    for (const box of ofType(ItemType.CardBox)) use(CardCollection)?.openCardBoxPop(box.ItemId, cards);
    for (const card of cards) if (card) use(CardCollection)?.openCardGetPop([card.ItemId]);
  }

  /** False when the gift's topic isn't known. */
  private showTopicAwards(reward: WorldReward): boolean {
    const [list, coins] = [blocksIn(reward), coinsIn(reward)];
    if (list.length > 0) {
      const topic = use(Topic)?.getTopicBySkin(this.challengeSkinId);
      if (!topic) {
        reportTACommon('get_topic_config_error', { action: 1, desc: this.challengeSkinId });
        return false;
      }
      const originList = use(Block)?.getBlockCfgListByTopicId(topic.blockId).slice(0, list.length);
      openDialog(ResConfig.blockPackagePop, { list, originList, noFly: true }, { inTurn: true });
    }
    const onTurn = () => tell(BLOCKS_FULL);
    const prize = { item_id: ItemId.PlanetCoin, item_count: coins };
    if (coins > 0) openDialog(ResConfig.itemNewPop, prize, { inTurn: true, onTurn });
    return true;
  }
}
