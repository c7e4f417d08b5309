import type { Label } from '#engine';
import type { RS2C_GetCampMushroomRank_Ack } from '#messages/rally';
import { UiDialogCloseable } from '#ui/dialog';
import { picture, pill, text } from '#ui/kit';
import type { ScrollingRows } from '#ui/rows';
import { texts } from '#ui/theme';
import { MUSHROOM_ICON } from '../../ground/parts/pictures';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import type { MushroomRankData } from '../../rally-res';
import { mineCart, rallyDialog } from '../frames';
import { type Ranked, rankList, showRanked } from './rank-rows';

const rally = MiboRallyNewManager.instance;

/** Who gave how many mushrooms to one side of a track. */
export class DialogMiboRallyMushroomContributionRank extends UiDialogCloseable<MushroomRankData> {
  totalLabel!: Label;
  list!: ScrollingRows<Ranked>;

  override init({ fid, idx, ownerFid }: MushroomRankData): void {
    rally.reqMushroomContributeList(fid, idx, ownerFid);
  }

  protected override onLoad(): void {
    super.onLoad();
    rally.event.mushroomContributeListUpdate.on(this.take, this);
  }

  private take({ ranks }: RS2C_GetCampMushroomRank_Ack): void {
    this.totalLabel.text = `${ranks.reduce((sum, { cnt }) => sum + cnt, 0)}`;
    const memberList = ranks.map(({ fid, nickname, avatar, cnt }) => ({
      name: nickname,
      avatar,
      amount: cnt,
      isOwn: fid === rally.selfFid,
    }));
    showRanked(this.list, memberList);
  }
}

export default rallyDialog(() => {
  const { node, panel, close, veil } = mineCart('mushroom-contribution-rank', '蘑菇贡献', 720);
  const total = pill(panel, '总数', { y: 252 });
  total.label.node.x = -20;
  picture(total.node, MUSHROOM_ICON, { x: -108, y: 4 });
  const totalLabel = text(total.node, '', texts.heading, { name: 'total', x: 70 });
  const list = rankList(panel, 500, MUSHROOM_ICON, true, { y: -48 });
  const parts = { popNode: panel, closeBtnArray: [close], veil, totalLabel, list };
  return node.add(DialogMiboRallyMushroomContributionRank, parts).node;
}, 'medal');
