import { allOf } from '../../services/feature';
import { bundles } from './bundles';
import { diamondTrade } from './diamonds';
import { offers } from './offers';
import { ordering } from './ordering';

/** All that is paid with real money, and what diamonds pay in place of videos. */
export const pay = allOf(offers, ordering, diamondTrade, bundles);
