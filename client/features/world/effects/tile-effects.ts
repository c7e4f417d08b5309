import { Component, Node, type NodeFields } from '#engine';
import { AchieveTitleType } from '#schema/world';
import { listed } from './effect-prefab';
import { members } from './tile/members';
import type { TileEffect } from './tile/tile-effect';

/** The effects of one tile's ground, of which one runs at a time. */
export class TileEffects extends Component {
  /** By the type of their title. */
  readonly members = new Map<number, TileEffect>();

  /** Does nothing for titles without an effect. */
  play(titleType: number, rate: number): void {
    this.members.get(titleType)?.play(rate);
  }

  stop(): void {
    for (const member of this.members.values()) member.stop();
  }

  /** Removes all effects at once, and also their parts that lie above the mibos. */
  drop(): void {
    for (const member of this.members.values()) member.drop();
  }

  /** A tile that waits in a pool holds nothing, and leaves nothing on the map. */
  protected override onDisable(): void {
    this.drop();
  }
}

/** Gives a clearing its effects, around its middle. Nothing is loaded before one of them is played. */
export function tileEffects(parent: Node, fields?: NodeFields): TileEffects {
  const effects = new Node({ name: 'effects', ...fields }).add(TileEffects);
  for (const { title, field, prefabName, prefab, place } of members) {
    const member = place(effects.node.addChild(new Node(field)));
    member.prefabName = listed(prefabName, prefab);
    effects.members.set(AchieveTitleType[title], member);
  }
  parent.addChild(effects.node);
  return effects;
}
