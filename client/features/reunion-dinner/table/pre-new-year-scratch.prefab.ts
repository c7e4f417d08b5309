/*
 * Plays the scene between drawing a card and seeing the prize in detail. The claim comes in
 * through `init`, which then runs on a fixed schedule: 2 seconds for the cover, which `Scratches`
 * clears without any touch, and 1 second for the prize's name. After that it opens the detail
 * dialog with the same claim and closes itself.
 */
import { ResConfig } from '#core/res-config';
import { type Label, Mask, Node, prefab, tween } from '#engine';
import { openDialog } from '#ui/dialog';
import { fill, picture, text, veil } from '#ui/kit';
import { GIFT_ATLAS, light } from '#ui/reward/gift-views';
import type { Light } from '#ui/reward/light';
import { colours, texts } from '#ui/theme';
import { DinnerLeaf } from '../dinner-dialog';
import type { PreNewYearClaimInfo } from '../pre-new-year-data-manager';
import { PrizeFrom } from '../prizes/prize-detail-data';
import { Scratches } from './scratches';

/**
 * Declares what `openDialog` must be given for this dialog, so that callers are checked by the
 * compiler.
 */
declare module '#core/res-config' {
  interface Dialogs {
    preNewYearScratch: { data?: PreNewYearClaimInfo };
  }
}

/**
 * Scales of x and y, 0.1 seconds apiece. The last pair has to be 1, 1, or the name would stay
 * distorted.
 */
const WOBBLE = [
  [0.5, 1.5],
  [1.2, 0.8],
  [0.9, 1.1],
  [1.05, 0.95],
  [1, 1],
] as const;
const COVER = { width: 400, height: 200 };

/** A card that scratches itself free, and then opens its prize. */
class DialogPreNewYearScratch extends DinnerLeaf<{ data?: PreNewYearClaimInfo }> {
  prizeLabel!: Label;
  upgradeParticle!: Light;

  override async init({ data }: { data?: PreNewYearClaimInfo } = {}): Promise<void> {
    const prize = data?.rewards.at(-1);
    // The last reward is the one just drawn. Without a claim, or with an empty list of rewards,
    // there is nothing to reveal.
    if (!data || !prize) return this.close();
    // Must outlast the strokes of `Scratches`, which take about 1.2 seconds.
    await this.wait(2);
    const { node } = this.prizeLabel;
    this.prizeLabel.text = prize.title;
    tween(node).to(0.2, { opacity: 255 }).start();
    // The reduce strings the pairs into one tween, so they play in turn for 0.5 seconds, beside
    // the fade above.
    WOBBLE.reduce((chain, [scaleX, scaleY]) => chain.to(0.1, { scaleX, scaleY }), tween(node)).start();
    this.upgradeParticle.shine();
    await this.wait(1);
    openDialog(ResConfig.preNewYearPrizeDetail, { itemIndex: data.rewards.length - 1, type: PrizeFrom.Draw, data });
    this.close();
  }
}

export default prefab(
  () => {
    const node = new Node('preNewYear-scratch');
    const mask = veil(node);
    const upgradeParticle = light(node);
    const popNode = picture(node, 'dinner/card').node;
    text(popNode, '刮一刮', texts.sign, { y: 180 });
    const maskNode = fill(popNode, 0xe8e8e8, { name: 'cover', y: -70, ...COVER });
    maskNode.add(Mask, { corners: 16 });
    maskNode.addChild(new Node({ name: 'scratches', ...COVER })).add(Scratches);
    const room = { y: -70, width: 370, height: 150, overflow: 'shrink', wrap: true, opacity: 0 } as const;
    // Lies over the cover at the same y, and stays invisible until `init` fades it in.
    const prizeLabel = text(popNode, '', { ...texts.heading, colour: colours.ink }, room);
    text(popNode, '刮开涂层', texts.bare, { y: -226 });
    return node.add(DialogPreNewYearScratch, { popNode, veil: mask, prizeLabel, upgradeParticle }).node;
  },
  'dinner',
  GIFT_ATLAS,
);
