/*
 * Builds the update screen and connects its nodes to the components that run it. The panel gets
 * the bar and the label that it fills during a download. `UpdateScene` gets the finished panel, so
 * that must be added first, together with the progress group and the node for dialogs.
 */
import { Node, ProgressBar, prefab } from '#engine';
import { legalFoot } from '#ui/first-screen/legal-lines';
import { runningGround } from '#ui/first-screen/running-ground';
import { picture, pill } from '#ui/kit';
import { fontTipsLayer } from '#ui/layers/font-tips-layer';
import { NativeScatterredSpineInit } from '#ui/mascot/native-scatterred-spine-init';
import { HotupdatePanel } from './hotupdate-panel';
import { UpdateScene } from './update-scene';

const WIDTH = 600;

export default prefab(
  () => {
    const node = runningGround('hotupdate');
    const progress = node.addChild(new Node({ name: 'update', y: -150 }));
    const track = picture(progress, 'update/track', { name: 'progress', width: WIDTH }).node;
    // `x` is the left end, because `anchorX` is 0. The bar runs from -288 to 288 and so leaves 12
    // free at each end of the track.
    const fill = { name: 'bar', anchorX: 0, x: 12 - WIDTH / 2, y: 5, width: WIDTH - 24 };
    const bytePro = track.add(ProgressBar, { bar: picture(track, 'update/fill', fill).node });
    const txtPro = pill(progress, '', { width: 340, y: -96 }).label;
    legalFoot(node);
    const dialogs = node.addChild(new Node('dialogs'));
    // The layer of toasts also shows the number of the build.
    fontTipsLayer(node);
    const hotupdatePanel = node.add(HotupdatePanel, { bytePro, txtPro });
    node.add(UpdateScene, { hotupdatePanel, progress, dialogs });
    node.add(NativeScatterredSpineInit);
    return node;
  },
  'load',
  'update',
);
