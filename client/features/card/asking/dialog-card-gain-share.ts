/*
 * Shows the season's cards bag by bag, marks one as chosen and asks the guild or friends for it,
 * depending on `shareGainType`. `init` loads the tables first and then takes the collection that
 * is there or requests one. Either way it passes through `onModuleInfo` to `fill`, and so does a
 * collection that comes later. Each fill builds the cards anew and selects again, so the choice is
 * kept by card id and not by item. A successful ask tells the caller and closes the dialog.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { type Label, type Node, stopTweens, tween } from '#engine';
import { SECOND } from '#schema/times';
import { type UiButton, UiDialogCloseable } from '#ui/dialog';
import { copiesIn } from '../album/counts';
import { CardShareGainType } from '../card.api';
import { type CardItem, cardItem } from '../face/card-item';
import { CardDataMgr } from '../manager/card-data-mgr';
import { ANSWER_WAIT } from '../manager/refusals';
import type { CardAskData, CardModuleInfo } from '../pop-config';

const CARD_SCALE = 0.88;
const PITCH = { x: 200, y: 258 };

/** Lets the player choose a card of the season, and asks friends or the guild for it. */
export class DialogCardGainShare extends UiDialogCloseable<CardAskData> {
  labelTitle!: Label;
  itemCon!: Node;
  shareGainBtn!: UiButton;
  /** These two mark the chosen card: one lies in front of it, the other behind it. */
  selectFlag!: Node;
  selectFlagBottom!: Node;
  lastBagBtn!: UiButton;
  nextBagBtn!: UiButton;

  private readonly cards = CardDataMgr.instance;
  private data: CardAskData = {};
  private info?: CardModuleInfo;
  private bagIndex = 0;
  private selected?: CardItem;

  private get asksGuild(): boolean {
    return this.data.shareGainType === CardShareGainType.Planet;
  }

  protected override onLoad(): void {
    this.cards.eventMgr.onModuleInfoArrive.on(this.onModuleInfo, this);
    this.shareGainBtn.onClick(() => void this.ask(), SECOND);
    this.lastBagBtn.onClick(() => this.browse(-1), SECOND);
    this.nextBagBtn.onClick(() => this.browse(1), SECOND);
  }

  override async init(data?: CardAskData): Promise<void> {
    if (!data) return void this.close();
    this.data = data;
    this.labelTitle.text = this.asksGuild ? '选择一张卡牌，向星球好友求赠。' : '选择一张卡牌，向好友求赠。';
    // The tables may have failed to load when the game started, though the collection is here.
    await this.wait(this.cards.loadCfg());
    const info = this.cards.getCardModuleInfo();
    if (info) this.onModuleInfo(info);
    else void this.cards.reqCardModuleInfo();
  }

  override onTouchCloseBtn(): void {
    super.onTouchCloseBtn();
    // Only a tap on the close button tells false. After a successful ask `close` is called
    // directly, so the caller doesn't get false after true.
    this.data.shareCallback?.(false);
    this.cards.readAllNewCard();
    reportTACommon('card_ask_panel', { desc: 'click_x' });
  }

  private onModuleInfo(info?: CardModuleInfo): void {
    this.info = info;
    if (info?.currentCardBagIds.length === 0) tell('活动未开启');
    if (info?.currentCardBagIds.length) this.fill(info);
    else this.close();
  }

  private browse(step: number): void {
    const count = this.info?.currentCardBagIds.length ?? 0;
    if (count < 2) return;
    // Adding the count keeps the sum from going negative: with three bags, a step back from 0
    // gives (0 + 3 - 1) % 3 = 2.
    this.bagIndex = (this.bagIndex + count + step) % count;
    this.fill(this.info!);
  }

  private fill(info: CardModuleInfo): void {
    const bags = info.currentCardBagIds;
    this.itemCon.destroyChildren();
    // A newer collection may have fewer bags than the index expects; then the first bag is shown.
    const items = this.cards.getCardCfgList(bags[this.bagIndex] ?? bags[0]!).map(({ cardId }, place) => {
      // Three in a row, counted from the middle: place 0 lies at (-200, 258), place 4 at (0, 0).
      const [x, y] = [((place % 3) - 1) * PITCH.x, (1 - Math.floor(place / 3)) * PITCH.y];
      const item = cardItem(this.itemCon, { x, y, scale: CARD_SCALE });
      item.setData(cardId, copiesIn(info, cardId), true, () => this.select(item));
      return item;
    });
    // With counts of 2, 1 and 0 the third card is marked; among equals the first one wins. For an
    // empty bag this is Infinity, nothing is found, and the marks are hidden.
    const fewest = Math.min(...items.map((item) => item.getCount()));
    // The player may have chosen a card before the collection came.
    const chosen = items.find(({ cardId }) => cardId === this.selected?.cardId);
    this.select(chosen ?? items.find((item) => item.getCount() === fewest));
  }

  private select(item?: CardItem): void {
    this.selected = item;
    for (const flag of [this.selectFlag, this.selectFlagBottom]) {
      // An earlier motion may still be running and would pull the mark away from its new values.
      stopTweens(flag);
      flag.active = item !== undefined;
      if (!item) continue;
      // The marks and the cards' container share a parent, and the container isn't shifted, so the
      // card's position fits the mark as it is. The mark shrinks from 2.64 to 0.88.
      flag.set({ x: item.node.x, y: item.node.y, opacity: 0, scale: 3 * CARD_SCALE });
      tween(flag).to(0.1, { opacity: 255, scale: CARD_SCALE }).start();
    }
  }

  private async ask(): Promise<void> {
    if (!this.selected) return void tell('请先选择卡牌');
    const { cards, asksGuild } = this;
    // Taken before the wait, because a new collection may change the selection meanwhile.
    const { cardId } = this.selected;
    if (asksGuild) reportTACommon('card_planet', { action: 2, count: cardId });
    else reportTACommon('card_ask_panel', { desc: 'click_ask', action: cardId });
    // The close buttons are locked along with the ask button, for as long as `ANSWER_WAIT` at
    // most.
    this.setButtons(false);
    const asking = asksGuild ? cards.reqShareGainCardByIdPlanet(cardId) : cards.reqShareGainCardByIdActivity(cardId);
    await this.wait(asking, ANSWER_WAIT);
    this.setButtons(true);
    // The player needn't wait any longer, but a late yes still counts.
    if (!(await this.wait(asking))) return;
    this.data.shareCallback?.(true);
    this.close();
    tell(asksGuild ? '求赠成功' : '分享成功');
  }

  private setButtons(areEnabled: boolean): void {
    for (const button of [this.shareGainBtn, ...this.closeBtnArray]) button.setState(areEnabled);
  }
}
