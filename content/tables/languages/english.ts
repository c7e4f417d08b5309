import { cards } from '../../album/bags';
import { keyed } from '../mails';
import { costumeNames } from './costumes';
import { mails } from './mails';

/** All texts that aren't in `en.ts`. The other languages have them in English, too. */
export const english: Record<string, string> = {
  topic_new_text1: 'Yesterday’s duel',
  topic_new_text2: 'Your team won',
  topic_collect_desc: 'Win on its side in the duel <color=#FF0000>{0}</color>.',
  topic_versus: ' vs ',
  topic_collect_text1: 'What every mibo starts in. A fluffy one, and a bit lonely.',
  topic_collect_text2: 'Win a daily game or an event game.',

  ads_pop_title1: 'Weekly Pass',
  ads_pop_title2: 'Monthly Pass',
  ads_pop_label1: '<color=#ED432D><size=58>{0}d</size></c>Ad Free',
  ads_pop_label2: '﹢Ad-Free Revival',
  ads_pop_label3: 'In Effect',
  ads_pop_label4: '{0}d{1}h left',
  ads_pop_label5: 'Renew',

  share_text_1: 'What does everybody play in the bathroom?',
  share_text_2: 'They say whoever wins is as clever as Einstein!',
  share_text_3: 'Dare to play this before bed?',
  share_text_4: 'What keeps me awake? This mibo!!',
  share_text_6: 'Dare to test how clever you are?',
  share_text_7: 'They say hardly anybody wins. Not for the faint-hearted!',
  share_text_9: 'They say whoever wins is as clever as Einstein!',
  share_text_11: 'They say hardly anybody wins. Not for the faint-hearted!',
  share_text_13: 'What keeps me awake? This mibo!!',

  ...keyed(mails),
  ...Object.fromEntries(
    cards.map(({ id, thing }) => [
      `card_share_${id}`,
      `All I need is the card “${thing.replaceAll('-', ' ')}”. Can you spare one?`,
    ]),
  ),
  ...costumeNames,
};
