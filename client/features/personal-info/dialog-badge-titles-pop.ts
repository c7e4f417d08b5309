/*
 * Shows titles in groups and sends the chosen one to the server. Each init clears the choice,
 * waits for the groups and draws them with views from two pools, one for groups and one for
 * titles. A tap moves the selection, and the confirm button sends that title's id and closes the
 * dialog whatever the answer.
 */
import { tell } from '#core/events/tell';
import type { Node } from '#engine';
import { SECOND } from '#schema/times';
import { UiDialogCloseable } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import { type BadgeTitleGroup, type BadgeTitleItem, badgeTitleGroup, badgeTitleItem } from './badge-title-views';
import type { BadgeGroups } from './badges';
import { PersonalInfoMgr } from './personal-info-mgr';

/** Shows all titles, and lets the player wear one that they own. */
export class DialogBadgeTitlesPop extends UiDialogCloseable {
  /**
   * Groups beyond this number aren't drawn.
   */
  groupPerPage = 2;
  container!: Node;
  equip!: Button;

  private readonly groups: BadgeTitleGroup[] = [];
  private readonly items: BadgeTitleItem[] = [];
  private selected: BadgeTitleItem | undefined;

  protected override onLoad(): void {
    this.equip.button.onClick(() => void this.equipSelected(), SECOND);
  }

  override async init(): Promise<void> {
    this.select(undefined);
    const groups = await this.wait(PersonalInfoMgr.instance.badges.getBadgeDataGroupMap());
    if (groups?.size) return this.drawPage(groups);
    tell('获取称号数据失败');
    this.close();
  }

  private drawPage(groups: BadgeGroups): void {
    // Everything is hidden first, so that views left from an earlier, longer list don't stay
    // visible.
    for (const { node } of [...this.groups, ...this.items]) node.active = false;
    let count = 0;
    for (const [slot, badges] of [...groups.values()].slice(0, this.groupPerPage).entries()) {
      if (!badges[0]) {
        tell('称号数据错误');
        return;
      }
      this.groups[slot] ??= badgeTitleGroup(this.container);
      const group = this.groups[slot];
      group.node.active = true;
      group.refresh(badges[0].conf.title);
      for (const badge of badges) {
        // The count runs on across groups: if the first has 3 titles, the second starts with item
        // 3. A reused item may still lie in another group's container, so it is moved each time.
        const item = this.items[count++] ?? this.addItem();
        item.node.active = true;
        item.setData(badge);
        item.node.moveTo(group.getContainer());
      }
    }
  }

  private addItem(): BadgeTitleItem {
    const item = badgeTitleItem();
    // A second tap on the selected title clears the selection.
    item.init(() => this.select(item === this.selected ? undefined : item));
    this.items.push(item);
    return item;
  }

  private select(item: BadgeTitleItem | undefined): void {
    this.selected?.refresh(false);
    this.selected = item;
    item?.refresh(true);
    paintButton(this.equip, item ? 'coral' : 'white');
  }

  private async equipSelected(): Promise<void> {
    if (!this.selected) return tell('请选择称号');
    const isWorn = await this.wait(PersonalInfoMgr.instance.changeEquipBadge(this.selected.getBadgeData().conf.id));
    tell(isWorn ? '设置成功' : '设置失败');
    this.close();
  }
}
