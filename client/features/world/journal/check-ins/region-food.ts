import { ResConfig } from '#core/res-config';
import { Component, type Label, type Node, Sprite } from '#engine';
import { copyToClipboard } from '#host/sdk';
import { SPOT_UNIT, type WorldEventCfg, WorldEventType } from '#schema/world';
import { openDialog, type UiButton } from '#ui/dialog';
import { UiDynamicTemplateItem } from '#ui/list/ui-dynamic-template-item';
import { showPicture } from '#ui/loaded-picture';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';

export type Spot = WorldEventCfg & { unlock: boolean };

export interface SpotRow {
  data: Spot[];
}

/** The side of the box into which a spot's picture is fitted. */
const BOX = 169;

/** The coordinates as players read them, and type them for a teleport. */
function coordinatesOf(eventId: number): string {
  const data = MiboWorldDataManager.instance;
  const place = data.getEventCoordCfg(eventId);
  return place ? `${place.posX * SPOT_UNIT},${data.mapMaxY - place.posY * SPOT_UNIT}` : '';
}

/** A sight or a dish as a stamp: grey and with its coordinates until the player has been there. */
export class RegionFoodItem extends Component {
  scenicFace!: Node;
  foodFace!: Node;
  lockedFace!: Node;
  unlockedFace!: Node;
  icon!: Node;
  banner!: Label;
  nameLabel!: Label;
  /** Only the stamps of the list have these two. */
  button: UiButton | null = null;
  copyBtn: UiButton | null = null;

  init({ id, eventId, eventType, icon, desc1, desc2, unlock }: Spot, isInList = false): void {
    const isScenic = eventType === WorldEventType.region;
    const coordinates = coordinatesOf(eventId);
    this.node.active = true;
    this.scenicFace.active = isScenic;
    this.foodFace.active = !isScenic;
    this.lockedFace.active = !unlock;
    this.unlockedFace.active = unlock;
    this.banner.text = desc1;
    this.nameLabel.text = unlock ? desc2 : coordinates;
    void this.showIcon(`mibo-move/discovery/${isScenic ? 'build/Build' : 'food/Food'}${icon}`, unlock);
    this.button?.onClick(() => {
      if (unlock && isInList) openDialog(ResConfig.worldDynamicDetailsPop, { id });
    });
    this.copyBtn?.onClick(() => copyToClipboard(coordinates, '坐标已复制到剪贴板'));
  }

  private async showIcon(path: string, isUnlocked: boolean): Promise<void> {
    const { icon } = this;
    // Hides the last spot's picture, which players would take for this one's.
    void showPicture(icon, '');
    if (!(await this.wait(showPicture(icon, path)))) return;
    const sprite = icon.get(Sprite)!;
    const { width, height } = sprite.picture!;
    const scale = BOX / Math.max(width, height);
    icon.setSize(width * scale, height * scale);
    icon.opacity = isUnlocked ? 255 : 170;
    sprite.grey = !isUnlocked;
  }
}

/** Two spots side by side. */
export class RegionFood extends UiDynamicTemplateItem<SpotRow> {
  slots!: RegionFoodItem[];

  updateItem({ data }: SpotRow): void {
    for (const [index, slot] of this.slots.entries()) {
      slot.node.active = false;
      if (data[index]) slot.init(data[index], true);
    }
  }
}
