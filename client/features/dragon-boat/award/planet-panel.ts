/*
 * Shows the guild in its boat and turns its voucher count into the state of a box. Each time the
 * panel is enabled without an answer it requests the vouchers; the first answer fills the sign,
 * the boat and the progress bar. If there are enough vouchers, the furniture appears, with an
 * unveiling the first time and already standing afterwards. A stored mask value remembers that the
 * unveiling was shown.
 */
import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Log } from '#core/log';
import { BoneFollower, Component, type Label, Node, type ProgressBar, TouchBlocker, tween } from '#engine';
import type { PS2C_DragonBoatFurnitureVoucher_Ack as VoucherAck } from '#messages/dragon-boat-race';
import { openDialog, UiButton } from '#ui/dialog';
import { picture, progress, text } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import type { Spine } from '#ui/mascot/spine';
import { texts } from '#ui/theme';
import { type FurnitureCfg, Planet } from '../../planet/planet.api';
import { furnitureIcon, newPiece, PlanetDressUpPopConfig } from '../../planet-furniture/planet-furniture.api';
import type { GuildBoat } from '../boat/guild-boats';
import { DragonBoatDataMgr, EDragonBoatActivityMaskValue } from '../dragon-boat-data-mgr';
import { figure } from '../figure';
import { playerOf } from '../room/room-model';
import { infoBoard } from './info-board';
import { waterStrips, waveEffect } from './wave-effect';

const race = DragonBoatDataMgr.instance;
const { noFirstShowFurniture } = EDragonBoatActivityMaskValue;
/** Seconds after which the box opens though the furniture's picture hasn't loaded. */
const PATIENCE = 20;

/** The guild in its boat, and the box in which its vouchers become a piece of furniture. */
export class DragonBoatAwardPlanetPanel extends Component {
  boatItem!: GuildBoat;
  boatBodyNode!: Node;
  waters: Node[] = [];
  boxBtn!: UiButton;
  boxProgressBar!: ProgressBar;
  boxProgressLabel!: Label;
  /** Takes all touches during the unveiling. */
  maskNode!: Node;
  boxSkeleton!: Spine;
  /** The piece of furniture as it rises out of the box, and as it stands afterwards. */
  furnitureIcon!: Node;
  boxOpenedFurnitureIcon!: Node;
  boxOpenedNode!: Node;

  /** The vouchers have come. The panel asks for them only once. */
  private hasAnswer = false;
  private isVoucherFull = false;

  /**
   * The dialog calls this synchronously after it makes the panel. An answer can arrive only after
   * an await, so these zeros can't overwrite one.
   */
  init(): void {
    this.boxProgressBar.progress = 0;
    this.boxProgressLabel.text = '0/0';
    this.setOpened(false);
    waveEffect(this.waters, this.boatBodyNode);
  }

  protected override onLoad(): void {
    // The text is chosen at the time of the touch, so it follows the answer that arrives later.
    // The button itself claims nothing.
    this.boxBtn.onClick(() =>
      tell(this.isVoucherFull ? '已领取，球长、球管理可在俺的小星球里查看' : '集齐所需限定星球装扮兑换券后领取'),
    );
  }

  protected override onEnable(): void {
    // Runs again when the player returns to this tab, so a request that brought no `ack` gets
    // another try.
    if (!this.hasAnswer) void this.fetchVouchers();
  }

  private async fetchVouchers(): Promise<void> {
    const { ack } = await this.wait(race.reqVoucherRewardInfo());
    if (ack) this.onGetVoucherInfo(ack);
  }

  private onGetVoucherInfo({ num, needNum, furnitureId, planetInfo }: VoucherAck): void {
    // A player who changes tabs quickly has asked twice. The second answer must not cut the unveiling short.
    if (this.hasAnswer) return;
    this.hasAnswer = true;
    this.showGuild(planetInfo);
    // Guards against a division by zero: 3 of 10 vouchers give 0.3, and a need of 0 leaves the bar
    // empty.
    this.boxProgressBar.progress = needNum > 0 ? num / needNum : 0;
    this.boxProgressLabel.text = `${num}/${needNum}`;
    // Without `num > 0`, an answer of 0/0 would count as full and open the box.
    this.isVoucherFull = num > 0 && num >= needNum;
    if (this.isVoucherFull) void this.showFurniture(furnitureId);
  }

  private showGuild(guild: VoucherAck['planetInfo']): void {
    // `||` also replaces an empty id or name, which `??` would let through.
    const planetId = guild?.planetId || '10001';
    const name = guild?.name || '星球10001';
    const playerList = (guild?.members ?? []).map((member) => playerOf(member, 1));
    // The sign shows at least level 1 and one member, even if the answer has no guild.
    const info = {
      level: guild?.level || 1,
      planetId,
      name,
      memberCount: playerList.length || 1,
      exp: guild?.exp ?? 0,
    };
    void infoBoard(this.node, { y: -366 }).setPlanetInfo(info);
    // The boat was hidden when the panel was built, so it doesn't appear before its crew is known.
    this.boatItem.node.active = true;
    this.boatItem.initBoat({
      id: 10001,
      rank: 0,
      updateTime: 0,
      province: '',
      planetName: name,
      planetId,
      rewardAmount: 0,
      playerList,
    });
  }

  private async showFurniture(id: number): Promise<void> {
    const planet = use(Planet);
    await this.wait(Promise.resolve(planet?.loadCfg()));
    const piece = planet?.getFurnitureCfg(id);
    if (!piece) {
      Log.Error('竟然找不到家具', id);
      // Without a configuration there is no picture to show, so the box stays shut.
      return;
    }
    // Loading starts before the branch because both ways need the pictures. Only the unveiling
    // waits for them; a box that is already open gets them as they arrive.
    const pictures = this.loadPictures(piece);
    const mask = race.maskValueMgr;
    // If there is no mask manager, this counts as not yet shown: the unveiling plays and isn't
    // remembered.
    if (mask?.getValueAt(noFirstShowFurniture)) this.setOpened(true);
    else {
      await pictures;
      // If the player has changed the tab meanwhile, the unveiling and its flag wait until they come back.
      await this.wait(0);
      // Set before the animation, so an unveiling that is broken off isn't played again.
      mask?.changeMaskValueAt(true, noFirstShowFurniture);
      await this.unveil(piece);
    }
  }

  private async loadPictures({ res, name }: FurnitureCfg): Promise<void> {
    const icons = [this.furnitureIcon, this.boxOpenedFurnitureIcon];
    // Both nodes show the same picture: one rises out of the box, the other stands in the opened
    // view.
    const pictures = Promise.all(icons.map((node) => showPicture(node, furnitureIcon(res))));
    // A load that takes too long is reported but not thrown, so the unveiling goes on without the
    // picture.
    if (!(await this.wait(pictures, PATIENCE))) reportFatalError({ payload: `龙舟活动星球奖励加载家具失败${name}` });
  }

  private async unveil(piece: FurnitureCfg): Promise<void> {
    this.maskNode.active = true;
    reportTACommon('dragon_click', { action: 28 });
    // The piece is built at scale 0 and appears 2.5 seconds into the box's animation, which runs
    // alongside this tween.
    tween(this.furnitureIcon).delay(2.5).set({ scale: 1 }).start();
    await this.boxSkeleton.play('GettoPlanet');
    this.maskNode.active = false;
    // The swap comes after the animation, because it hides the skeleton that plays it.
    this.setOpened(true);
    openDialog(PlanetDressUpPopConfig.obtainNewFurniture, newPiece(piece));
  }

  private setOpened(isOpened: boolean): void {
    // The opened view and the box's skeleton exclude each other, so exactly one of the two nodes
    // is active.
    this.boxOpenedNode.active = isOpened;
    this.boxSkeleton.node.active = !isOpened;
  }
}

const PIECE = { width: 180, height: 180 };

export function planetPanel(
  parent: Node,
  strip: string,
  guildBoat: (parent: Node) => GuildBoat,
): DragonBoatAwardPlanetPanel {
  const node = new Node('planet-panel');
  const waters = waterStrips(node, strip, [250, -170]);
  // The outer node holds the boat's place at 50, while the inner one is handed to `waveEffect`, so
  // the two positions don't interfere.
  const boatBodyNode = node.addChild(new Node({ name: 'mooring', y: 50 })).addChild(new Node('bobbing'));
  const boatItem = guildBoat(boatBodyNode);
  boatItem.node.active = false;

  const box = node.addChild(new Node({ name: 'box', y: -130, width: 220, height: 220 }));
  picture(box, 'dragon-boat-boards/pad', { y: -76 });
  const boxSkeleton = figure(box, 'box', { y: -70 }, 'idle');
  // Follows a bone of the box, so the piece hung below it moves with the animation.
  const table = boxSkeleton.node.addChild(new Node('table')).add(BoneFollower, { bone: 'Table2' }).node;
  const boxOpenedNode = box.addChild(new Node({ name: 'opened', y: 20 }));
  picture(boxOpenedNode, 'dragon-boat-boards/glory');
  const boxProgressBar = progress(node, { y: -266, width: 340 });
  picture(boxProgressBar.node, 'dragon-boat/voucher', { x: -180, width: 86, height: 62, angle: 10 });
  // The cover must reach beyond the page's window.
  const maskNode = parent.parent!.addChild(new Node({ name: 'cover', width: 4000, height: 4000, active: false }));
  maskNode.add(TouchBlocker);

  const panel = node.add(DragonBoatAwardPlanetPanel, {
    boatItem,
    boatBodyNode,
    waters,
    boxBtn: box.add(UiButton),
    boxProgressBar,
    boxProgressLabel: text(boxProgressBar.node, '', texts.label),
    maskNode,
    boxSkeleton,
    furnitureIcon: table.addChild(new Node({ name: 'piece', ...PIECE, scale: 0 })),
    boxOpenedFurnitureIcon: boxOpenedNode.addChild(new Node({ name: 'piece', ...PIECE })),
    boxOpenedNode,
  });
  // The page joins the tree last, when its children and the component's fields are complete.
  parent.addChild(node);
  return panel;
}
