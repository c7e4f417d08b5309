/*
 * Shows the jar whose planet coins are claimed as a gift or for videos, and starts the claim.
 * `freeJar` builds the nodes and hands them to the component; `init` then copies the claim state
 * into two fields, which a click reads to choose between gift and video. Until `init` has run with
 * a known state, `remainingTimes` is 0 and a click only tells the player that the day's claims are
 * used up. Coins that come in go to the open store by event, or else to the item manager.
 */
import { tell } from '#core/events/tell';
import { assets, Component, type Label, Node } from '#engine';
import { ItemId } from '#schema/items';
import { SECOND } from '#schema/times';
import { NotAdIcon } from '#ui/ad-marks';
import type { UiButton } from '#ui/dialog';
import { InPlay } from '#ui/in-play';
import { ItemDataManager } from '#ui/item/item-data-manager';
import { redDot, text } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { RedDotUi } from '#ui/red-dot/red-dot-ui';
import { colours, texts } from '#ui/theme';
import { added } from '../coin-claims';
import { ShopDataManager } from '../shop-data-manager';
import { jarParts } from './jar-view';
import { ShopAddPlanetCoinEvent } from './store-events';

const COIN = `item/image-big/${ItemId.PlanetCoin}`;
const VIDEO = 'shop/dialog-planet-coin-shop/image/coin-item-icon/ads-icon';

/** The jar of planet coins that cost nothing: the first ones are a gift, the others are for videos. */
export class PlanetCoinShopFreeAdItem extends Component {
  buyBtn!: UiButton;
  freeLabel!: Label;
  countLabel!: Label;
  buyLabel!: Label;
  adNode!: Node;
  adSprite!: Node;

  private remainingTimes = 0;
  private isFreeGetCoin = false;

  /** If the state isn't known, the number of videos that are left stays. */
  init(isKnown: boolean): void {
    // Without info both fields keep their old values, but the labels fall back to 0: with 5 videos
    // of which 2 are watched the label reads (3/5), and after a later `init(false)` it reads
    // (3/0).
    const info = isKnown ? ShopDataManager.instance.claimCoinInfo : undefined;
    if (info) {
      this.remainingTimes = info.totalNum - info.watchedNum;
      this.isFreeGetCoin = info.canFreeGet;
    }
    this.countLabel.text = `${info?.coinNum ?? 0}`;
    this.buyLabel.text = `(${this.remainingTimes}/${info?.totalNum ?? 0})`;
    this.buyLabel.node.tint = this.remainingTimes > 0 ? colours.ink : colours.faded;
    this.freeLabel.node.active = this.isFreeGetCoin;
    // The gift's label shares its line with the video mark and the counter, so just one side is
    // active at a time.
    for (const node of [this.adNode, this.buyLabel.node]) node.active = !this.isFreeGetCoin;
    void showPicture(this.adSprite, this.isFreeGetCoin ? COIN : VIDEO);
  }

  protected override onLoad(): void {
    this.buyBtn.onClick(() => this.claim(), 2 * SECOND);
  }

  private claim(): void {
    const { claims } = ShopDataManager.instance;
    // Taken at the click and not in the callback, so that it covers the whole time the claim is
    // running.
    const newGame = InPlay.watch();
    const paid = (count: number): void => {
      // A truthy answer means that the store shows the coins itself; going on would show them
      // twice.
      if (ShopAddPlanetCoinEvent.emit(ItemId.PlanetCoin, count)) return;
      // Players who have closed the store meanwhile are shown the coins, too.
      const coins = added(count);
      ItemDataManager.instance.showAfter(newGame(), coins);
      void ItemDataManager.instance.showBooked(coins);
    };
    // The count is checked before the gift, so a gift also needs `remainingTimes` above 0.
    if (this.remainingTimes <= 0) tell('今日次数已用尽，明日再来吧！');
    else void (this.isFreeGetCoin ? claims.free(paid) : claims.byVideo(this, paid));
  }
}

export function freeJar(parent: Node): PlanetCoinShopFreeAdItem {
  const { node, priceTag, countLabel, line, buyBtn } = jarParts(parent, 'free', 'store/jar', '星球币');
  priceTag.picture = assets.picture('store/tag-sun');
  const adSprite = node.addChild(new Node({ name: 'ware', y: 56, width: 104, height: 104 }));
  const adNode = line.addChild(new Node({ name: 'video', width: 46, height: 46 })).add(NotAdIcon).node;
  // The counter starts empty because `init` writes it; the gift's words never change, only their
  // visibility.
  const [buyLabel, freeLabel] = ['', '免费领取'].map((words) => text(line, words, texts.body));
  const dot = redDot(node, '', { x: 64, y: 172, scale: 0.8 }).node;
  dot.add(RedDotUi, { path: 'game,shop,shopPlanetCoin,shopPlanetCoinFree' });
  return node.add(PlanetCoinShopFreeAdItem, { buyBtn, freeLabel, countLabel, buyLabel, adNode, adSprite });
}
