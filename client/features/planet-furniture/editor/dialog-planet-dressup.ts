/*
 * Lets players refurnish the lobby in place. A tap on a position selects it and raises the shelf
 * with the pieces of its type, and a tap on a piece shows it in the lobby at once and records it
 * in a `Draft`. `current`, `listed` and `chosen` carry the state between these taps, and
 * `showList` must run after they change. Saving passes the draft's changes to the lobby's
 * `finishCb`; cancelling passes nothing.
 */
import { type Node, type Particles, type ScrollView, stopTweens, TouchBlocker, tween } from '#engine';
import { EPlanetFurnitureType, type PlanetDressUpPos, PlanetFurniture } from '#messages/planet-furniture';
import { SECOND } from '#schema/times';
import { openDialog, type UiButton, UiDialog } from '#ui/dialog';
import type { DialogNodeSfSetter } from '#ui/dialog/dialog-node-sf-setter';
import type { Rows } from '#ui/rows';
import { ExitPlanetUIEvent } from '../../planet/planet.api';
import { finishGuide } from '../guides';
import { guild } from '../guild';
import { pictureOf } from '../pieces';
import { type DressUpData, PlanetDressUpPopConfig } from '../planet-furniture.api';
import { Draft, kinds } from './draft';
import { type FurnitureItem, ITEM, type ItemOwner } from './furniture-item';

/**
 * Low enough to hide the shelf: the tabs reach up to 296, so folded they end at -4, just below the
 * screen's edge.
 */
export const FOLDED = -300;
/**
 * The list entry that empties a position. It is recognised by identity, so a new empty piece would
 * not do.
 */
const NOTHING = new PlanetFurniture();

/** The editor for furniture, over the live lobby. Players tap a position there, and then choose a piece for it. */
export class DialogPlanetDressup extends UiDialog<DressUpData> implements ItemOwner {
  sfSetter!: DialogNodeSfSetter;
  bottomPanel!: Node;
  /** The tabs and red dots are in the order of `kinds`. */
  tabs: Node[] = [];
  redDots: Node[] = [];
  hand!: Node;
  scroll!: ScrollView;
  items!: Rows<FurnitureItem>;
  foldBtn!: UiButton;
  cancelBtn!: UiButton;
  saveBtn!: UiButton;
  changeEffect!: Particles;
  floorEffect!: Particles;

  private lobby!: DressUpData;
  private draft!: Draft;
  private current: PlanetDressUpPos | null = null;
  /** The type whose pieces the panel lists, also while it folds. */
  private listed = EPlanetFurnitureType.DefaultFurniture;
  /** A piece that waits for a position of its type. */
  private chosen: PlanetFurniture | null = null;

  override init(lobby: DressUpData): void {
    this.lobby = lobby;
    this.draft = new Draft(lobby.posArray);
    // The lobby's own buttons have to take taps while the editor is open.
    this.holder?.get(TouchBlocker)?.destroy();
    for (const position of lobby.dressUpPosCompArray)
      position.getButton().onClick(() => this.onPosition(position.id), SECOND);
    lobby.exPosBtn.onClick(() => this.fold(), SECOND);
    this.placeMarks();
    this.scheduleOnce(this.placeMarks);
  }

  /**
   * With a position of the right type selected, the piece goes there at once. Otherwise it waits
   * in `chosen` while the positions of its type shake, and `onPosition` places it.
   */
  onItem(piece: PlanetFurniture): void {
    const { current } = this;
    guild().markFurnitureSeen(piece.id);
    if (current && (piece === NOTHING || piece.type === current.type)) {
      // A tap on the piece that is already there must not count as a change, or cancelling would
      // ask for confirmation.
      if (piece.id !== current.furniture?.id) this.change(current, piece);
    } else if (piece !== NOTHING) {
      this.chosen = piece;
      for (const position of this.lobby.dressUpPosCompArray)
        position[position.type === piece.type ? 'shake' : 'stopSelectFrameAni']();
    }
    this.showList();
  }

  describe({ id }: PlanetFurniture): void {
    guild().markFurnitureSeen(id);
    this.showList();
    const data = { info: guild().getFurnitureCfg(id)!, sfSetter: this.sfSetter };
    openDialog(PlanetDressUpPopConfig.furnitureDescPop, data);
  }

  protected override onLoad(): void {
    this.foldBtn.onClick(() => this.fold(), SECOND);
    this.cancelBtn.onClick(() => this.cancel());
    this.saveBtn.onClick(() => this.finish(this.draft.changes), SECOND);
    ExitPlanetUIEvent.on(this.close, this);
  }

  protected override onDestroy(): void {
    // These buttons belong to the lobby and outlast the editor, so their handlers are replaced
    // with empty ones.
    const { dressUpPosCompArray, exPosBtn } = this.lobby;
    for (const button of [exPosBtn, ...dressUpPosCompArray.map((position) => position.getButton())])
      button.onClick(() => {});
  }

  private placeMarks(): void {
    const positions = this.lobby.dressUpPosCompArray;
    // Dots and positions are matched by index, so the lobby has to list its positions in the order
    // of `kinds`. Index 1 is the ornaments, where the guide's hand points.
    for (const [index, dot] of this.redDots.entries())
      dot.set(this.node.toLocal(positions[index]!.getRedDotWorldPos()));
    this.hand.set(this.node.toLocal(positions[1]!.node.worldPosition));
  }

  private onPosition(id: number): void {
    const position = this.draft.at(id);
    if (!position) return;
    // This compares with the former selection, so it has to run before `choose`. The shelf rises
    // from its fold, bounces when the type changes, and stays still for another position of the
    // same type.
    if (!this.current) this.movePanel().to(0.3, { y: 0 }, { easing: 'sineOut' }).start();
    else if (this.current.type !== position.type)
      this.movePanel().to(0.1, { y: 20 }).to(0.2, { y: 0 }, { easing: 'sineOut' }).start();
    if (this.listed !== position.type) this.scroll.scrollTo({ x: 0 });
    this.listed = position.type;
    this.choose(position);
    // The waiting piece is placed before `showList`, so that the list already marks it as placed.
    // It is dropped if the type doesn't match.
    if (this.chosen?.type === position.type) this.change(position, this.chosen);
    this.chosen = null;
    this.showList();
    for (const [index, tab] of this.tabs.entries()) tab.active = kinds[index]!.type === position.type;
    finishGuide('planetDressUp_ornaments');
  }

  private fold(): void {
    this.choose(null);
    this.movePanel().to(0.3, { y: FOLDED }).start();
    for (const { node } of [this.changeEffect, this.floorEffect]) node.active = false;
  }

  private movePanel() {
    // A quick second tap would otherwise leave two tweens pulling at the shelf.
    stopTweens(this.bottomPanel);
    return tween(this.bottomPanel);
  }

  private choose(current: PlanetDressUpPos | null): void {
    this.current = current;
    // Cancel and save share the bottom of the screen with the shelf, so they show only while
    // nothing is selected.
    for (const { node } of [this.cancelBtn, this.saveBtn]) node.active = !current;
    for (const position of this.lobby.dressUpPosCompArray) {
      position.stopSelectFrameAni();
      position.stopSparkling();
      if (position.id !== current?.id) continue;
      position.breath();
      position.sparkling();
    }
  }

  private showList(): void {
    const placed = this.current?.furniture?.id;
    const pieces = this.lobby.furnitureArray.filter(
      ({ id, type }) => type === this.listed && guild().getFurnitureCfg(id),
    );
    // The empty entry comes first, and only if the position holds a piece of a removable kind.
    // Tables and floors can be replaced but not removed.
    if (placed && kinds.find(({ type }) => type === this.listed)?.isRemovable) pieces.unshift(NOTHING);
    this.items.show(pieces.map((piece) => ({ piece, isPlaced: piece.id === placed, isChosen: piece === this.chosen })));
    this.scroll.content.width = ITEM.first + pieces.length * ITEM.pitch;
  }

  private change(position: PlanetDressUpPos, piece: PlanetFurniture): void {
    const shown = this.lobby.dressUpPosCompArray.find(({ id }) => id === position.id)!;
    shown.updateFurniture(this.lobby.sfSetter, pictureOf(piece.id));
    this.draft.put(position, piece);
    this.chosen = null;
    const isFloor = position.type === EPlanetFurnitureType.Floor;
    const effect = isFloor ? this.floorEffect : this.changeEffect;
    const burst = (): void => {
      effect.node.set({ ...this.node.toLocal(shown.node.worldPosition), active: true });
      effect.restart();
    };
    if (isFloor) burst();
    else this.scheduleOnce(burst, 0.06);
  }

  private cancel(): void {
    const closeCb = (isConfirmed: boolean) => isConfirmed && this.isValid && this.finish();
    // A position that was changed back still counts as a change, so the question appears then too.
    // The editor may close while the question is open, hence the check of `isValid`.
    if (this.draft.changes.length === 0) this.finish();
    else openDialog(PlanetDressUpPopConfig.cancelDressUpConfirm, { closeCb });
  }

  /**
   * Without `changes` the edits are discarded. Saving an untouched draft passes an empty array
   * instead, so the lobby can tell the two apart.
   */
  private finish(changes?: PlanetDressUpPos[]): void {
    this.close();
    finishGuide('planetDressUp_ornaments');
    this.lobby.finishCb(changes);
  }
}
