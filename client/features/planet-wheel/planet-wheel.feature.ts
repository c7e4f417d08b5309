import type { FeatureFile } from '#live/feature-file';
import { ENTRANCE, StarFleetSlotAct } from './star-fleet-slot-act';

/** The guild's lucky wheel. Its manager is loaded with its dialog. */
export const planetWheel: FeatureFile = {
  acts: [StarFleetSlotAct],
  prefabs: {
    [ENTRANCE]: () => import('./planet-slot-btn.prefab'),
    dialogPlanetSlot: () => import('./dialog-planet-slot.prefab'),
    dialogPlanetSlotRule: () => import('./dialog-planet-slot-rule.prefab'),
  },
};
