/*
 * Builds the reusable content of a mail's box and hands its parts to `MailItem`, which fills them
 * in for a particular mail. The head stays in view, while the letter below it holds the text, the
 * gifts and the time. `Align` ties the content's height to the box, and the resize that follows
 * drives the letter.
 */
import { Align, Node } from '#engine';
import { button, picture, richText, tag, text } from '#ui/kit';
import { rewardRow } from '#ui/reward/reward-row';
import { faded, texts } from '#ui/theme';
import { MailItem } from './mail-item';
import { HEIGHT, WIDTH } from './mail-item-box';
import { wrapping } from './wrapping';

const LEFT = -WIDTH / 2;
const quiet = faded(texts.mark);
const flowing = { wrap: true, align: 'left', overflow: 'shrink' } as const;

/** The content of a mail's box. It is as high as the box, and its letter unfolds as the box grows. */
export function mailItemView(): Node {
  const node = new Node({ name: 'item', width: WIDTH, height: HEIGHT.closed, anchorY: 1 });
  node.add(Align, { top: 0, bottom: 0 });
  picture(node, 'ui/row', { name: 'ground', width: WIDTH }).node.add(Align, { top: 0, bottom: 0 });

  const line = { x: LEFT + 112, anchorX: 0, align: 'left' } as const;
  const head = {
    wrapping: wrapping(node, { x: LEFT + 60, y: -54, scale: 0.88 }),
    title: text(node, '', texts.line, { ...line, y: -34, width: 330, height: 42, overflow: 'shrink' }),
    deletion: text(node, '', quiet, { ...line, y: -73 }),
    button: button(node, '', { size: 'small', width: 126, x: -LEFT - 80, y: -52 }),
  };

  const letter = picture(node, 'mail/letter', { name: 'letter', y: -102, anchorY: 1, active: false }).node;
  const body = richText(letter, '', texts.line, { y: -26, anchorY: 1, width: 500, ...flowing });
  body.verticalAlign = 'top';
  const rewardBox = letter.addChild(new Node({ name: 'reward-box', y: -222 }));
  tag(rewardBox, '附件', 'sun', { x: -210 });
  const rewards = rewardRow(rewardBox, 68, { x: -160, anchorX: 0, width: 410 });
  const sendTime = text(letter, '', quiet, { x: 250, y: -302, anchorX: 1 });
  node.on('resize', () => {
    // Runs from 0 at height 109 to 1 at 466, so 287.5 gives 0.5. At 0 the letter is switched off
    // altogether.
    letter.scaleY = (node.height - HEIGHT.closed) / (HEIGHT.open - HEIGHT.closed);
    letter.active = letter.scaleY > 0;
  });

  // The keys of `head` become fields of `MailItem`, so renaming one means changing both.
  return node.add(MailItem, { ...head, body, sendTime, rewardBox, rewards }).node;
}
