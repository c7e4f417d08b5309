/*
 * Builds the rows and the list that the rally's rankings share. `rankList` makes the list and, if
 * wanted, one loader for the faces; `rankRow` builds a row's nodes and attaches an item of the
 * given kind. When the list shows an entry, the item's `init` writes it through `write`, and
 * `markOwn` sets the colours. To rank something else, add a subclass of `RankItem` and pass it as
 * `kind`.
 */
import { Component, type Label, type Node, type NodeFields } from '#engine';
import type { CampMushroomRankEntry, FarmMemberContribution, FarmTeamContribution } from '#messages/rally';
import { avatar } from '#ui/avatar/avatar-views';
import { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { picture, row, text } from '#ui/kit';
import { type Medal, medal } from '#ui/medal';
import { type Row, rows } from '#ui/rows';
import { colours, texts } from '#ui/theme';

/**
 * Null for a ranking without faces, so whoever uses it must check first.
 */
type Heads = HeadAtlasDialogBase | null;

/** One place of a ranking. */
abstract class RankItem<Entry> extends Component {
  place!: Medal;
  face!: Node;
  nameLabel!: Label;
  amountLabel!: Label;

  abstract init(entry: Entry, index: number, heads: Heads): void;

  /**
   * Sets the colours in both cases, so a row that was marked turns plain again when called with
   * false.
   */
  markOwn(isOwn: boolean): void {
    this.node.tint = isOwn ? colours.nightEdge : colours.white;
    for (const { node } of [this.nameLabel, this.amountLabel]) node.tint = isOwn ? colours.white : colours.ink;
  }

  protected write(index: number, name: string, amount: number): void {
    // `index` counts from 0 and the medal from 1: the first row shows place 1. The entries must
    // come sorted, since nothing here compares amounts.
    this.place.show(index + 1);
    this.nameLabel.text = name;
    this.amountLabel.text = `${amount}`;
  }
}

/** A guild mate and their ingots. */
export class MiboRallyMemberContributionRankItem extends RankItem<FarmMemberContribution> {
  init(member: FarmMemberContribution, index: number, heads: Heads): void {
    this.write(index, member.nickname, member.score);
    heads?.setAvatar(this.face, member.avatar);
  }
}

/** A giver and their mushrooms. */
export class MiboRallyMushroomContributionRankItem extends RankItem<CampMushroomRankEntry> {
  init(giver: CampMushroomRankEntry, index: number, heads: Heads): void {
    this.write(index, giver.nickname, giver.cnt);
    heads?.setAvatar(this.face, giver.avatar);
  }
}

/** A guild and its ingots. */
export class TeamRankItem extends RankItem<FarmTeamContribution> {
  /**
   * Takes no `heads`, because guild rows keep the planet picture that `rankRow` gives them.
   */
  init({ planetName, score }: FarmTeamContribution, index: number): void {
    this.write(index, planetName, score);
  }
}

type ItemKind<Entry> = new () => RankItem<Entry>;

function rankRow<Entry>(parent: Node, kind: ItemKind<Entry>, icon: string, heads: Heads): Row<Entry> {
  const node = row(parent, 600, 96, { name: 'info-bg' });
  // The name label spreads this first and sets its own `overflow` after it, so there 'name' wins
  // over 'shrink'.
  const room = { y: 3, height: 48, overflow: 'shrink', align: 'left' } as const;
  picture(node, icon, { x: 158, y: 4, width: 50, height: 50 });
  const item = node.add(kind, {
    place: medal(node, { x: -246, y: 3 }),
    face: heads ? avatar(node, 72, { x: -164, y: 3 }) : picture(node, 'ui/icon-planet', { x: -164, y: 3 }).node,
    nameLabel: text(node, '', texts.line, { name: 'name-label', x: 6, width: 240, ...room, overflow: 'name' }),
    amountLabel: text(node, '', texts.line, { name: 'integral-label', x: 234, width: 96, ...room }),
  });
  return { node, show: (entry, index) => item.init(entry, index, heads), markOwn: (isOwn) => item.markOwn(isOwn) };
}

/** The list of a ranking, with the picture of what it counts. */
export function rankList<Entry>(
  parent: Node,
  kind: ItemKind<Entry>,
  { icon, height, hasFaces = true, ...fields }: NodeFields & { icon: string; height: number; hasFaces?: boolean },
) {
  // One loader serves all rows of the list. Its absence also makes `rankRow` put a planet where
  // the face would be.
  const heads = hasFaces ? parent.add(HeadAtlasDialogBase, { atlasConfig: { x: 1024, y: 96 } }) : null;
  return rows(parent, 600, height, (list) => rankRow(list, kind, icon, heads), fields);
}
