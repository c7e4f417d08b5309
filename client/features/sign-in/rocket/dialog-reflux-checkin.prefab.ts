/*
 * Builds the rocket dialog at dusk from the common rocket view, and adds two lanterns for
 * `DialogRefluxCheckin` to copy.
 */
import { Node, prefab } from '#engine';
import { picture } from '#ui/kit';
import { RefluxCheckinItem } from './rocket-card';
import { DialogRefluxCheckin } from './rocket-dialog';
import { rocketView } from './rocket-view';

export default prefab(
  () => {
    const look = { scenery: 'rocket-dusk', paint: 'coral', Card: RefluxCheckinItem } as const;
    const { node, air, parts } = rocketView('dialog-reflux-checkin', look);
    // Both stay inactive, since only their clones fly. Their parents lie in `air`, at the sky's
    // middle, as `sendLantern` needs.
    const lantern = (size: number) =>
      picture(air.addChild(new Node('lanterns')), 'rocket-dusk/lantern', { width: size, height: size, active: false });
    return node.add(DialogRefluxCheckin, { ...parts, lanternSmall: lantern(70).node, lanternBig: lantern(130).node })
      .node;
  },
  'rocket',
  'rocket-dusk',
);
