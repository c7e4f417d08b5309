/*
 * Arranges scenes that show the developer tools and their test prefabs. The `tools` scene adds the
 * overlay with one switch, then opens the inspector on the current scene.
 */
import { scenes, stage } from '#engine';
import { scene } from '#testing';
import { debugTip } from './debug-tip';
import { RuntimeDebug } from './runtime-debug';
import levelEditor from './test-scenes/level-editor.prefab';
import normalFunc from './test-scenes/normal-func.prefab';
import scatteredSpine from './test-scenes/scattered-spine.prefab';
import { enters } from './testing';

export default {
  tools: scene({ after: 0.6 }, async ({ taps }) => {
    debugTip(stage.root).addSwitch('night', false);
    await RuntimeDebug.show(scenes.root!);
    // The order matters: choosing the node lists its properties, and only then is there a `y: 0`
    // row to tap.
    await taps('-- main-layer[1]');
    await taps('y: 0');
  }),
  'level-editor': scene(() => enters(levelEditor)),
  'scattered-spine': scene({ after: 2.5 }, () => enters(scatteredSpine)),
  'normal-func': scene(() => enters(normalFunc)),
};
