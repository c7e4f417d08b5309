import { ResStruct } from '#core/res-config';
import { assets, type ComponentClass, Node, Prefab, type PrefabSource, stage } from '#engine';
import { run } from '#engine/testing';
import { PopManagerNew, type UiDialog } from '#ui/dialog';
import { backdrop } from '#ui/kit';

/** Where the dialogs of a test open. */
export function dialogLayer(): Node {
  const { width, height } = stage.visible;
  const layer = stage.root.addChild(new Node({ name: 'dialogs', x: width / 2, y: height / 2 }));
  PopManagerNew.instance.setParent(layer);
  return layer;
}

/** The middle of a screen with nothing but the land on it, for parts that no dialog has yet. */
export function emptyScreen(): Node {
  const { width, height } = stage.visible;
  const screen = stage.root.addChild(new Node({ name: 'screen', x: width / 2, y: height / 2, width, height }));
  backdrop(screen, 'mint', 237);
  return screen;
}

/** Opens a dialog as players do, and lets it pop up. */
export async function opened<Dialog extends UiDialog>(
  type: ComponentClass<Dialog>,
  prefab: PrefabSource,
  data?: Parameters<Dialog['init']>[0],
): Promise<Dialog> {
  const res = new ResStruct<object>(type.name);
  assets.prefabs[res.path] = async () => ({ default: prefab });
  const holder = PopManagerNew.instance.open(res, { showPopData: data });
  await assets.load(res.path, Prefab);
  run(0.5);
  return holder.getBelow(type)!;
}
