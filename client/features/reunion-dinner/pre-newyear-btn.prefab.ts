/*
 * Builds the dinner's sticker and adds `PreNewyearBtn` to it, which gets the sticker's button to
 * listen to.
 */
import { prefab } from '#engine';
import { sticker } from '#live/entrance/sticker';
import { PreNewyearBtn } from './pre-newyear-btn';

export default prefab(
  () => {
    const { node, mainBtn } = sticker({ name: '年夜饭', picture: 'dinner-entrance/sign', paint: 'coral' });
    return node.add(PreNewyearBtn, { pareNewYearBtn: mainBtn }).node;
  },
  'act',
  'dinner-entrance',
);
