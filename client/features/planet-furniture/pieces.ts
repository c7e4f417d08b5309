import { reportFatalError } from '#core/analytics/analytics';
import { AssetHandler } from '#core/assets/asset-handler';
import { Log } from '#core/log';
import { assets, type Component, type Node, Picture } from '#engine';
import { EObtainType } from '#schema/furniture';
import { openDialog } from '#ui/dialog';
import { showPicture } from '#ui/loaded-picture';
import type { FurnitureCfg } from '../planet/planet.api';
import { guild } from './guild';
import { furnitureIcon, furniturePicture, newPiece, PlanetDressUpPopConfig, RAISED } from './planet-furniture.api';

/** How a guild comes by a piece. */
export const ways: Record<number, string> = {
  [EObtainType.Plain]: '每个星球都有',
  [EObtainType.Donation]: RAISED,
  [EObtainType.Shop]: '在星球装扮商店兑换',
  [EObtainType.DragonBoat]: '龙舟活动的奖励',
};

/** The path of a piece's picture. Empty without a piece, and for pieces that the table lacks. */
export function pictureOf(furnitureId = 0): string {
  const row = guild().getFurnitureCfg(furnitureId);
  return row ? furniturePicture(row.res) : '';
}

/** How many seconds a show waits for an icon. */
const PATIENCE = 10;

/** Loads a piece's icon, which stays as long as its owner. Undefined when it doesn't come in time. */
export function loadIcon(owner: Component, res: string): Promise<Picture | undefined> {
  const path = furnitureIcon(res);
  const coming = new AssetHandler(path, Picture, owner).loadAsync();
  const fail = (error: unknown) => void Log.Warn('家具图片加载失败', path, error);
  return owner.wait(coming.catch(fail), PATIENCE);
}

/** Shows a piece of the shop. If its picture can't be loaded at once, that is reported with `where`. */
export function showIcon(icon: Node, row: FurnitureCfg | undefined, where: string): void {
  const path = row ? furnitureIcon(row.res) : '';
  void showPicture(icon, path);
  if (row) assets.load(path, Picture).catch(() => reportFatalError({ payload: `${where}加载家具失败${row.name}` }));
}

/** Shows a piece that the guild has got. Resolves when the dialog is gone, also if it never loaded. */
export const presentFurniture = (piece: FurnitureCfg, desc?: string): Promise<void> =>
  openDialog(PlanetDressUpPopConfig.obtainNewFurniture, newPiece(piece, desc), { inTurn: true }).closed;
