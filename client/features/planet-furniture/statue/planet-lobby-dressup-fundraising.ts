/*
 * Runs the statue's donation box from two streams: the general dress-up info and the answers to
 * donations. Both update the box, redraw the gauge and replay gifts that the player hasn't seen,
 * and the first info also presents missed pieces. Longer animations go through the lobby's queue
 * in state, while inTheAir keeps the gauge in step with the coins. A tap leads to a message, the
 * introduction or the donation dialog, depending on the box and the player.
 */
import { tell } from '#core/events/tell';
import { DateManager } from '#core/time/date-manager';
import { SECONDS_A_DAY } from '#core/time/dates';
import { Component, type Label, type Node, type Point, type Sprite, tween } from '#engine';
import {
  type Donation,
  type PlanetDressUpDonateBoxInfo,
  PlanetFurniture,
  PS2C_PlanetDressUpDonateAck,
  type PS2C_PlanetDressUpInfoAck,
} from '#messages/planet-furniture';
import { SECOND } from '#schema/times';
import { openDialog, PopManagerNew, type UiButton } from '#ui/dialog';
import { bounce } from '#ui/motion';
import { PlanetGuideE } from '../../planet/planet.api';
import { coin, ringIn, ringOut, twitch } from '../coins';
import { finishGuide } from '../guides';
import { guild, type Lobby, SUCCESS } from '../guild';
import type { PlanetLobbyDressup } from '../lobby/planet-lobby-dressup';
import { loadIcon, presentFurniture, ways } from '../pieces';
import { PlanetDressUpPopConfig } from '../planet-furniture.api';
import { coinsFor, type Donor, donorsSince } from './replay';

const { CoolingPeriod, DailyDonateLimit, FullFurniture, NotEnoughCoin } = PS2C_PlanetDressUpDonateAck.AckCode;
const reasons: Record<number, string> = {
  [CoolingPeriod]: '加入星球时间不足',
  [DailyDonateLimit]: '超出今日募捐上限',
  [FullFurniture]: '家具已满',
  [NotEnoughCoin]: '星球币不足',
};

/** The statue's donation box: it shows how full it is, replays gifts and new pieces, and leads to giving. */
export class PlanetLobbyDressupFundraising extends Component {
  state!: Lobby['state'];
  dressup!: PlanetLobbyDressup;
  button!: UiButton;
  icon!: Node;
  needle!: Node;
  label!: Label;
  /** Its origin is the donation box. */
  flyLayer!: Node;
  flySprite!: Sprite;

  /**
   * Holds the place until the first answer. A currFurnitureId of 0 means that the statue is full,
   * which these values would claim too, so onTap doesn't read the box before isKnown is set.
   */
  private box = { currDonation: 0, targetDonation: 100, coolingPeriod: 1, currFurnitureId: 0 };
  /** The player has tapped before the server's answer about the box. It counts when the answer comes. */
  private isTapped = false;
  private isKnown = false;
  /** Coins that the box holds already. The gauge shows them only when they have landed. */
  private inTheAir = 0;
  /** The time of the latest replayed gift. Answers still list it until the server knows that the player has seen it. */
  private replayedUntil = 0;
  private hasReplayed = false;

  protected override onLoad(): void {
    const { dressupInfo, donate } = guild().dressupEventMgr;
    dressupInfo.on(this.onInfo, this);
    donate.on(this.onDonation, this);
    this.button.onClick(() => this.onTap(), SECOND);
  }

  protected override onDisable(): void {
    // Otherwise a tap from before the statue was hidden could open a dialog much later, when an
    // answer arrives.
    this.isTapped = false;
  }

  protected override onDestroy(): void {
    // The layer hangs in the garden and not below this node, so it wouldn't be destroyed along
    // with it.
    this.flyLayer.destroy();
  }

  private async onInfo(info: PS2C_PlanetDressUpInfoAck): Promise<void> {
    // Any code but SUCCESS hides the whole statue, and the next good answer brings it back.
    this.node.active = info.code === SUCCESS;
    if (!this.node.active) return;
    this.take(info.donateBoxInfo);
    await this.wait(0.5);
    this.drawGauge();
    this.isKnown = true;
    // Don't interrupt players who have begun something else meanwhile.
    if (this.isTapped && !PopManagerNew.instance.hasAnyPop()) this.onTap();
    this.isTapped = false;
    if (this.hasReplayed) return;
    // Later answers still refresh the box and the gauge, but missed gifts and pieces are replayed
    // from the first one alone.
    this.hasReplayed = true;
    this.replay(info.donateBoxInfo?.donations);
    // Pieces made after the last confirmation are new to the player. They are queued from the
    // oldest to the newest, and filter has made a new array, so sorting leaves the answer's own
    // list alone.
    const unseen = info.furnitureInfo.filter(({ createTime }) => createTime > info.eventConfirmTime);
    for (const { id } of unseen.sort((one, other) => one.createTime - other.createTime))
      this.queue(`obtain-furniture-${id}`, () => this.present(id));
    guild().reqFinishDressUpEvent();
  }

  private onDonation({ code, obtainFurnitureId: id, donateBoxInfo }: PS2C_PlanetDressUpDonateAck): void {
    if (code !== SUCCESS) {
      tell(`募捐失败！${reasons[code] ?? ''}`);
      return;
    }
    const row = guild().getFurnitureCfg(id);
    // An id without a row brings no piece, and the answer then just updates the box.
    if (row) {
      this.dressup.addNewFurnitureInfo(
        new PlanetFurniture({ id, type: row.type, createTime: DateManager.instance.serverSeconds }),
      );
      this.playFlyItemAni(row.res);
    }
    this.take(donateBoxInfo);
    this.drawGauge();
    // Confirm nothing before the first replay, or it would leave out what the player has missed.
    if (!this.hasReplayed) return;
    this.replay(donateBoxInfo?.donations);
    guild().reqFinishDressUpEvent();
  }

  private take(box?: PlanetDressUpDonateBoxInfo | null): void {
    if (box) this.box = box;
  }

  private get isFull(): boolean {
    return this.box.currFurnitureId === 0;
  }

  private drawGauge(): void {
    const { currDonation, targetDonation } = this.box;
    // The box may hold less than what is still flying, for example 20 with 50 in the air. The
    // gauge then shows 0 and not -30.
    const shown = Math.max(0, currDonation - this.inTheAir);
    this.label.text = this.isFull ? '敬请期待' : `${shown}/${targetDonation}`;
    if (this.isFull) this.needle.active = false;
    else this.needle.angle = -80 + 80 * Math.min(1, shown / targetDonation);
  }

  private queue(key: string, play: () => Promise<void>): void {
    // done is called when the promise resolves, but not when it rejects. An animation that can't
    // be played should therefore return early, as present and flyToChief do.
    this.state.pushAni({ key, target: this, startCb: (done) => void play().then(done) });
  }

  private replay(donations: readonly Donation[] = []): void {
    // The later time counts, since the confirmed one may lag behind and gifts would fly twice. A
    // gift from exactly that time is left out.
    const donors = donorsSince(donations, Math.max(this.replayedUntil, guild().lastConfirmDressUpEventTime));
    if (donors.length === 0) return;
    // There is at least one donor here, so the list isn't empty and the maximum is a real time.
    this.replayedUntil = Math.max(...donations.map(({ donateTime }) => donateTime));
    this.queue('donation-fly-gold', async () => {
      // The filter also starts the flights, each donor 0.1 seconds after the one before. Donors
      // who have left still use up their turn.
      const thrown = donors.filter((donor, index) => this.throwCoins(donor, 0.1 * index));
      // Half a second is the flight of the first coin without a delay. If nobody could throw,
      // there is nothing to wait for.
      if (thrown.length > 0) await this.wait(0.5);
      ringIn();
    });
  }

  /** False for donors who have left the guild. */
  private throwCoins({ userId, amount }: Donor, delay: number): boolean {
    const from = this.placeOf(userId);
    if (!from) return false;
    const { x, y } = from;
    const worths = coinsFor(amount);
    // The box includes the gift already, so the gauge first steps back and then climbs with each
    // landing. A gift of 250 flies as five coins of 50: a box of 600 shows 350, then 400, and 600
    // after the last.
    this.inTheAir += amount;
    this.drawGauge();
    for (const [index, worth] of worths.entries()) {
      // A scale of 0 hides the coin until its delay is over. It starts 100 above the mibo's
      // position and ends at the layer's origin.
      const node = coin(this.flyLayer, 60, { x, y: y + 100, scale: 0 });
      tween(node)
        .delay(delay + 0.1 * index)
        .set({ scale: 1 })
        .bezierTo(0.5, [
          { x: (2 * x) / 3, y: 450 },
          { x: x / 3, y: 400 },
          { x: 0, y: 0 },
        ])
        .call(() => {
          this.inTheAir -= worth;
          this.drawGauge();
          twitch(this.icon);
          node.destroy();
        })
        .start();
    }
    if (userId !== guild().getPlanetOwnerInfo()?.userId) ringOut(worths.length);
    return true;
  }

  private async present(furnitureId: number): Promise<void> {
    const row = guild().getFurnitureCfg(furnitureId);
    const icon = row && (await loadIcon(this, row.res));
    // Without a row or a picture there is nothing to present, and returning lets the queue go on.
    if (!row || !icon) return;
    await this.wait(presentFurniture(row, ways[row.obtainType]));
    guild().recordNoWatchFurniture(furnitureId);
    await this.flyToChief(row.res);
  }

  private playFlyItemAni(res: string): void {
    this.queue('fly-furniture-to-cheif', () => this.flyToChief(res));
  }

  /**
   * The one sprite serves all these flights, so both callers reach this through the queue. It gets
   * its picture at the start and loses it at the end.
   */
  private async flyToChief(res: string): Promise<void> {
    const { flySprite } = this;
    const picture = await loadIcon(this, res);
    const chief = guild().getPlanetOwnerInfo()?.userId ?? '';
    // Looked up after the picture has loaded, because the chief may have moved or left in the
    // meantime.
    const to = this.placeOf(chief);
    if (!picture || !to) return;
    // Keeps the arc high even for a chief who stands low: a y of 40 counts as 100, which puts the
    // curve's control points at 200 and 150.
    const top = Math.max(to.y, 100);
    flySprite.picture = picture;
    flySprite.node.setPosition(0, 0);
    await tween(flySprite.node)
      .bezierTo(0.5, [{ x: to.x / 3, y: 2 * top }, { x: to.x / 1.5, y: 1.5 * top }, to])
      .start();
    flySprite.picture = null;
    const mibo = this.state.memberMap.get(chief);
    if (mibo) bounce(mibo.node);
  }

  /** Where a member's mibo stands, seen from the box. */
  private placeOf(userId: string): Point | undefined {
    const mibo = this.state.memberMap.get(userId);
    return mibo && this.flyLayer.toLocal(mibo.node.worldPosition);
  }

  private onTap(): void {
    // Before the box is known a tap is just noted. onInfo repeats it with isKnown set, which
    // clears the note here.
    this.isTapped = !this.isKnown;
    if (this.isTapped) return;
    const { currDonation: current, targetDonation: target, coolingPeriod } = this.box;
    // Days are fractions: someone who joined 36 hours ago has 1.5, too few for a period of 2.
    const days = (DateManager.instance.serverSeconds - (guild().getPlanetOwnInfo()?.joinTime ?? 0)) / SECONDS_A_DAY;
    finishGuide('fundRaising_fundRaisingBtn');
    // The order decides what the player learns first. A full statue comes before everything else,
    // and newcomers get the introduction even while they may not give yet.
    if (this.isFull) tell('星球装扮已满，敬请期待');
    else if (!(guild().guideMask & PlanetGuideE.DressUpNew)) {
      const onSeen = () => guild().updateGuide(PlanetGuideE.DressUpNew);
      openDialog(PlanetDressUpPopConfig.donationWelcome, { coolingPeriod }, { onSeen });
    } else if (days < coolingPeriod) tell(`加入星球${coolingPeriod}天后才可进行募捐哦～`);
    else {
      // The dialog can outlive the statue, so validity is checked when it calls back, not when it
      // opens.
      const playFlyItemAni = (res: string) => this.isValid && this.playFlyItemAni(res);
      openDialog(PlanetDressUpPopConfig.planetFundraisingPop, { current, target, playFlyItemAni });
    }
  }
}
