import { noReenter } from '#core/calls';
import { MiboMoveKey } from '#core/events/emit-key';
import { Component, events, type Label } from '#engine';
import { AchievementInfoAckInfo, AchievementInfoReqInfo } from '#messages/world';
import type { Net } from '#net/socket/net';
import { AchieveTitleType, WorldDynamicRedType } from '#schema/world';
import type { UiButton } from '#ui/dialog';
import { askWorld } from '../../data/asking';
import { EventEliminateRed } from '../../data/events';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import type { MiboMoveItemUi } from '../../map/mibo/mibo-move-item-ui';
import type { MiboMoveMibo } from '../../map/mibo/mibo-move-mibo';
import { changeTitle } from '../change-title';
import { reportClick } from '../page';
import { WorldDynamicTab } from '../world-dynamic-tab';
import type { DynamicAchievementList } from './dynamic-achievement-list';

const data = MiboWorldDataManager.instance;
const LIST_ACTION = 8;

export type Counter = 'stepsCount' | 'transArea' | 'passCount' | 'friendly';

/** One of the player's four counters. */
export class DynamicAchievementItem extends Component {
  counter!: Counter;
  label!: Label;

  init(count = 0): void {
    this.label.text = String(count);
  }
}

/** What the player has achieved, and their mibo with the title that it wears. */
export class WorldDynamic3 extends WorldDynamicTab {
  counters!: DynamicAchievementItem[];
  titleLabel!: Label;
  changeBtn!: UiButton;
  miboBox!: MiboMoveItemUi;
  titleList!: DynamicAchievementList;

  private preview!: MiboMoveMibo;
  private info: 'missing' | 'asked' | 'here' = 'missing';
  /** Only one title is put on at a time. The player can take the title off at any moment. */
  private readonly putOn = noReenter((titleId: number) => changeTitle(this.net, titleId));
  private readonly takeOff = noReenter(() => changeTitle(this.net, 0));

  protected override onLoad(): void {
    this.preview = this.miboBox.init();
    this.changeBtn.onClick(() => this.openList());
    events.on(MiboMoveKey.changeTitle, this.titleChanged, this);
  }

  override init(net: Net | undefined): void {
    super.init(net);
    void this.askInfo();
  }

  /** Closes the list, too. Otherwise the journal's close button would first close the list that nobody sees. */
  override hide(): void {
    super.hide();
    this.titleList.hide();
  }

  choose(titleId: number): void {
    void (titleId ? this.putOn(titleId) : this.takeOff());
  }

  protected override begin(): void {
    EventEliminateRed.emit(WorldDynamicRedType.achievement);
  }

  /** Asks for the player's achievements, until there is an answer. */
  private async askInfo(): Promise<void> {
    if (this.info !== 'missing' || !this.net) return;
    this.info = 'asked';
    const coming = askWorld(this.net, new AchievementInfoReqInfo(), AchievementInfoAckInfo, { toasts: {} });
    const { ack } = await this.wait(coming);
    this.info = ack ? 'here' : 'missing';
    if (!ack) return;
    const { achievement, titleData } = ack;
    data.setCurrentTitleId(achievement?.curTitleId ?? 0);
    for (const item of this.counters) item.init(achievement?.[item.counter]);
    this.titleList.init(titleData);
    this.showTitle();
  }

  private openList(): void {
    if (this.info !== 'here') {
      void this.askInfo();
      return;
    }
    reportClick(LIST_ACTION);
    this.titleList.show();
    EventEliminateRed.emit(WorldDynamicRedType.title);
  }

  private titleChanged(): void {
    this.showTitle();
    this.titleList.hide();
  }

  private showTitle(): void {
    const { mibo, worldFlag } = this.preview;
    const title = data.getTitleCfg(data.getCurrentTitleId());
    this.titleLabel.text = title?.titleName ?? '暂无';
    worldFlag.setId(title?.id ?? 0, data.getUssrInfo()?.uid);
    const drives = title?.type === AchieveTitleType.Travel;
    // Only the travellers' title has a car. Without it the mibo must not sit.
    mibo.wear('own', drives ? 'Jewelry/1Car2' : 'Jump1');
    if (drives) worldFlag.playCardAnim();
  }
}
