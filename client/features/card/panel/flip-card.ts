/*
 * Plays the turn of a card on a temporary node beside its view, which is hidden meanwhile. Front,
 * back and flash hang on one root whose scaleX makes the turns, and sides are swapped only while
 * it is 0, when nobody can see the change.
 */
import { Node, tween } from '#engine';
import type { CardCfg } from '#schema/cards';
import { picture } from '#ui/kit';
import { showPicture } from '#ui/loaded-picture';
import { cardFace, cardPicturePath, frameOf, starFrames } from '../face/card-face';

/** Seconds of each quarter turn while the card shows its back. */
const SPINS = [0.15, 0.15, 0.15, 0.1, 0.1, 0.08, 0.08, 0.1];

/** A stand-in for a card's view rises, spins faster and faster, and comes back in a flash. */
export async function flipCard(view: Node, { cardId, cardName, cardStar }: CardCfg): Promise<void> {
  const node = view.parent!.addChild(new Node({ name: 'flip', x: view.x, y: view.y, scale: 0.6 }));
  const root = node.addChild(new Node('root'));
  const front = root.addChild(new Node('front'));
  const { icon, bg, nameTxt } = cardFace(front);
  const back = picture(root, 'card/image/frame/back', { name: 'card-icon', active: false }).node;
  const flash = picture(root, 'card/image/frame/blank', { name: 'card-white', active: false }).node;
  const showOnly = (side: Node) => () => {
    for (const each of [front, back, flash]) each.active = each === side;
  };
  nameTxt.text = cardName;
  bg.picture = frameOf(starFrames('owned'), cardStar);
  void showPicture(icon.node, cardPicturePath(cardId));
  view.active = false;

  // Even turns open the back to 1 and odd ones close it to 0. SPINS needs an even length, so that
  // the flash also comes in at 0.
  await tween(root)
    .to(0.3, { y: 15 }, { easing: 'sineOut' })
    .to(0.15, { scaleX: 0 })
    .call(showOnly(back))
    .sequence(...SPINS.map((seconds, turn) => tween(root).to(seconds, { scaleX: 1 - (turn % 2) })))
    .call(showOnly(flash))
    .to(0.1, { scaleX: 1 })
    .to(0.5, { scale: 0.8 }, { easing: 'sineOut' })
    .to(0.1, { scale: 1 })
    .start();
  // The front returns beneath the flash, which grows and fades to uncover it.
  front.active = true;
  await tween(flash).to(0.5, { scale: 2, opacity: 0 }).start();
  view.active = true;
  node.destroy();
}
