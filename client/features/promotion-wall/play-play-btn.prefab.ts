import { Node, Sprite } from '#engine';
import { sticker, stickerPrefab } from '#live/entrance/sticker';
import { closeButton } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { PlayPlayBtn } from './play-play-btn';

export default stickerPrefab(() => {
  const { node, mainBtn } = sticker({ name: '更多好玩', picture: 'ui/star', paint: 'sun' });
  const sign = mainBtn.node.children[1]!;
  sign.get(Sprite)!.picture = null;
  sign.scale = 1;
  const dogNode = sign.addChild(new Node({ name: 'dog', y: -36, scale: 0.62 })).add(Spine);
  const closeBtn = closeButton(mainBtn.node, { name: 'dismiss', x: 50, y: 54, scale: 0.42 });
  // The cross must not take taps on the sticker, which is hardly larger than a finger.
  closeBtn.node.leastTouch = 0;
  return node.add(PlayPlayBtn, { playPlayBtn: mainBtn, closeBtn, dogNode }).node;
});
