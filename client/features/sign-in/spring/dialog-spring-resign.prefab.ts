/*
 * Builds the dialog that offers a missed bag, from the shared make-up view with a video mark on
 * its button.
 */
import { prefab } from '#engine';
import { costsVideo } from '#ui/ad-marks';
import { picture } from '#ui/kit';
import { makeUpView } from '../make-up-view';
import { DialogSpringResign } from './dialog-spring-resign';

export default prefab(() => {
  const { node, window, ok, parts } = makeUpView('dialog-spring-resign', '观看广告补签来获得奖励', '领福袋');
  picture(window, 'spring/riches');
  costsVideo(ok, 76);
  return node.add(DialogSpringResign, parts).node;
}, 'spring');
