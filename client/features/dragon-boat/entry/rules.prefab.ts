/*
 * Builds the rules page from four entries, each with a picture, a title and a text. The points and
 * prizes are written out in the texts, so a change of the real values has to be repeated here by
 * hand.
 */
import { rulePage } from '#live/panel/rule-page';
import { FOLDER } from '../dialogs';

export default rulePage(
  [
    {
      picture: 'dragon-boat-signs/boat',
      title: '三个星球，每天一场',
      words: '每队20座，每人每天一座。带着饮料退出星球，座位保留到24点。',
    },
    {
      picture: `${FOLDER}/image/icon`,
      title: '每日挑战赢饮料',
      words: '最好进度达25%、50%、75%、100%，依次得600、1000、1400、2200饮料。全队饮料多者领先，相同则比先后。',
    },
    {
      picture: 'dragon-boat-signs/zongzi',
      title: '24点结算，收获粽子',
      words: '贡献过饮料的球员按名次得5、3、1个粽子，攒粽子领个人奖励。',
    },
    {
      picture: 'dragon-boat-signs/voucher',
      title: '集兑换券，装扮星球',
      words: '有饮料的星球按名次得3、2、1张券，每期集齐25张即得限定装扮。',
    },
  ],
  'dragon-boat-signs',
);
