/*
 * Draws titles that can be picked, and the shelves that group them by theme. The builder functions
 * create the nodes and hand them to the components, which then change their look. A title needs
 * `setData` before it is refreshed or tapped, since both read the stored badge. A tap clears the
 * red dot, and then either tells the player why the title can't be picked or passes the item to
 * the callback given to `init`.
 */
import { tell } from '#core/events/tell';
import { Component, type Label, Layout, Node } from '#engine';
import { UiButton } from '#ui/dialog';
import { picture, redDot, tag, text, well } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { type BadgeData, BadgeTitleState, getBadgeConditionStr } from './badges';

const { Locked, Equipped } = BadgeTitleState;
const PLATE = { width: 202, height: 68 };

/** The tints of a plate and of its words. */
const looks = {
  normal: [colours.white, colours.ink],
  locked: [0xa59bb0, colours.white],
  selected: [colours.ink, colours.white],
} as const;

/** A title on its plate. */
export class BadgeTitleItem extends Component {
  button!: UiButton;
  background!: Node;
  nameLabel!: Label;
  /** The frame and the mark of the title that is worn. */
  equipped!: Node;
  redDot!: Node;

  private badge!: BadgeData;

  init(select: (item: BadgeTitleItem) => void): void {
    this.button.onClick(() => {
      const { badge } = this;
      // Cleared in the data as well as on the screen, or the dot would return with the next
      // `setData`. Locked titles lose it too.
      badge.hasRedDot = false;
      this.redDot.active = false;
      if (badge.state === Locked) tell(`${getBadgeConditionStr(badge.conf)}解锁`);
      else if (badge.state === Equipped) tell('已装备');
      else select(this);
    });
  }

  setData(badge: BadgeData): void {
    this.badge = badge;
    this.nameLabel.text = badge.conf.desc;
    this.redDot.active = badge.hasRedDot;
    this.equipped.active = badge.state === Equipped;
    this.background.active = badge.state !== Equipped;
    this.refresh(false);
  }

  refresh(isSelected: boolean): void {
    // Being selected goes before being locked. A worn title has its plain plate hidden, so there
    // the tint shows on the name alone.
    const look = isSelected ? 'selected' : this.badge.state === Locked ? 'locked' : 'normal';
    [this.background.tint, this.nameLabel.node.tint] = looks[look];
  }

  getBadgeData(): BadgeData {
    return this.badge;
  }
}

export function badgeTitleItem(): BadgeTitleItem {
  const node = new Node({ name: 'title', ...PLATE });
  const background = picture(node, 'passport/plate', PLATE).node;
  const equipped = picture(node, 'passport/plate-worn', { name: 'worn', ...PLATE }).node;
  picture(equipped, 'passport/worn', { x: 88, y: 28 });
  const nameLabel = text(node, '', texts.mark, { y: 3, width: 186, height: 40, overflow: 'shrink' });
  const dot = redDot(node, '', { x: 90, y: 26, scale: 0.6 }).node;
  return node.add(BadgeTitleItem, { button: node.add(UiButton), background, nameLabel, equipped, redDot: dot });
}

/** The titles of one theme, on a shelf with its name. */
export class BadgeTitleGroup extends Component {
  header!: Label;
  container!: Node;

  refresh(name: string): void {
    this.header.text = name;
  }

  getContainer(): Node {
    return this.container;
  }
}

export function badgeTitleGroup(parent: Node): BadgeTitleGroup {
  const node = well(parent, 640, 366, { name: 'group' });
  // Three plates of 202 and two gaps of 8 fill the 622 exactly. The anchor at the top lets further
  // rows grow downwards.
  const container = node.addChild(new Node({ name: 'titles', width: 622, y: 144, anchorY: 1 }));
  container.add(Layout, { flow: 'grid', spacingX: 8, spacingY: 12 });
  return node.add(BadgeTitleGroup, { header: tag(node, '', 'lilac', { y: 182, scale: 1.15 }).label, container });
}
