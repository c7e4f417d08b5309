/*
 * Passes on the road trip's landscape unchanged under this page's key.
 */
import type { Pictures } from '../../drawing';
import { landscape } from '../../toys/road-trip';

export const pictures: Pictures = { 'qq-invite/land': landscape };
