import { Feature } from '#core/feature';
import { type NoData, ResStruct } from '#core/res-config';
import type { Node } from '#engine';
import type { PlanetDressUpPos, PlanetFurniture } from '#messages/planet-furniture';
import type { UiButton } from '#ui/dialog';
import type { DialogNodeSfSetter } from '#ui/dialog/dialog-node-sf-setter';
import type { GetNewItemData } from '#ui/reward/dialog-get-new-item';

/** The furniture in the guild's lobby. It exists while the lobby does, if the server has opened furniture. */
export const LobbyDressup = new Feature<{
  getSfSetter(): DialogNodeSfSetter;
  /** Asks which furniture the guild has, and where it stands. Without a connection it asks as soon as there is one. */
  askAgain(): void;
}>();

/** The paths of a piece's picture and of its icon, by the `res` of its row. */
export const furniturePicture = (res: string): string => `planet-furniture/${res}`;
export const furnitureIcon = (res: string): string => `planet-furniture/icon/${res}`;

/** The description of a piece that the donation box has raised. */
export const RAISED = '完成星球装扮募捐后获得';

/** What `obtainNewFurniture` shows of a piece. Without `desc` it was raised by the donation box. */
export const newPiece = ({ name, res }: { name: string; res: string }, desc = RAISED): GetNewItemData => ({
  itemName: name,
  desc,
  sp: furnitureIcon(res),
});

/** A floor of this width is one picture; any other is a tile. */
export const WHOLE_FLOOR = 750;

/** A position of the lobby as the editor sees it. */
export interface EditedPosition {
  readonly id: number;
  readonly type: PlanetDressUpPos['type'];
  readonly node: Node;
  getRedDotWorldPos(): { x: number; y: number };
  getButton(): UiButton;
  updateFurniture(setter: DialogNodeSfSetter, path: string): void;
  breath(): void;
  shake(): void;
  stopSelectFrameAni(): void;
  sparkling(): void;
  stopSparkling(): void;
}

export interface DressUpData {
  furnitureArray: readonly PlanetFurniture[];
  posArray: readonly PlanetDressUpPos[];
  sfSetter: DialogNodeSfSetter;
  /** Takes taps everywhere in the lobby except on the positions. */
  exPosBtn: UiButton;
  /** The first three are a table, an ornament and the floor. */
  dressUpPosCompArray: readonly EditedPosition[];
  /** Gets the changes when the player saves, and nothing when they give up. */
  finishCb(changes?: PlanetDressUpPos[]): void;
}

export interface FurnitureDescData {
  info: { res: string; name: string; obtainType: number };
  sfSetter: DialogNodeSfSetter;
}

export interface FundraisingData {
  current: number;
  target: number;
  /** Lets a new piece fly to the chief. */
  playFlyItemAni(res: string): void;
}

const dressUp = <Data>(name: string) => new ResStruct<Data>(`pop-dialog/dialog-planet-dressup/prefab/${name}`);

/** The dialogs of furnishing and fundraising. */
export const PlanetDressUpPopConfig = {
  planetDressUpPop: dressUp<DressUpData>('dialog-planet-dressup'),
  furnitureDescPop: dressUp<FurnitureDescData>('dialog-planet-furniture-desc'),
  planetFundraisingPop: new ResStruct<FundraisingData>(
    'pop-dialog/dialog-planet-furniture-fundraising/prefab/dialog-planet-furniture-fundraising',
  ),
  obtainNewFurniture: dressUp<GetNewItemData>('dialog-dressup-get-new'),
  rulePop: dressUp<NoData>('dialog-dressup-rule'),
  rankPop: new ResStruct<NoData>('pop-dialog/dialog-planet-message/prefab/dialog-planet-donate-rank'),
  donationWelcome: dressUp<{ coolingPeriod: number }>('dialog-planet-donation-welcome'),
  cancelDressUpConfirm: dressUp<{ closeCb(confirmed: boolean): void }>('dialog-cancel-dress-confirm'),
};

declare module '#core/res-config' {
  interface Dialogs {
    planetShopBuySurePop: { furnitureId?: number; voucher?: number };
  }
}
