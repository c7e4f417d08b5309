import { expect, test } from 'vitest';
import { assets, Node } from '#engine';
import { headless } from '#engine/testing';
import { button, iconButton, ribbon, tag } from '#ui/kit';
import { buttonSizes, type Paint } from '#ui/theme';

headless();
await assets.open('content/resources.json');

test.each<Paint>(['coral', 'sun', 'mint', 'lilac', 'white'])('what can be painted comes in %s', (paint) => {
  const parent = new Node();
  for (const size of Object.keys(buttonSizes) as (keyof typeof buttonSizes)[]) button(parent, '好', { size, paint });
  ribbon(parent, '好', { paint });
  iconButton(parent, 'gift', '好', { paint });
  tag(parent, '好', paint);
  expect(parent.children).toHaveLength(6);
});
