import { DateManager } from '#core/time/date-manager';
import { Node, type RichText } from '#engine';
import { Share } from '#host/share';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialog } from '#ui/dialog';
import { richText, veil } from '#ui/kit';
import { bounceIn } from '#ui/motion';
import { texts } from '#ui/theme';
import { type StackCardSchedule, scheduleBar } from './stack-card-schedule';

const MINUTES_A_DAY = 1440;
const hundredths = (value: number): number => Math.floor(value * 100 + 1e-6) / 100;

/** The game claims that the player has beaten this percentage of all players. Early in the day it is higher. */
export function getNumberFromTime(time: Date, progress: number | 'won'): number {
  const hours = progress === 'won' ? time.getHours() : time.getHours() || 24;
  const base = 5 - (5 * (60 * hours + time.getMinutes())) / MINUTES_A_DAY;
  return Math.max(0, hundredths(95 * (progress === 'won' ? 1 : progress) + base));
}

/** What the dialogs of a won and a lost game share: the beaten players, the swimmer, and buttons that come last. */
export abstract class EndPop<Data extends object> extends UiDialog<Data> {
  beaten!: RichText;
  bar!: StackCardSchedule;
  shareBtn!: UiButton;
  /** Hidden until `showBottomBtns`. */
  buttons!: UiButton[];

  protected override onLoad(): void {
    this.shareBtn.onClick(() => Share.shareMethod(), SECOND);
  }

  protected tellBeaten(progress: number | 'won', ending: string): void {
    const percent = getNumberFromTime(new Date(DateManager.instance.serverTime), progress);
    this.beaten.text = `你超过了全国<color=#ffea00><size=50> ${percent}% </size></color>的人，${ending}`;
  }

  protected async runBar(run: Parameters<StackCardSchedule['init']>[0]): Promise<void> {
    await bounceIn(this.bar.node);
    await this.bar.init(run);
  }

  protected async showBottomBtns(delay: number): Promise<void> {
    await this.wait(delay);
    for (const { node } of Share.canShare ? [...this.buttons, this.shareBtn] : this.buttons) bounceIn(node);
  }

  protected closeWith(button: UiButton, action: () => void): void {
    button.onClick(() => {
      action();
      this.close();
    });
  }
}

export function endParts(name: string) {
  const node = new Node(name);
  veil(node).opacity = 225;
  const beaten = richText(node, '', texts.bare, { name: 'beaten', y: -130 });
  return { node, parts: { beaten, bar: scheduleBar(node, { y: 50 }) } };
}
