/*
 * Makes the prefab for `AdFreeModule` with the shared `boxPrefab`.
 */
import { AdFreeModule } from './ad-free-module';
import { boxPrefab } from './box-parts';

export default boxPrefab(AdFreeModule);
