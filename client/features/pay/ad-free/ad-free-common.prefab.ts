/*
 * Makes the prefab for `AdFreeCommon` with the shared `boxPrefab`.
 */
import { AdFreeCommon } from './ad-free-common';
import { boxPrefab } from './box-parts';

export default boxPrefab(AdFreeCommon);
