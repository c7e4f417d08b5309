import { EMITKEY } from '#core/events/emit-key';
import { assets, events, Node, prefab, SkeletonData, timers } from '#engine';
import { backdrop } from '#ui/kit';
import { fontTipsLayer } from './font-tips-layer';
import { transitionsLayer } from './transitions-layer';

await assets.load('mibo/Interlude', SkeletonData);

/** What lies over every scene: a message, the version, and the mascot on its way to the screen. */
export default prefab(() => {
  const scene = new Node('layers');
  backdrop(scene, 'mint', 237);
  transitionsLayer(scene);
  fontTipsLayer(scene);
  const speak = () => {
    events.emit(
      EMITKEY.SHOWMAINTIPS,
      '<color=#FFD166>咪波三合一</color>：当前网络环境较差，请调整后重试，加载中，请稍候',
      200,
    );
    events.emit(EMITKEY.SHOWTRANSITLAYER, () => {});
  };
  timers.add(scene, speak, { delay: 0.7, repeat: 0 });
  return scene;
});
