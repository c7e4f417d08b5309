/*
 * Shows who gave mushrooms to one side of a track, with the total above. The caller says which
 * side by `fid`, `idx` and `ownerFid`; `init` requests the givers, adds up their counts and fills
 * the list from most to least. Total and list come from the same reply, so they agree.
 */
import type { Label } from '#engine';
import type { CampMushroomRankEntry } from '#messages/rally';
import { UiDialogCloseable } from '#ui/dialog';
import { picture, pill, text } from '#ui/kit';
import type { ScrollingRows } from '#ui/rows';
import { texts } from '#ui/theme';
import { MUSHROOM_ICON } from '../../ground/parts/pictures';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import type { MushroomRankData } from '../../rally-res';
import { mineCart, rallyDialog } from '../frames';
import { MiboRallyMushroomContributionRankItem, rankList } from './rank-rows';

const rally = MiboRallyNewManager.instance;

/** Ranks the players who gave mushrooms to one side of a track. */
export class DialogMiboRallyMushroomContributionRank extends UiDialogCloseable<MushroomRankData> {
  totalLabel!: Label;
  list!: ScrollingRows<CampMushroomRankEntry>;

  override async init({ fid, idx, ownerFid }: MushroomRankData): Promise<void> {
    const { ack, failure } = await this.wait(rally.reqMushroomContributeList(fid, idx, ownerFid));
    // Falls back to the answer that came with a failure, then to no givers at all.
    const { ranks = [] } = ack ?? failure.ack ?? {};
    // Counts of 3 and 5 give 8; an empty list gives 0, thanks to the starting value.
    this.totalLabel.text = `${ranks.reduce((sum, { cnt }) => sum + cnt, 0)}`;
    const memberList = [...ranks].sort((one, other) => other.cnt - one.cnt);
    // This `fid` is that of the entry and hides the one passed to `init`, so the marked row is the
    // player's own.
    this.list.show(memberList, { own: ({ fid }) => fid === rally.selfFid });
  }
}

export default rallyDialog(() => {
  const { node, panel, close, veil } = mineCart('mushroom-contribution-rank', '蘑菇贡献', 720);
  const total = pill(panel, '总数', { y: 252 });
  total.label.node.x = -20;
  picture(total.node, MUSHROOM_ICON, { x: -108, y: 4 });
  const totalLabel = text(total.node, '', texts.heading, { name: 'total', x: 70 });
  const list = rankList(panel, MiboRallyMushroomContributionRankItem, { icon: MUSHROOM_ICON, height: 500, y: -48 });
  const parts = { popNode: panel, closeBtnArray: [close], veil, totalLabel, list };
  return node.add(DialogMiboRallyMushroomContributionRank, parts).node;
}, 'medal');
