/*
 * Runs the dialog in which the player can put on the title of the current activity. `init` picks
 * the title and one of three scenes: two activities have their own, while the others, or none at
 * all, use the tile. A new mibo is then put into that scene, in the player's costume and with a
 * flag. Equipping sends the request through `changeTitle` and closes the dialog at once, so the
 * outcome isn't seen here.
 */
import { MiboMoveKey } from '#core/events/emit-key';
import { use } from '#core/feature';
import { rnd } from '#core/random';
import type { Dialogs } from '#core/res-config';
import { events, type Label, type Node } from '#engine';
import type { Net } from '#net/socket/net';
import { AchievementId, MaxFlagId, titleOfActivity } from '#schema/world';
import { type UiButton, UiDialog } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import type { Spine } from '#ui/mascot/spine';
import { Costume } from '../../../costume/costume.api';
import { MiboWorldDataManager } from '../../data/mibo-world-data-manager';
import { changeTitle } from '../../journal/change-title';
import type { MiboMoveItemUi } from '../../map/mibo/mibo-move-item-ui';
import type { TileEffects } from '../tile-effects';

/**
 * `net` is optional, so the dialog can also be opened just to be looked at, without a connection.
 */
declare module '#core/res-config' {
  interface Dialogs {
    worldFlagPop: { net?: Net };
  }
}

/** The title on offer while no activity runs. */
const FIRST_TITLE = 1;
/**
 * The rate at which the tile's effect is played in this dialog.
 */
const BIG = 2;

/** Offers the title of the activity whose set the player has completed, and shows them wearing it. */
export class WorldFlagPop extends UiDialog<Dialogs['worldFlagPop']> {
  closeBtn!: UiButton;
  equipBtn!: UiButton;
  title!: Label;
  textLabel!: Label;
  miboUIPrefab!: (box: Node) => MiboMoveItemUi;
  /** The scene of the winter's dream. */
  ghostNode!: Node;
  ghostMiboBox!: Node;
  ghostSpine!: Spine;
  /** The scene of the dreaming flowers. */
  schoolSeasonNode!: Node;
  schoolSeasonMiboBox!: Node;
  schoolSeasonBgSpine!: Spine;
  /** The scene of every other title: its tile. */
  tileNode!: Node;
  tileMiboBox!: Node;
  tileEffects!: TileEffects;

  /**
   * The title that is offered and later asked for. `setItem` sets it before any scene is built, as
   * the tile's flag reads it.
   */
  maxFlagId = FIRST_TITLE;
  private net: Net | undefined;
  /**
   * Set by the first request and not cleared again, so a second call of `changeTitle` sends
   * nothing.
   */
  private isLocked = false;

  override init({ net }: Dialogs['worldFlagPop'] = {}): void {
    // The methods that set up a scene only turn their own on, so all three are turned off first.
    for (const scene of [this.ghostNode, this.schoolSeasonNode, this.tileNode]) scene.active = false;
    this.net = net;
    this.setItem();
    this.equipBtn.onClick(() => this.equip());
    this.closeBtn.onClick(() => this.close());
  }

  setItem(): void {
    const world = MiboWorldDataManager.instance;
    const activity = world.achievementId;
    this.maxFlagId = activity ? titleOfActivity(activity) : FIRST_TITLE;
    // The tables may lack this title. The name then stays empty, and the tile is asked to play
    // type 0.
    const offer = world.getTitleCfg(this.maxFlagId);
    if (activity === AchievementId.WinterDream) this.setMaskedBall();
    else if (activity === AchievementId.DreamFlower) this.setChessBoard();
    else this.setTile(offer?.type ?? 0);
    this.title.text = offer?.titleName ?? '';
    this.textLabel.text = '';
  }

  setMaskedBall(): void {
    this.ghostNode.active = true;
    this.createGeneralMibo(this.ghostMiboBox, MaxFlagId.FourSeasons);
    this.ghostSpine.playInto('entry_02', 'idle_02');
  }

  setChessBoard(): void {
    this.schoolSeasonNode.active = true;
    this.createGeneralMibo(this.schoolSeasonMiboBox, MaxFlagId.EarlyWinterTale);
    // One number serves both names, so an entry leads into the idle of the same look: 2 gives
    // `entry_02` and `idle_02`.
    const look = rnd(1, 2);
    this.schoolSeasonBgSpine.playInto(`entry_0${look}`, `idle_0${look}`);
  }

  createGeneralMibo(box: Node, titleId: number): void {
    // Loops over a copy, since destroying a child can change `children` on the way. Clearing the
    // box first keeps a repeated call from leaving two mibos in it.
    for (const earlier of [...box.children]) earlier.destroy();
    const { mibo, worldFlag } = this.miboUIPrefab(box).init();
    this.loadSkin(use(Costume)?.getCurrentSkinId(), mibo, 'Jump1');
    worldFlag.setId(titleId);
  }

  loadSkin(skinId = 1, mibo: Mibo, animation = 'Jump4'): void {
    // The parameter's default covers only undefined; the `||` turns an id of 0 into costume 1 as
    // well.
    mibo.wear(skinId || 1, animation);
  }

  /** Asks the server for the title. The player wears it once the server has agreed. */
  changeTitle(): void {
    if (this.isLocked) return;
    this.isLocked = true;
    void changeTitle(this.net, this.maxFlagId);
  }

  private setTile(titleType: number): void {
    this.tileNode.active = true;
    this.createGeneralMibo(this.tileMiboBox, this.maxFlagId);
    this.tileEffects.play(titleType, BIG);
  }

  private equip(): void {
    events.emit(MiboMoveKey.closeDynamic);
    this.changeTitle();
    this.close();
  }
}
