import { assets, Component, type Label, Node, type NodeFields, Sprite } from '#engine';
import type { RaceRankCfg } from '#schema/race';
import { picture, text } from '#ui/kit';
import { hug } from '#ui/kit/hug';
import { texts } from '#ui/theme';
import { RaceDataManager } from '../race-data-manager';
import { isTopDivision } from '../race-seasons';
import { MOST_STARS, type StarBox, starBox } from './star-box';

export const TROPHY_ATLAS = 'race-trophies';

/** A step of a ladder as players see it: trophy, name and stars. */
export class Division extends Component {
  trophy!: Sprite;
  nameLabel!: Label;
  starBox!: StarBox;

  /** Returns the visible stars. */
  show(row: RaceRankCfg) {
    // The first step of the old ladders has no stars.
    const stars = row.level && RaceDataManager.instance.getRankStarCount(row.rankLevel, row.season);
    this.trophy.picture = assets.picture(`race/rank/trophy${row.icon}`);
    this.nameLabel.text = row.rankName;
    this.nameLabel.node.parent!.active = true;
    return this.starBox.show(isTopDivision(row) ? MOST_STARS + 1 : stars, row.level);
  }
}

/** The trophy's foot stands on the node's place; name and stars hang below it. */
export function division(parent: Node, fields?: NodeFields): Division {
  const node = parent.addChild(new Node({ name: 'division', ...fields }));
  const trophy = node.addChild(new Node({ name: 'trophy', anchorY: 0, y: -4 })).add(Sprite);
  const plate = picture(node, 'race/rank/plate', { name: 'plate', y: -38, active: false }).node;
  const nameLabel = text(plate, '', texts.heading, { y: 4 });
  hug(plate, nameLabel, 34, 230);
  return node.add(Division, { trophy, nameLabel, starBox: starBox(node, { y: -114 }) });
}
