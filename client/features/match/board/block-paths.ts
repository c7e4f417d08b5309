import { use } from '#core/feature';
import { GameManager } from '#core/game/game-manager';
import { GAMETYPE } from '#core/game/game-type';
import { player } from '#core/player/player';
import { type BlockNode, EBlockMetaType, holdsPieces } from '#rules/block';
import { Block } from '../../block/block.api';
import { Topic } from '../../costume/costume.api';

/** Where the pictures are that everybody has. */
export const DailyBlockDir = 'block/daily';

/** Topic games have tiles of their own. */
function themeDir(): string {
  const { gameType } = GameManager.instance;
  const topic = gameType === GAMETYPE.GAMETOPIC && use(Topic)?.getTopicDataOnce(player.topicModel.topic_id);
  return topic ? `block/theme${topic.blockId}` : DailyBlockDir;
}

/** The faces in the running game, by type. They stay the same even if the player's choice arrives during it. */
let held = new Map<number, string>();

/** From now on these types keep their faces, and no others do. */
export function holdFaces(types: readonly number[]): void {
  held = new Map(types.map((type) => [type, chosenFace(type)]));
}

/** The face of blocks of a type. */
export const getBlockName = (type: number): string => held.get(type) ?? chosenFace(type);

/** The face that the player has chosen for a type. Topic games have their own. */
export function chosenFace(type: number): string {
  const theme = themeDir();
  const own = theme === DailyBlockDir ? use(Block)?.getGameSlotImagePath(type) : undefined;
  return own ?? `${theme}/block_${type}`;
}

export function getBlockBackgroundImagePath(block: BlockNode): string {
  if (block.metaType === EBlockMetaType.ColorChangedWhenCrush) return `${DailyBlockDir}/block_bg_change`;
  if (block.metaType === EBlockMetaType.Gold && holdsPieces(block)) return `${DailyBlockDir}/block_bg_gold`;
  return GameManager.instance.gameType === GAMETYPE.GAME_ThemeLevel
    ? `${DailyBlockDir}/block_bg_cake`
    : `${themeDir()}/block_bg`;
}

/** The shade over a covered block. */
export const getBlockMaskImagePath = (): string => `${themeDir()}/blackMask`;
