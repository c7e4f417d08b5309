/*
 * Draws the card of a single game and leads its reward through the stages of a trial. The stage is
 * kept in the trials by app id, not in the card, which reads it anew whenever it is tapped or
 * repainted. A first tap starts the wait and opens the game, later taps just open it, and once the
 * trial is finished a tap claims the reward through onClickPlay.
 */
import { isPlatform, Platform } from '#core/environment/platform-utils';
import { Layout, Node } from '#engine';
import { itemIcon } from '#ui/item/item-views';
import { type Button, button, paintButton, tag, text } from '#ui/kit';
import { type Paint, texts } from '#ui/theme';
import { JumpRewardState, setTrial, trialOf, trialTip } from '../trials';
import { type GamePlayModel, JumpRewardStatus } from '../wall-list';
import { booth, gameIcon, jumpTo, type OnClickPlay, WallCard } from './wall-card';

const { Idle, WaitCD, Finish, Rewarded } = JumpRewardState;

const looks: Record<JumpRewardState, [words: string, Paint | 'ink']> = {
  [Idle]: ['前往', 'coral'],
  [WaitCD]: ['前往', 'coral'],
  [Finish]: ['领取', 'mint'],
  [Rewarded]: ['试玩', 'ink'],
};

/**
 * Yields nothing if the reward's status isn't Idle or its list is empty, so callers may rely on a
 * first item.
 */
const rewardOf = ({ jump_reward, jump_reward_status }: GamePlayModel) =>
  jump_reward_status === JumpRewardStatus.Idle && jump_reward?.list.length ? jump_reward : undefined;

/** The card of one game, which may have a reward for trying it. */
export class PlayPlayPopItem extends WallCard {
  btn!: Button;
  /** The reward, and what players have to do for it. */
  tips!: Node;
  onClickPlay!: OnClickPlay;

  private get entry(): GamePlayModel {
    return this.entries[0]!;
  }

  /** A game without a reward looks like one whose reward was claimed. */
  private get state(): JumpRewardState {
    return rewardOf(this.entry) ? trialOf(this.entry.app_id) : Rewarded;
  }

  protected override onLoad(): void {
    this.btn.button.onClick(() => this.play());
    this.updateBtn();
    // The wait can end without a tap, so the button is repainted regularly to turn from going to
    // claiming.
    this.schedule(this.updateBtn, 1);
  }

  private play(): void {
    if (!isPlatform(Platform.wx)) return;
    const { entry, state } = this;
    // Idle implies a reward, which makes its cd available here. The stage was read before this
    // change, so the same tap goes on to open the game.
    if (state === Idle) setTrial(entry.app_id, WaitCD, entry.jump_reward!.cd);
    if (state !== Finish) jumpTo(entry);
    else {
      this.onClickPlay(entry, () => {
        // The claim is recorded even if the card has gone by the time the callback runs; only the
        // repainting needs a living card.
        setTrial(entry.app_id, Rewarded);
        if (this.isValid) this.updateBtn();
      });
    }
  }

  private updateBtn(): void {
    const { state } = this;
    const [words, paint] = looks[state];
    this.btn.label.text = words;
    paintButton(this.btn, paint, 'small');
    this.tips.active = state !== Rewarded;
  }
}

export function singleCard(entry: GamePlayModel, index: number, onClickPlay: OnClickPlay): Node {
  const reward = rewardOf(entry);
  // Decided once, at building: a reward already claimed gives a card 230 high instead of 290.
  // Claiming it later hides the tips but leaves the height.
  const hasTip = reward !== undefined && trialOf(entry.app_id) !== Rewarded;
  const { node, box } = booth('playPlayPopItem', hasTip ? 290 : 230, entry, index);
  const y = hasTip ? 4 : -26;
  gameIcon(box, entry, 132, { x: -218, y });
  const room = { anchorX: 0, width: 260, height: 50, align: 'left', overflow: 'shrink' } as const;
  text(box, entry.name ?? '', texts.body, { x: -130, y: y + 28, ...room });
  const tags = box.addChild(new Node({ name: 'tags', x: -130, y: y - 30, anchorX: 0 }));
  tags.add(Layout, { flow: 'row', spacingX: 8 });
  for (const each of entry.tags ?? []) tag(tags, each, 'lilac');
  const tips = box.addChild(new Node({ name: 'tips', y: -98 }));
  if (reward) {
    // Shows the first item alone, even if the reward lists several.
    const { id, type, count } = reward.list[0]!;
    itemIcon(tips, 48, { x: -254 }).init({ id, type });
    text(tips, `x${count}`, texts.note, { x: -226, anchorX: 0 });
    text(tips, trialTip(reward.cd), texts.note, { x: -130, anchorX: 0 });
  }
  const btn = button(box, '', { size: 'small', x: 214, y });
  return node.add(PlayPlayPopItem, { box, index, entries: [entry], btn, tips, onClickPlay }).node;
}
