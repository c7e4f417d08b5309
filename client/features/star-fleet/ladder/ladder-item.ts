/*
 * Builds and fills one row of the ladder, used both in the list and for the player's own guild.
 * `show` fills everything from a `LadderRow`, while `updateRank` can also be called alone when
 * just the place changes. Colours depend on the state and are repainted when it differs from the
 * last one.
 */
import { assets, Component, type Label, Node, type NodeFields, Sprite } from '#engine';
import type { SpaceshipRankTeam } from '#messages/star-fleet';
import { picture, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { FOLDER, part } from '../race/parts';

/**
 * The values are indexes into `looks`, so both must keep the same order.
 */
export enum DialogStarFleetRankLadderItemDisplayState {
  Normal = 0,
  Self = 1,
  Top = 2,
}

export interface LadderRow {
  /** The guild's place, from 1. With 0 or less it has none. */
  rank: number;
  entry: SpaceshipRankTeam;
  state: DialogStarFleetRankLadderItemDisplayState;
}

const { ink, white, sun } = colours;
/** The colours of a row, by its state. */
const looks = [
  { ground: white, namePlate: ink, idPlate: 0xe5e5e5, words: ink },
  { ground: ink, namePlate: 0x333333, idPlate: 0x333333, words: white },
  { ground: sun, namePlate: ink, idPlate: white, words: ink },
];
const MEDALS = 3;

/** A guild's place, name, number and score. */
export class DialogStarFleetRankLadderItem extends Component {
  ground!: Node;
  namePlate!: Node;
  idPlate!: Node;
  medal!: Sprite;
  rankLabel!: Label;
  nameLabel!: Label;
  idLabel!: Label;
  scoreLabel!: Label;

  /**
   * Undefined until the first `refreshColor`, so that even `Normal`, which is 0, gets painted
   * once.
   */
  private state: DialogStarFleetRankLadderItemDisplayState | undefined;

  show({ rank, entry, state }: LadderRow): void {
    this.updateRank(rank);
    this.nameLabel.text = entry.PlanetName || `星球${entry.PlanetId}`;
    this.idLabel.text = entry.PlanetId;
    this.scoreLabel.text = `${entry.score}`;
    this.refreshColor(state);
  }

  /**
   * Medal and number share one spot, so one gives way to the other. Place 2 shows `badge-2` and
   * hides its number, place 4 shows "4", and 0 or -1 shows a dash without a medal.
   */
  updateRank(rank: number): void {
    const hasMedal = rank > 0 && rank <= MEDALS;
    this.rankLabel.text = rank > 0 ? `${rank}` : '-';
    this.rankLabel.node.active = !hasMedal;
    this.medal.picture = hasMedal ? assets.picture(`${FOLDER}/badge-${rank}`) : null;
  }

  refreshColor(state: DialogStarFleetRankLadderItemDisplayState): void {
    if (state === this.state) return;
    this.state = state;
    const { ground, namePlate, idPlate, words } = looks[state]!;
    this.ground.tint = ground;
    this.namePlate.tint = namePlate;
    this.idPlate.tint = idPlate;
    // The name is left out: its plate is dark in all three states, so it keeps the white it was
    // made with.
    for (const { node } of [this.rankLabel, this.idLabel, this.scoreLabel]) node.tint = words;
  }
}

/** Needs the atlases `fleet-race` and `guild-race`. */
export function ladderItem(parent: Node, fields?: NodeFields): DialogStarFleetRankLadderItem {
  const node = parent.addChild(new Node({ name: 'guild', width: 600, height: 84, ...fields }));
  const plate = (x: number, width: number) => picture(node, 'guild-race/plate', { x, width, height: 44 }).node;
  const line = (name: string, x: number, width: number, overflow: Label['overflow'] = 'shrink') =>
    text(node, '', texts.note, { name, x, width, height: 40, overflow, tint: white });
  picture(node, 'guild-race/card-rim', { width: 600, height: 84 });
  // Drawn after the rim and 6 smaller each way, which leaves 3 of the rim visible on every side.
  const ground = picture(node, 'guild-race/card', { name: 'bg', width: 594, height: 78 }).node;
  part(node, 'score', { x: 166, scale: 0.8 });
  return node.add(DialogStarFleetRankLadderItem, {
    ground,
    namePlate: plate(-98, 216),
    idPlate: plate(76, 116),
    medal: node.addChild(new Node({ name: 'medal', x: -252, scale: 1.15 })).add(Sprite),
    rankLabel: text(node, '', texts.body, { name: 'rank', x: -252 }),
    nameLabel: line('name', -98, 200, 'name'),
    idLabel: line('id', 76, 104),
    scoreLabel: line('points', 238, 98),
  });
}
