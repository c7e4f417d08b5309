/*
 * Builds the donation ranking as a dialog: `ranking` fills a page inside the panel, while the
 * component sits on the dialog's root and gets the kind `Donation`.
 */
import { Node, prefab } from '#engine';
import { dialog } from '#ui/kit';
import { EPlanetRankKind, PlanetDonationRank } from './planet-donation-rank';
import { ranking } from './ranking';

export default prefab(() => {
  const { node, panel, close } = dialog('dialog-planet-donate-rank', '捐献排行', 690, 1080);
  const parts = ranking(panel.addChild(new Node({ name: 'page', y: -20 })));
  return node.add(PlanetDonationRank, {
    popNode: panel,
    closeBtnArray: [close],
    kind: EPlanetRankKind.Donation,
    ...parts,
  }).node;
}, 'medal');
