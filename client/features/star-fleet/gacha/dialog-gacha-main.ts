/*
 * Runs the capsule machine: it syncs the coins, asks the server for a draw, plays the show and
 * then hands out the prizes. `state` guards the player's taps, so that drawing, the odds page and
 * the close button work only when idle. Prizes wait in `rewards` from the server's answer until
 * `handOut` takes them. Those that suit the player's task are also gathered in `counted`, from
 * which the dialog works out whether the task is complete.
 */
import { tell } from '#core/events/tell';
import { Audio } from '#core/sound/audio';
import { type Label, tween } from '#engine';
import type { DoneBanner } from '#live/panel/done-banner';
import { C2LS_GachaMachine, type LS2C_GachaMachine_Ack as DrawAck } from '#messages/star-fleet';
import { ItemId } from '#schema/items';
import { GACHA_DRAWS } from '#schema/star-fleet';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialogCloseable } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import type { Reward } from '#ui/reward/keepers';
import { StarFleetDataManager } from '../data-manager';
import { gachaPop } from '../dialogs';
import { StarFleetScoreUpdateEvent, SyncGachaCoinEvent } from '../events';
import type { GachaCapsuleItem } from './gacha-capsule-item';
import { MACHINE_SKINS, type TwoHalves } from './two-halves';

const { GachaType_Single, GachaType_Ten } = C2LS_GachaMachine.GachaType;
const manager = StarFleetDataManager.instance;

/** The capsule machine. The server decides each draw, and this dialog only shows it. */
export class DialogGachaMain extends UiDialogCloseable {
  machine!: TwoHalves;
  capsules!: GachaCapsuleItem[];
  coinLabel!: Label;
  singleBtn!: UiButton;
  tenBtn!: UiButton;
  ruleBtn!: UiButton;
  banner!: DoneBanner;

  private state: 'idle' | 'counting' | 'drawing' = 'idle';
  /** Prizes that are drawn, and not yet shown to the player. */
  private rewards: Reward[] = [];
  /** Prizes since this dialog opened that count towards the player's task. */
  private readonly counted: Reward[] = [];
  private isTaskCompleted = false;

  protected override onLoad(): void {
    this.singleBtn.onClick(() => void this.draw(GachaType_Single), SECOND);
    this.tenBtn.onClick(() => void this.draw(GachaType_Ten), SECOND);
    this.ruleBtn.onClick(() => this.state === 'idle' && openDialog(gachaPop.rule), SECOND);
    // The event's own number is ignored and the count is read from the player's items, so the -1
    // of a failed request never shows.
    SyncGachaCoinEvent.on(this.showCoins, this);
    this.machine.play('idle_01');
    void this.fillCapsules();
    // Shows the count already known, while the request below is still under way.
    this.showCoins();
    void this.countCoins();
  }

  override onTouchCloseBtn(): void {
    if (this.state === 'idle') super.onTouchCloseBtn();
  }

  protected override onDestroy(): void {
    // Other code may close this dialog in the middle of a draw.
    void this.handOut();
    manager.clearNewGachaCoinRedDot();
    if (this.isTaskCompleted) StarFleetScoreUpdateEvent.emit(0);
    // The manager gets the counted prizes only now. Until then `checkTask` adds them to the task's
    // progress itself.
    manager.countPrizes(this.counted);
  }

  private async fillCapsules(): Promise<void> {
    for (const capsule of this.capsules) capsule.reset();
    const costumes = await this.wait(manager.getGachaShowSkins(this.capsules.length));
    // Needs no more costumes than capsules. With fewer, the remaining capsules stay as `reset`
    // left them.
    for (const [index, costume] of costumes.entries()) this.capsules[index]!.setSkin(costume);
  }

  private async countCoins(): Promise<void> {
    this.state = 'counting';
    await this.wait(manager.reqSyncGachaCoin());
    this.state = 'idle';
  }

  private get coins(): number {
    return ItemDataManager.instance.getItemCount(ItemId.GachaCoin);
  }

  private showCoins(): void {
    this.coinLabel.text = `${this.coins}`;
  }

  private async draw(gachaType: number): Promise<void> {
    if (this.state !== 'idle') return;
    if (this.coins < GACHA_DRAWS[gachaType]!) return tell('扭蛋币不足');
    // Set before the request, so a second tap can't start another draw while this one waits.
    this.state = 'drawing';
    const { ack } = await this.wait(manager.reqGachaTurnKnob(gachaType));
    if (ack) await this.showDraw(ack);
    // Idle again before the prizes show, also after a failed request. A new draw can't overwrite
    // these prizes, because `handOut` empties the list before it waits.
    this.state = 'idle';
    await this.wait(this.handOut());
    this.banner.showIfArmed();
  }

  private async showDraw({ items }: DrawAck): Promise<void> {
    this.showCoins();
    // Stored before the show starts, so that `onDestroy` can still hand them out if the dialog
    // goes away midway.
    this.rewards = items;
    for (const item of items) this.checkTask(item);
    const skin = MACHINE_SKINS[Math.floor(Math.random() * MACHINE_SKINS.length)]!;
    Audio.playAudioMusic('audio/sound/gacha/machine-start.mp3');
    this.rattleCapsules();
    await this.machine.play('active_01', skin);
    this.machine.play('idle_01');
    // The light gets the same skin as the machine, so both match in one draw.
    openDialog(gachaPop.light, { skin });
    await this.wait(1.2);
  }

  private rattleCapsules(): void {
    for (const [index, { node: slot }] of this.capsules.entries()) {
      // Neighbours tilt in opposite directions. Each hop undoes its own rise and turn, so a
      // capsule ends where it began.
      const angle = index % 2 ? 16 : -16;
      const hop = tween(slot)
        .by(0.12, { y: 26, angle }, { easing: 'quadOut' })
        .by(0.12, { y: -26, angle: -angle }, { easing: 'quadIn' });
      // The capsules start at 0.35, 0.43 and 0.51 seconds. Four hops of 0.24 seconds take 0.96, so
      // the last one rests after about 1.47.
      tween(slot)
        .delay(0.35 + 0.08 * index)
        .repeat(4, hop)
        .start();
    }
  }

  private async handOut(): Promise<void> {
    // Takes the prizes out at once, so a later call, such as the one on closing, can't show them
    // twice.
    const rewards = this.rewards.splice(0);
    const way = { queue: 'gacha-reward', jumpQueue: true, noBlockPackage: true };
    if (rewards.length > 0) await ItemDataManager.instance.showBooked(rewards, way);
  }

  private checkTask(reward: Reward): void {
    const task = manager.myTask;
    if (!task || !manager.checkIsTaskItem(task, reward)) return;
    // Progress before this prize, including earlier prizes of this dialog. With 17 on the task and
    // 2 counted, it is 19.
    const before = this.counted.reduce((sum, { ItemCount }) => sum + ItemCount, task.Progress);
    this.counted.push(reward);
    // Passes only for the prize that crosses the goal: with a goal of 20, 19 plus 3 does. The next
    // prize starts from 22 and stops here, so the banner is armed once.
    if (before >= task.MaxProgress || before + reward.ItemCount < task.MaxProgress) return;
    this.isTaskCompleted = true;
    this.banner.arm('飞船赛任务完成', manager.getTaskDesc(task));
  }
}
