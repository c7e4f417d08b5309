import { TEvent } from '#core/events/t-event';
import { Feature } from '#core/feature';
import type { Reward } from '#ui/reward/keepers';

/** The looks of blocks: themes of pictures, and which of them the player owns and plays with. */
export const Block = new Feature<BlockManager>();

/** The player plays with other pictures now. */
export const EquipTopicBlock = new TEvent();

/** A picture for blocks. */
export interface BlockCfg {
  blockId: number;
  /** Its theme; 0 for the pictures that everybody has. */
  topicType: number;
  /** The type of blocks that it stands for in its theme, from 1. */
  slot: number;
  topicName: string;
  /** The place in lists. */
  order: number;
  /** How players get it, as rich text. */
  access: string;
}

/** Blocks go by their `blockId`, faces by the type that a block has on the board. */
export interface BlockManager {
  /** Reads the table, and begins to ask what the player has. */
  loadBlockCfg(): Promise<void>;
  getOnceBlockCfg(id: number): BlockCfg | undefined;
  /** The pictures of a theme. */
  getTopicCfgMap(theme: number): readonly BlockCfg[];

  /** The path of a picture; nothing for a block that this version doesn't know. */
  getBlockPath(id: number): string | undefined;
  /** What a face shows to this player. */
  getSlotImagePath(face: number): string | undefined;
  /** What it shows in the running game: challenges for a costume may bring their own theme. */
  getGameSlotImagePath(face: number): string | undefined;
  /** Whether the player's own pictures stay in such challenges. */
  useOwnBlock: boolean;

  /** The pictures of the block-moving game, by its 40 slots. */
  getZandorIconPath(slot: number): string | undefined;
  /** Asks for them. Rejects with a reason for the player. */
  reqZandorSlots(): Promise<void>;

  /** The player got blocks. */
  addBlock(ids: readonly number[]): void;
  /** The player has looked at new blocks. */
  eliminateRed(ids: readonly number[]): void;
  /** Gives blocks and shows them; before them the card that was paid with. */
  showAwardBlock(rewards: readonly Reward[], paidWith?: number, independentQueue?: string): void;
}
