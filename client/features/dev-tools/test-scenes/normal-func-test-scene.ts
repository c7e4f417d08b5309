import { type NoData, ResStruct } from '#core/res-config';
import { assets } from '#engine';
import { TestSceneBase } from '#live/test-scenes/test-scene-base';
import { openDialog } from '#ui/dialog';
import type { TestNode } from './test-node';

const BOAT_DIALOGS = [
  'pop-dialog/dialog-dragon-boat-race/prefab/dialog-dragon-boat-race',
  'pop-dialog/dialog-dragon-boat-race/prefab/dialog-dragon-boat-award',
];

/** The scene for small trials: a mibo that loses its skeleton, and the dialogs of the dragon-boat race. */
export class NormalFuncTestScene extends TestSceneBase {
  testNode: TestNode | null = null;

  protected override doInitFinish(): void {
    void this.testNode?.doSome();
    // The game may be built without the dialogs' feature.
    for (const path of BOAT_DIALOGS) if (assets.prefabs[path]) openDialog(new ResStruct<NoData>(path));
  }
}
