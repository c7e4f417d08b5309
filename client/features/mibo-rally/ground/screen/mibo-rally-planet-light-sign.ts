/*
 * Draws a lit sign with the owner's face and the guild's name, in one of two layouts. The player's
 * own ground gets a detailed block with level, members and experience, and any other ground a
 * rough one with the guild's ID and the owner's name. Both ways go through showBlock, which
 * switches the blocks and remembers the own record. The level table loads after the component
 * starts, so a detailed sign drawn too early is drawn again from that record.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Component, type Label, Node, type NodeFields } from '#engine';
import type { FarmRoomTeam, PlayerInfo, RS2C_PlayerInfo } from '#messages/rally';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { fill, picture, text } from '#ui/kit';
import { swing } from '#ui/motion';
import { colours, type TextStyle, texts } from '#ui/theme';
import { Planet } from '../../../planet/planet.api';
import { type MiboRallyHead, rallyHead } from '../parts/mibo-rally-head';
import { image } from '../parts/pictures';

const USUAL_CAPACITY = 20;

/** The sign in lights that tells whose ground this is, and of which guild. */
export class MiboRallyPlanetLightSign extends Component {
  planetNameLabel!: Label;
  planetIdLabel!: Label;
  planetMemberAmountLabel!: Label;
  planetLevelLabel!: Label;
  planetExpLabel!: Label;
  planetExpProgress!: Node;
  detailedDataNode!: Node;
  roughDataNode!: Node;
  planetIdLabel2!: Label;
  nameLabel!: Label;
  /** On other grounds the owner's name has a line of its own, because visitors look for it. */
  ownerLabel!: Label;
  head!: MiboRallyHead;
  atlasComp!: HeadAtlasDialogBase;

  /**
   * False until the level table has loaded. Until then a level that isn't found is expected, and
   * no toast complains about it.
   */
  private hasLevels = false;
  /** The record that the detailed block shows. Null while that is hidden. */
  private own: RS2C_PlayerInfo | null = null;

  /** For the player's own ground. */
  setPlanetInfo(info: RS2C_PlayerInfo): void {
    const { planetName, planetId, planetMembers, planetLevel, planetExp } = info;
    const level = use(Planet)?.getLevelCfgByLevel(planetLevel);
    if (!level && this.hasLevels) tell(`未找到等级配置信息${planetLevel}`);
    // Stays 0 when the level is unknown or has no further step. Both cases show MAX and a full
    // bar.
    const need = level?.levelExp ?? 0;
    this.showBlock(info, planetName);
    this.planetIdLabel.text = `ID:${planetId}`;
    // The operator also replaces a maximum of 0, so 7 members without level data read (7/20).
    this.planetMemberAmountLabel.text = `(${planetMembers}/${level?.maxMember || USUAL_CAPACITY})`;
    this.planetLevelLabel.text = `${planetLevel}级`;
    this.planetExpLabel.text = `${planetExp}/${need > 0 ? need : 'MAX'}`;
    // With 150 of 600 points the bar is scaled to 0.25. With 700 of 600 it stops at 1, so it can't
    // run out of its frame.
    this.planetExpProgress.scaleX = need > 0 ? Math.min(planetExp / need, 1) : 1;
    this.setPlayerInfo(info.groundState?.owner);
  }

  /** For any other ground. */
  setRoughPlanetInfo(planet: FarmRoomTeam | undefined, owner: PlayerInfo): void {
    // Passing null forgets the own record, so a level table that arrives during a visit doesn't
    // turn the sign back to the player's guild.
    this.showBlock(null, planet?.planetName ?? '');
    this.planetIdLabel2.text = planet ? `ID:${planet.planetId}` : '';
    this.setPlayerInfo(owner);
  }

  protected override async onStart(): Promise<void> {
    this.hasLevels = await this.wait(use(Planet)?.loadCfg() ?? Promise.resolve(false));
    // Repeats the drawing with real levels, but only if the detailed block is the one on show.
    if (this.own) this.setPlanetInfo(this.own);
  }

  private showBlock(own: RS2C_PlayerInfo | null, planetName: string): void {
    this.own = own;
    this.detailedDataNode.active = own !== null;
    this.roughDataNode.active = own === null;
    this.nameLabel.node.active = own !== null;
    this.planetNameLabel.text = planetName;
  }

  private setPlayerInfo(owner: PlayerInfo | undefined): void {
    // Both labels are filled whichever block is shown. An absent owner empties them, so no earlier
    // name is left behind.
    for (const label of [this.nameLabel, this.ownerLabel]) label.text = owner?.nickname ?? '';
    // The head is built inactive, and appears with the first owner data.
    this.head.node.active = true;
    this.head.setPlayerInfo(owner, this.atlasComp);
  }
}

/** Where the words begin, right of the face, and how long they may be. */
const LEFT = -98;
const LINE = 308;

export function lightSign(parent: Node, atlasComp: HeadAtlasDialogBase, fields?: NodeFields): MiboRallyPlanetLightSign {
  const node = parent.addChild(new Node({ name: 'sign', ...fields }));
  picture(node, image('sign'), { y: -17 });
  swing(picture(node, image('sign-bulbs'), { y: -17 }).node, 0.7, { opacity: 0 }, { opacity: 255 });
  const left = { height: 34, anchorX: 0, align: 'left' } as const;
  const line = (above: Node, words: string, x: number, y: number, width: number) =>
    text(above, words, texts.small, { ...left, x, y, width, overflow: 'shrink' });
  const name = (above: Node, y: number, width: number, style: Partial<TextStyle>) =>
    text(above, '', { ...texts.bare, ...style }, { ...left, x: LEFT, y, width, overflow: 'name' });
  const head = rallyHead(node, 88, { x: -160, y: 15, active: false });
  const nameLabel = text(node, '', texts.small, { x: -160, y: -44, width: 102, height: 32, overflow: 'name' });
  const planetNameLabel = name(node, 38, 208, { colour: colours.sun });

  const detailed = node.addChild(new Node({ name: 'detailed', active: false }));
  // The bar starts at -98 + 84 = -14 and is 308 - 84 = 224 wide, so it ends at 210, where a full
  // line also ends. Its anchor is on the left, so scaling makes it grow to the right.
  const bar = { x: LEFT + 84, y: -41, width: LINE - 84, height: 26, anchorX: 0 };
  fill(detailed, colours.ink, bar);
  const planetExpProgress = fill(detailed, colours.lilacEdge, bar);
  const rough = node.addChild(new Node({ name: 'rough', active: false }));
  return node.add(MiboRallyPlanetLightSign, {
    atlasComp,
    head,
    nameLabel,
    planetNameLabel,
    planetExpProgress,
    detailedDataNode: detailed,
    planetMemberAmountLabel: line(detailed, '(0/0)', LEFT + 214, 36, LINE - 214),
    planetIdLabel: line(detailed, 'ID:0', LEFT, -3, LINE),
    planetLevelLabel: line(detailed, '0级', LEFT, -41, 78),
    planetExpLabel: text(detailed, '0/0', texts.small, { x: bar.x + bar.width / 2, y: bar.y, scale: 0.9 }),
    roughDataNode: rough,
    planetIdLabel2: line(rough, 'ID:0', LEFT, -3, LINE),
    ownerLabel: name(rough, -42, LINE, { size: 30 }),
  });
}
