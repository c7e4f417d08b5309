/*
 * Makes one tab of the ladder and switches its looks between chosen and not chosen. The tab
 * doesn't decide that itself: a tap reports its level through `onClick`, and the dialog answers by
 * calling `refreshState` on all its tabs with the level that is chosen.
 */
import { Component, type Label, Node } from '#engine';
import type { StarFleetSegmentConfig } from '#schema/star-fleet';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/dialog';
import { text } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { colours, texts } from '#ui/theme';
import { part } from '../race/parts';

const { ink, white } = colours;

/** A tab of the ladder: a segment's trophy in its alcove. */
export class DialogStarFleetRankLadderTab extends Component {
  light!: Node;
  icon!: Node;
  label!: Label;
  rankLevel = 0;

  /**
   * Meant to run once for each tab, since it adds a button to the node.
   */
  init({ rankLevel, rankName }: StarFleetSegmentConfig, onClick: (level: number) => void): void {
    this.rankLevel = rankLevel;
    this.node.name = `tab_${rankLevel}`;
    this.label.text = rankName;
    void showPicture(this.icon, `star-fleet/rank-ladder/icon/${rankLevel}`);
    this.node.add(UiButton).onClick(() => onClick(rankLevel), 0.5 * SECOND);
    // Segment levels other than 0 start as not chosen, until the dialog picks one.
    this.refreshState(0);
  }

  refreshState(selected: number): void {
    const isSelected = selected === this.rankLevel;
    // Ground and words swap the same two colours, so the text stands out either way.
    const [ground, words] = isSelected ? [ink, white] : [white, ink];
    this.light.active = isSelected;
    this.node.tint = ground;
    this.label.node.tint = words;
    this.label.outline = isSelected ? texts.label.outline! : null;
  }
}

export function ladderTab(parent: Node): DialogStarFleetRankLadderTab {
  const node = part(parent, 'alcove');
  return node.add(DialogStarFleetRankLadderTab, {
    light: part(node, 'alcove-light'),
    icon: node.addChild(new Node({ name: 'trophy', y: 14, width: 124, height: 128 })),
    label: text(node, '', texts.label, { y: -66 }),
  });
}
