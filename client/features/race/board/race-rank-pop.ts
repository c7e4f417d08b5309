/*
 * Plays the board of one race room as a dialog. `init` writes the texts and builds a lane for each
 * seat, then queues the prizes of a finished race or hands out the emojis of today's. `animAfter`
 * starts a timeline, and `showPop` moves the lanes along it before it reveals the buttons; a tap
 * skips ahead. `init` has to run first, because `showPop` reads the lanes and the `canPlay` that
 * it leaves behind.
 */
import { reportFatalError, reportTACommon } from '#core/analytics/analytics';
import { use } from '#core/feature';
import { GAMETYPE } from '#core/game/game-type';
import { ResConfig } from '#core/res-config';
import { type Label, type Node, Timeline } from '#engine';
import { ItemType } from '#schema/items';
import type { RaceRankEntry } from '#schema/race';
import { ROOM_NUMBER_AT } from '#schema/race';
import { SECOND } from '#schema/times';
import type { AutoLayerContainerParentShowNotUpdate } from '#ui/auto-layer/auto-layer-container';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { openDialog, type UiButton, UiDialog } from '#ui/dialog';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { popIn } from '#ui/motion';
import { EventStartGame } from '../../hall/hall.api';
import { PersonalInfo } from '../../personal-info/personal-info.api';
import { RaceInfoType, type RaceRankData } from '../dialogs';
import { isOwn, RaceDataManager } from '../race-data-manager';
import { emojisOf } from './emojis';
import type { Board, RaceRankItem } from './race-rank-item';

/** The board of a room: ten lanes on which the racers run to where they are now, or were at midnight. */
export class RaceRankPop extends UiDialog<RaceRankData> implements Board {
  mask!: Node;
  skipTip!: Node;
  closeBtn!: UiButton;
  helpBtn!: UiButton;
  okBtn!: UiButton;
  playBtn!: UiButton;
  titleTxt!: Label;
  uidTxt!: Label;
  listCon!: Node;
  /** Adds the lane of a seat. */
  itemPf!: (seat: number) => RaceRankItem;
  autoLayer!: AutoLayerContainerParentShowNotUpdate;
  heads!: HeadAtlasDialogBase;

  private items: RaceRankItem[] = [];
  private canPlay = false;
  private timeline: Timeline | undefined;

  override init({ race_uid = '', list, hisList = [], type, isGameOver }: RaceRankData): void {
    const isToday = type === RaceInfoType.Today;
    // -1 when the player isn't in the list. `list[-1]` is undefined, which is why the reads below
    // use `?.`.
    const seat = list.findIndex(isOwn);
    const room = race_uid.slice(ROOM_NUMBER_AT);
    this.titleTxt.text = isToday ? '当前赛况' : '上次赛况';
    this.uidTxt.text = room && `${room} 号赛场`;
    // Picks the button that ends the show: playBtn only for today's race, not right after a game,
    // and not once the player stands at 100%.
    this.canPlay = isToday && !isGameOver && list[seat]?.percent !== 100;
    for (const { node } of [this.okBtn, this.playBtn, this.closeBtn, this.helpBtn]) node.active = false;
    this.skipTip.active = true;

    // When `init` runs again, the old timeline has to stop before the lanes that it moves are
    // destroyed.
    this.timeline?.stop();
    this.autoLayer.exportNodeAll();
    this.listCon.destroyChildren();
    // Builds all the lanes even if the list is shorter. An empty seat gets undefined as its entry.
    this.items = Array.from({ length: RaceDataManager.MaxItem }, (_, index) => {
      const item = this.itemPf(index);
      item.init(index, this, list[index]);
      item.setData(type, hisList[index]);
      return item;
    });
    this.autoLayer.importNode(this.listCon);

    if (!isToday) this.queueAwards(list[seat]?.award_list ?? []);
    else if (seat < 0) reportFatalError({ payload: 'race err, not find self' });
    else for (const [index, emoji] of emojisOf(list, hisList, seat)) this.items[index]!.setEmoji(emoji);
  }

  override animAfter(): void {
    this.timeline = new Timeline(this);
    void this.showPop(this.timeline);
  }

  showUserCard({ uid }: RaceRankEntry): void {
    // In the main queue the card would wait until this board closes.
    if (uid) use(PersonalInfo)?.showInfo({ uid }, false, 'race');
  }

  protected override onLoad(): void {
    // A tap can come before `animAfter` has made the timeline. Then it does nothing.
    for (const area of [this.mask, this.popNode!]) area.on('touchend', () => this.timeline?.skip(), this);
    this.okBtn.onClick(() => this.close());
    this.closeBtn.onClick(() => this.close());
    this.playBtn.onClick(() => {
      this.close();
      EventStartGame.emit(GAMETYPE.GAMEDAILY);
      reportTACommon('race_click', { action: 4 });
    }, SECOND);
    this.helpBtn.onClick(() => {
      reportTACommon('race_click', { action: 6 });
      openDialog(ResConfig.raceDailyAwardHelpPop);
    });
  }

  private async showPop(show: Timeline): Promise<void> {
    const { items } = this;
    await Promise.all(items.map((item) => item.run(show)));
    // Nothing awaits this, so it can't delay the buttons. It falls among the lanes' endings, which
    // start 0.06 apart: seat 0 at 0, seat 9 at 0.54.
    void show.wait(0.5).then(() => {
      for (const item of items) item.playSync();
    });
    await Promise.all(items.map((item, seat) => show.wait(0.06 * seat).then(() => item.animEnd(show))));
    this.skipTip.active = false;
    await show.play(popIn((this.canPlay ? this.playBtn : this.okBtn).node, { seconds: 0.5 }));
    // These two wait until the main button has popped in, so the board offers no way out while the
    // lanes still move.
    for (const { node } of [this.closeBtn, this.helpBtn]) node.active = true;
  }

  /** Queues the player's prizes behind the board, the lowest id first. The server paid them at midnight. */
  private queueAwards(awards: RaceRankEntry['award_list']): void {
    const turn = { inTurn: true, jumpQueue: true } as const;
    // Each dialog jumps ahead of the one queued before it, so the highest id goes in first: with
    // ids 3 and 7, 7 is queued and 3 then lands in front of it. The copy keeps `sort` from
    // reordering the entry's own list.
    for (const { id, count } of [...awards].sort((a, b) => b.id - a.id)) {
      const type = ItemDataManager.instance.getItemOnceCf(id)?.itemType;
      if (type === ItemType.block) openDialog(ResConfig.blockPackagePop, { list: [id] }, turn);
      if (type === ItemType.prop) openDialog(ResConfig.itemNewPop, { item_id: id, item_count: count }, turn);
    }
  }
}
