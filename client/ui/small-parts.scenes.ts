/*
 * Sets up three small scenes, each on its own panel: messages that scroll both ways above a tinted
 * line, two buttons that turn over, and three coins. The first two are built in one go, while the
 * coins wait for their skeleton data, and the last coin is changed only after a short pause.
 */
import { assets, Mask, Node, Skeleton, SkeletonData } from '#engine';
import { pass } from '#engine/testing';
import { scene } from '#testing';
import { button, panel, text, well } from './kit';
import { Spine } from './mascot/spine';
import { SpinePlayer } from './mascot/spine-player';
import { ScrollMsg, ScrollMsgDirection } from './scroll-msg';
import { emptyScreen } from './testing';
import { texts } from './theme';
import { Tint } from './tint';

const board = (): Node => panel(emptyScreen(), 660, 520);

export default {
  marquees: scene({ hall: false, after: 1.6 }, () => {
    const ground = board();
    for (const [row, direction] of [ScrollMsgDirection.RIGHT_TO_LEFT, ScrollMsgDirection.LEFT_TO_RIGHT].entries()) {
      // The rows sit at y 130 and 0. The masked node is 30 narrower and 10 lower than the well, so
      // the words are cut off inside its rim.
      const window = well(ground, 560, 90, { y: 130 - 130 * row }).addChild(new Node({ width: 530, height: 80 }));
      window.add(Mask);
      const label = text(window, '', texts.line, { anchorX: 0 });
      window.add(ScrollMsg, { label, direction }).showMsg('今日挑战 1024 咪波, 通关 36 咪波', '#4A3B52');
    }
    const advice = text(ground, '', texts.body, { y: -140, active: false });
    advice.node.add(Tint).setTint('点击三个相同的砖块就能消除');
  }),

  flips: scene({ hall: false, after: 0.4 }, () => {
    const ground = board();
    const going = button(ground, '翻过去', { y: 90 });
    const coming = button(ground, '翻回来', { y: -90, paint: 'mint', scaleX: 0, opacity: 0, active: false });
    // Neither turn is awaited, so both run side by side.
    void going.button.transverseHide(going.node);
    void coming.button.transverseShow(coming.node);
  }),

  /** Gold, silver, and gold with the stamp of the silver one. */
  figures: scene({ hall: false, after: 0.55 }, async () => {
    const ground = board();
    const data = await assets.load('reward/coin', SkeletonData);
    const coins = ['', 'silver', ''].map((skinName, place) => {
      const node = ground.addChild(new Node({ name: 'coin', x: 190 * (place - 1), scale: 1.3 }));
      node.add(Skeleton, { data });
      return node.add(SpinePlayer, { skinName, animName: '1Main_Coin1' }).node;
    });
    // The `!` below counts on a `Spine` being on the node after this pause, though none is added
    // by hand above.
    await pass(0.05);
    coins[2]!.get(Spine)!.replaceSlot('stamp', 'silver', 'stamp');
  }),
};
