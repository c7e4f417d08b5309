/*
 * Shows what the player can win and starts the challenge when they agree. init fills the dialog
 * either for a new gift or for one that the player already holds, and describeCostume then
 * replaces the description of costumes by what the player owns. The answer leaves through
 * EventWorldBeginChallenge, which carries the state of the tick box but not the gift, so the
 * listener has to know which gift is meant.
 */
import { use } from '#core/feature';
import type { Dialogs } from '#core/res-config';
import type { Label, Node, Toggle } from '#engine';
import { type GiftData, UserActiveData } from '#messages/world';
import { isCostumeGift } from '#schema/world';
import { UiDialogCloseable } from '#ui/dialog';
import type { Button } from '#ui/kit';
import { Block } from '../../block/block.api';
import { Costume, FIRST_SKIN } from '../../costume/costume.api';
import { EventWorldBeginChallenge } from '../data/events';
import { MiboWorldDataManager } from '../data/mibo-world-data-manager';
import { awardOf, blocksOf, type PrizeView } from './prize-view';
import { progressName } from './progress-names';

const data = MiboWorldDataManager.instance;

/** What the dialog says if the player owns the gift, or a part of it, already. */
const ownedNotes = {
  both: ['※你已拥有此奖励，确定挑战吗?', '(挑战成功后将获得随机奖励)'],
  costume: ['※你已拥有此装扮，确定挑战吗?', '(挑战成功后将获得随机装扮)'],
  blocks: ['※你已集齐此主题砖块，确定挑战吗?', '(挑战成功后将获得随机主题砖块)'],
};

/** Shows what a gift holds, and asks whether the player will stay with it until it is won. */
export class WorldBeginChallengePop extends UiDialogCloseable<Dialogs['worldBeginChallengePop']> {
  titleLabel!: Label;
  prize!: PrizeView;
  /** What winning brings, in one or two lines. */
  descLabel!: Label;
  activityMark!: Node;
  progress!: { node: Node; label: Label };
  forbidHelp!: Toggle;
  okBtn!: Button;
  cancelBtn!: Button;

  override init({ gift, state }: Dialogs['worldBeginChallengePop']): void {
    const isHeld = state === UserActiveData.State.BindGift;
    this.prize.show(gift, '实物奖励');
    this.forbidHelp.checked = false;
    // The choice is offered only before the start. For a gift that is already held the box is
    // hidden and unticked, so the event carries false.
    this.forbidHelp.node.active = Boolean(gift) && !isHeld;
    // Without a gift the title and the buttons keep the words from the prefab.
    if (!gift) return;
    this.titleLabel.text = isHeld ? '继续挑战' : '确定吗';
    this.okBtn.label.text = isHeld ? '继续挑战' : '开始挑战';
    this.cancelBtn.label.text = isHeld ? '取消' : '算了';
    const award = awardOf(gift);
    // The filter drops an empty showFrom, so that no comma is left at the end.
    if (award) this.descLabel.text = ['※通关后可获得此奖励', award.showFrom].filter(Boolean).join('，');
    if (isCostumeGift(gift.giftType)) this.describeCostume(gift);
  }

  protected override onLoad(): void {
    this.okBtn.button.onClick(() => {
      EventWorldBeginChallenge.emit(this.forbidHelp.checked);
      this.close();
    });
  }

  private describeCostume(gift: GiftData): void {
    const { giftId } = gift;
    const blocks = blocksOf(gift);
    // The first skin counts as owned without a look into the wardrobe. If the costume feature is
    // absent, other costumes count as not owned.
    const hasCostume = giftId === FIRST_SKIN || Boolean(use(Costume)?.getHaveSkin(giftId));
    const ownBlocks = blocks[0] && use(Block)?.getBlockListByTopicId(blocks[0].topicType);
    // Compares counts, and only for the topic of the first block: 4 blocks in the gift and 3 in
    // the player's list give false.
    const hasBlocks = blocks.length > 0 && ownBlocks?.length === blocks.length;
    this.prize.mark(hasCostume, hasBlocks);
    const lines = ['※通关后获得此装扮', ...(blocks.length > 0 ? ['※通关后解锁4个该主题砖块'] : [])];
    // 'costume' is also picked when the player owns neither part, but the next line then takes
    // `lines` instead.
    const owned = ownedNotes[hasBlocks ? (hasCostume ? 'both' : 'blocks') : 'costume'];
    this.descLabel.text = (hasCostume || hasBlocks ? owned : lines).join('\n');

    const isOfSet = Boolean(data.getCollectFortuneSkinOnceCfg(giftId));
    for (const node of [this.activityMark, this.progress.node]) node.active = isOfSet;
    const [have, all] = [data.getCollectFortuneProgress(), data.getCollectFortuneMap().size];
    // Filled even while the pill is hidden. With 3 costumes out of 12 the text ends in 3/12.
    this.progress.label.text = `${progressName(data.achievementId)}获取进度${have}/${all}`;
  }
}
