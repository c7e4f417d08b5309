import { Node } from '#engine';
import { picture, row, text } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { texts } from '#ui/theme';

/** The stone of a player who failed, with its foot at a height and a bubble above it. It needs the atlas `reward`. */
export function speakingTomb(parent: Node, y: number) {
  const bubble = parent.addChild(new Node({ name: 'bubble', y: y + 282 }));
  row(bubble, 500, 86, { y: 66 });
  picture(bubble, 'reward/tip', { name: 'tip', y: 10 });
  const wordsLabel = text(bubble, '', texts.line, { y: 68, width: 470, height: 44, overflow: 'shrink' });
  const tomb = parent.addChild(new Node({ name: 'tomb', y, scale: 1.2 })).add(Spine);
  void tomb.loadSpine('mibo/Dead1');
  return { bubble, wordsLabel, tomb };
}
