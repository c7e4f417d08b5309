/*
 * Builds the contribution page from the parts of `ranking`; the component keeps its default kind.
 */
import { Node, prefab } from '#engine';
import { PlanetDonationRank } from './planet-donation-rank';
import { ranking } from './ranking';

export default prefab(() => {
  const node = new Node('contribution-rank');
  return node.add(PlanetDonationRank, ranking(node)).node;
}, 'medal');
