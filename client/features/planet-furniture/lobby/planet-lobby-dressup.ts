/*
 * Keeps the lobby's furniture in step with the server and lets the player edit it. A snapshot of
 * the guild's info starts the first request, and its answer fills `posInfo` and `furnitureInfo`,
 * from which the positions are drawn without animation. Later changes come through `onChange` and
 * are animated. `openEditor` hands the same lists to the editor, and `finish` sends what the
 * editor gives back. `isInDoubt` links these steps: it holds until an answer comes, and again
 * after a save whose outcome is unknown, and lets the next snapshot ask again.
 */
import { tell } from '#core/events/tell';
import { Log } from '#core/log';
import {
  type PlanetDressUpPos,
  PlanetFurniture,
  type PS2C_PlanetDressUpAck,
  type PS2C_PlanetDressUpInfoAck,
} from '#messages/planet-furniture';
import { NO_ANSWER } from '#net/ask';
import { openDialog, PopManagerNew, type UiButton } from '#ui/dialog';
import type { DialogNodeSfSetter } from '#ui/dialog/dialog-node-sf-setter';
import { Guest } from '#ui/place';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import {
  ExitPlanetUIEvent,
  GUILD_LIMIT,
  PlanetDressUpStartEvent,
  PlanetGuideCodeEvent,
  PlanetInfoInitEvent,
} from '../../planet/planet.api';
import { chooseGuideStep } from '../guides';
import { guild, type Lobby, SUCCESS } from '../guild';
import { pictureOf } from '../pieces';
import { LobbyDressup, PlanetDressUpPopConfig } from '../planet-furniture.api';
import type { PlanetLobbyDressupPos } from './planet-lobby-dressup-pos';

const dialogs = PopManagerNew.instance;

/** Shows the guild's furniture in the lobby, opens the editor over it, and saves its changes. */
export class PlanetLobbyDressup extends Guest<'planet/room'> {
  sfSetter!: DialogNodeSfSetter;
  /** A button that covers the whole lobby, beneath the frames of the positions. */
  exPosBtn!: UiButton;
  /** Builds the statue and the positions, and returns the positions. */
  build!: (lobby: Lobby) => PlanetLobbyDressupPos[];

  private dressUpPosArray: PlanetLobbyDressupPos[] = [];
  /** The manager holds these same two lists. */
  private posInfo: PlanetDressUpPos[] = [];
  private furnitureInfo: PlanetFurniture[] = [];
  private isServerDataError = false;
  private isInitialised = false;
  /** It isn't known what the server has, so the next connection asks. */
  private isInDoubt = true;

  getSfSetter(): DialogNodeSfSetter {
    return this.sfSetter;
  }

  /**
   * The flag is set before the request, so if no answer comes, a later snapshot asks once more
   * through `onSnapshot`.
   */
  askAgain(): void {
    this.isInDoubt = true;
    guild().reqDressUpInfo();
  }

  /**
   * Pushes into the list instead of replacing it, because others hold the same array and would be
   * left with the old one. A piece whose id is listed already is not added twice.
   */
  addNewFurnitureInfo(piece: PlanetFurniture): void {
    if (this.furnitureInfo.some(({ id }) => id === piece.id)) Log.Warn('已经存在该家具了', piece.id);
    else this.furnitureInfo.push(piece);
  }

  updateAllFurnitures(immediate = false): void {
    for (const position of this.posInfo) this.draw(position, immediate);
  }

  /**
   * `setEnable` also ends the loops of the frames and the sparkling, so nothing of the editor goes
   * on moving after it is switched off.
   */
  toggleDressUpNodes(isOn: boolean): void {
    for (const position of this.dressUpPosArray) position.setEnable(isOn);
    this.exPosBtn.node.active = isOn;
  }

  closeAllPop(): void {
    for (const res of Object.values(PlanetDressUpPopConfig)) dialogs.close(res);
  }

  protected override onLoad(): void {
    // With furniture closed, both red dot counts are set to 0 and the node goes away before
    // anything is registered, so this view never becomes `LobbyDressup.manager`.
    if (!guild().getOpenStatus('planetDressUpStatus')) {
      for (const path of ['furniture,table', 'furniture'] as const)
        RedDotManager.instance.setRedDotCount(`game,planet,planetInfo,planetDressUp,${path}`, 0);
      this.node.destroy();
      return;
    }
    LobbyDressup.manager = this;
    const { dressupInfo, furnitureUpdate } = guild().dressupEventMgr;
    dressupInfo.on(this.onInfo, this);
    furnitureUpdate.on(this.onChange, this);
    PlanetInfoInitEvent.on(this.onSnapshot, this);
    PlanetDressUpStartEvent.on(this.openEditor, this);
    PlanetGuideCodeEvent.on(chooseGuideStep, this);
    ExitPlanetUIEvent.once(this.closeAllPop, this);
    // The positions have to be built before the next two steps: `toggleDressUpNodes` walks this
    // array, and the answer to a snapshot is drawn into it.
    this.dressUpPosArray = this.build(this.host);
    this.toggleDressUpNodes(false);
    // This view is loaded by itself, and may come after the snapshot.
    if (this.host.state.ownMibo) this.onSnapshot();
  }

  protected override onDestroy(): void {
    // Another view may have registered itself meanwhile, so only this view's own entry is taken
    // back.
    if (LobbyDressup.manager === this) LobbyDressup.manager = undefined;
  }

  private onSnapshot(): void {
    // Later snapshots ask for the furniture only while it is in doubt, and never again for the
    // guide.
    if (this.isInitialised) {
      Log.Info('已经初始化了');
      if (this.isInDoubt) guild().reqDressUpInfo();
      return;
    }
    this.isInitialised = true;
    this.scheduleOnce(() => {
      guild().reqDressUpInfo();
      guild().reqGuide();
    }, 0.1);
  }

  private onInfo({ code, posInfo, furnitureInfo }: PS2C_PlanetDressUpInfoAck): void {
    // An error code settles the doubt as well, because the server has answered. `openEditor` then
    // stops at `isServerDataError`.
    this.isInDoubt = false;
    if (code !== SUCCESS) {
      this.isServerDataError = true;
      return;
    }
    this.posInfo = posInfo;
    this.furnitureInfo = furnitureInfo;
    this.updateAllFurnitures(true);
  }

  private async openEditor(): Promise<void> {
    // On a slow line the furniture may not be known yet.
    if (this.isInDoubt && this.posInfo.length === 0) {
      // `wait` takes seconds, hence the division. When the limit passes without an answer, the
      // list is still empty and the check below tells the player.
      await this.wait(guild().dressupEventMgr.dressupInfo.once(), GUILD_LIMIT / 1000);
      // The player may have begun something else meanwhile.
      if (!this.isRunning || dialogs.hasAnyPop()) {
        if (this.isInDoubt) this.askAgain();
        return;
      }
    }
    // An empty list without an error counts as no answer: the player is told and a new request
    // goes out. After an error code there is only the log entry.
    if (this.isServerDataError || this.posInfo.length === 0) {
      Log.Warn('装饰服务数据有问题，不打开页面');
      if (!this.isServerDataError) {
        tell(NO_ANSWER);
        this.askAgain();
      }
      return;
    }
    const { state, ui, donationNode } = this.host;
    const {
      furnitureInfo: furnitureArray,
      posInfo: posArray,
      dressUpPosArray: dressUpPosCompArray,
      sfSetter,
      exPosBtn,
    } = this;
    // The editor may call back when this view is gone, and then nothing is sent or drawn.
    const finishCb = (changes?: PlanetDressUpPos[]) => this.isValid && void this.finish(changes);
    const editor = openDialog(PlanetDressUpPopConfig.planetDressUpPop, {
      furnitureArray,
      posArray,
      sfSetter,
      exPosBtn,
      dressUpPosCompArray,
      finishCb,
    });
    const toggle = (isOn: boolean): void => {
      state.isDressUping = isOn;
      this.toggleDressUpNodes(isOn);
      // Read anew each time, since members come and go meanwhile.
      const members = [...state.memberMap.values()].map(({ node }) => node);
      for (const node of [ui, donationNode, ...members]) node.active = !isOn;
    };
    toggle(true);
    await this.wait(editor.closed);
    toggle(false);
    state.reJumpAllMibo();
  }

  /**
   * No changes means that the player gave up, so the stored furniture is drawn again in place of
   * what was tried on. Positions that show the right path already skip this in `updateFurniture`.
   * After a successful save nothing is drawn here, as `onChange` handles what the server
   * announces.
   */
  private async finish(changes: PlanetDressUpPos[] = []): Promise<void> {
    if (changes.length === 0) {
      this.updateAllFurnitures();
      return;
    }
    const { failure } = await this.wait(guild().reqFurnitureChange(changes));
    if (!failure) return;
    this.updateAllFurnitures();
    // The save may have counted, or not.
    if (failure.kind !== 'refused') this.askAgain();
  }

  /** Called for the changes of all members. */
  private onChange({ code, posInfos }: PS2C_PlanetDressUpAck): void {
    if (code !== SUCCESS) return;
    // The stored entry is changed in place, so all holders of the list see the new furniture. Ids
    // that aren't in the list are skipped, as happens before the first answer.
    for (const { id, furniture } of posInfos) {
      const stored = this.posInfo.find((position) => position.id === id);
      if (stored) this.draw(Object.assign(stored, { furniture: new PlanetFurniture(furniture ?? {}) }));
    }
  }

  /**
   * Without a piece the path is empty, which makes `updateFurniture` clear the position. An id
   * that has no position in this lobby is ignored.
   */
  private draw({ id, furniture }: PlanetDressUpPos, immediate = false): void {
    this.dressUpPosArray
      .find((each) => each.id === id)
      ?.updateFurniture(this.sfSetter, pictureOf(furniture?.id), immediate);
  }
}
