import { Node, prefab } from '#engine';
import { NotAdIcon } from '#ui/ad-marks';
import { picture } from '#ui/kit';
import { makeUpView } from '../make-up-view';
import { DialogSpringResign } from './dialog-spring-resign';

export default prefab(() => {
  const { node, window, ok, parts } = makeUpView('dialog-spring-resign', '观看广告补签来获得奖励', '领福袋');
  picture(window, 'spring/riches');
  ok.node.addChild(new Node({ name: 'video', width: 76, height: 76, x: -92, y: 4 })).add(NotAdIcon);
  ok.label.node.x = 42;
  return node.add(DialogSpringResign, parts).node;
}, 'spring');
