import { Component, type Label, Node, type NodeFields } from '#engine';
import { text } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { texts } from '#ui/theme';

export enum RankStarAni {
  /** An unlit star appears. */
  Star0 = 'Star0',
  /** The star lights up. */
  Star = 'Star',
  /** A lit star and an unlit one, without a change. */
  Star1 = 'Star1',
  Star2 = 'Star2',
}

/** A division with more stars shows a single one with their number. */
export const MOST_STARS = 4;
const PITCH = 80;

/** The stars of a division. */
export class StarBox extends Component {
  stars!: Spine[];
  /** The number of stars, such as "x7". */
  countLabel!: Label;

  /** Returns the visible stars. */
  show(count: number, lit: number): Spine[] {
    const isCounted = count > MOST_STARS;
    const shown = this.stars.slice(0, isCounted ? 1 : count);
    for (const [index, star] of this.stars.entries()) {
      star.node.active = index < shown.length;
      star.node.x = isCounted ? -PITCH / 2 : PITCH * (index - (count - 1) / 2);
      star.play(isCounted || index < lit ? RankStarAni.Star1 : RankStarAni.Star2).finish();
    }
    this.countLabel.node.active = isCounted;
    this.countLabel.text = `x${lit}`;
    return shown;
  }
}

export function starBox(parent: Node, fields?: NodeFields): StarBox {
  const node = parent.addChild(new Node({ name: 'stars', ...fields }));
  const stars = Array.from({ length: MOST_STARS }, () =>
    node.addChild(new Node({ name: 'star', active: false })).add(Spine),
  );
  for (const star of stars) void star.loadSpine('race/star');
  return node.add(StarBox, { stars, countLabel: text(node, '', texts.title, { name: 'count', x: 46, active: false }) });
}
