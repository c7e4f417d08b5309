/*
 * Shows a visited guild's garden from data that the caller has already fetched. The circle starts
 * to open at once, while the tables of levels and costumes load; then the board, the button, the
 * furniture and the members are filled in. The join state is worked out once per filling and kept,
 * and a tap on the button goes by that kept state. Without visit data the page reports a failure
 * and closes.
 */
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import type { Dialogs } from '#core/res-config';
import { type Mask, tween } from '#engine';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiDialogCloseable } from '#ui/dialog';
import { type Button, paintButton } from '#ui/kit';
import { colours } from '#ui/theme';
import { PersonalInfo, type VisitData } from '../../personal-info/personal-info.api';
import { PlanetDataMgr } from '../manager/planet-data-mgr';
import { furnish } from '../room/furniture-pos';
import { memberFigure } from '../room/member-figure';
import type { Room } from '../room/room';
import { depthAt, SEATS, seatAt } from '../room/seats';
import { JoinState, joinStateOf, obstacles } from './join-state';
import { VisitMemberItem } from './visit-member-item';
import type { VisitPlanetInfoBoard } from './visit-planet-info-board';

type Data = Dialogs['personalVisitPlanetPop'];

/** Wide enough to show every corner of any screen. */
const OPEN = 2000;

/** A look into another guild's garden, with a button to ask for a place in it. */
export class DialogPlanetVisitPop extends UiDialogCloseable<Data> {
  room!: Room;
  board!: VisitPlanetInfoBoard;
  heads!: HeadAtlasDialogBase;
  joinBtn!: Button;
  /** The round window through which the garden comes into sight. */
  iris!: Mask;

  private joinState = JoinState.None;

  protected override onDestroy(): void {
    // PersonalInfo holds the visit's data beyond this page, so it is reset when the page goes.
    use(PersonalInfo)?.resetVisitData();
  }

  override show(data: Data): void {
    super.show(data);
    if (data.visitData) {
      this.reveal();
      void this.fill(data.visitData, data.selfInfo?.skin_num ?? 0);
    } else {
      tell('访问星球失败');
      this.close();
    }
  }

  private reveal(): void {
    const { iris } = this;
    const { node } = iris;
    const round = (): void => {
      // Half the width as the corner radius keeps the square a circle at every step: 800 wide
      // gives a radius of 400.
      iris.corners = node.width / 2;
    };
    iris.enabled = true;
    node.setSize(0, 0);
    tween(node)
      .to(0.5, { width: OPEN, height: OPEN }, { easing: 'sineIn', onStep: round })
      .call(() => {
        // Once open, the mask is switched off and the garden is no longer clipped.
        iris.enabled = false;
      })
      .start();
  }

  private async fill(visited: VisitData, costumes: number): Promise<void> {
    // Must come before the rest: the board looks up the guild's level, and joinStateOf the
    // capacity and the costumes required. A level that isn't found makes the board complain and
    // skips the check for a full guild.
    await this.wait(PlanetDataMgr.instance.loadCfg());
    this.board.refreshPlanetInfo(visited);
    this.offerJoin(visited, costumes);
    furnish(this.room.positions, visited.furniture);
    this.seat(visited);
  }

  private offerJoin(visited: VisitData, costumes: number): void {
    const { node, label, button } = this.joinBtn;
    this.joinState = joinStateOf(visited, costumes);
    const canJoin = this.joinState === JoinState.CanJoin;
    // Hidden only in the player's own guild. With any other obstacle the button turns pale but
    // still takes taps, so that join can tell the reason.
    node.active = this.joinState !== JoinState.SamePlanet;
    paintButton(this.joinBtn, canJoin ? 'coral' : 'white', 'large');
    label.node.opacity = canJoin ? 255 : 180;
    if (!canJoin) label.node.tint = colours.faded;
    button.onClick(() => this.join(visited.baseInfo.id), SECOND);
  }

  private join(planetId: string): void {
    const obstacle = obstacles[this.joinState];
    if (obstacle) tell(obstacle);
    // A refused tap leaves the page open. A permitted one closes it below without waiting for the
    // server's answer.
    if (this.joinState !== JoinState.CanJoin) return;
    void PlanetDataMgr.instance.joinPlanet({ planetId });
    this.close();
  }

  /** Seats the members table by table, in the order in which they joined. */
  private seat({ members }: VisitData): void {
    const { garden } = this.room;
    // Clears the figures of an earlier filling, which would otherwise sit beneath the new ones.
    for (const earlier of garden.getAllBelow(VisitMemberItem)) earlier.node.destroy();
    // Sorts a copy, because sort works in place and would reorder the visit's own list.
    for (const [index, member] of [...members].sort((one, other) => one.joinTime - other.joinTime).entries()) {
      // Tables and seats count from 1. With six seats to a table, index 5 gets table 1, seat 6,
      // and index 6 gets table 2, seat 1.
      const seat = seatAt(1 + Math.floor(index / SEATS.length), 1 + (index % SEATS.length));
      // When the seats run out, the latest to join go without a figure.
      if (!seat) return;
      const { node, parts } = memberFigure(garden);
      node.set({ ...seat, zIndex: depthAt(seat.y) });
      node.add(VisitMemberItem, parts).setMemberInfo(member);
      this.heads.setAvatar(parts.headNode, member.avatar);
    }
  }
}
