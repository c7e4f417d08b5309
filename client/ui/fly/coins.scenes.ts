/*
 * Sends copies of a coin to the icon of a purse, on an otherwise empty screen.
 */
import { assets, Node, Skeleton, SkeletonData } from '#engine';
import { scene } from '#testing';
import { counter, picture } from '#ui/kit';
import { emptyScreen } from '#ui/testing';
import { colours } from '#ui/theme';
import { FlyingItemPopCoin } from './flying-item-pop-coin';

export default {
  spinning: scene({ hall: false, after: 1.25 }, async () => {
    const screen = emptyScreen();
    const purse = counter(screen, 'coin', '128', { x: -200, y: 560 });
    // Only a template for the coins that fly, so it stays inactive itself.
    const coinFlyNode = screen.addChild(new Node({ name: 'coin', active: false }));
    picture(coinFlyNode, 'ui/star', { name: 'goldPart', width: 170, height: 170, tint: colours.sun, opacity: 150 });
    // The skeleton is awaited before the flight starts, so that the template is complete when it
    // is copied.
    coinFlyNode.addChild(new Node('gold')).add(Skeleton, { data: await assets.load('reward/coin', SkeletonData) });
    void screen.addChild(new Node('coins')).add(FlyingItemPopCoin, { coinFlyNode }).flyTo(purse.icon.node);
  }),
};
