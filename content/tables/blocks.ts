/*
 * Lists each picture a block may show, with its theme, its place in the theme and a text on how to
 * get it. The default and gift themes are added to the drawn sets, then every theme is spread into
 * one row per face.
 */
import { DRAGON_THEME } from '#schema/mahjong';
import { signInThemes } from '#schema/sign-in';
import { sets } from '../blocks/sets';
import { DEFAULT_THEME, GIFT_THEME } from '../blocks/themes';
import { colours } from '../drawing';
import type { Source } from '../source';

/**
 * Also the distance between the ids of two themes, so no theme may have more faces than this.
 */
const FACES = 16;
const marked = (words: string): string => `<color=${colours.coralEdge}>${words}</color>`;
const ways = {
  default: '1.每一只咪波出门都带着它。',
  gift: '1.送给每一位新来的咪波。',
  mahjong: `1.在${marked('龙年大满贯')}活动期间获胜，即可获得。`,
  won: `1.在大世界挑战${marked('话题装扮')}，通关后获得。<br/>2.用${marked('限定砖块兑换卡')}兑换。`,
};

/** The themes that sign-ins give, with the name of each one's sign-in. */
const signIns: Record<number, string> = {
  [signInThemes.rocket]: '连续登录奖励',
  [signInThemes.anniversary]: '周年庆签到',
  [signInThemes.spring]: '神龙福袋',
};
/**
 * The dragon theme has a text of its own, themes from a sign-in name that sign-in, and all others
 * count as won in a challenge.
 */
function accessOf(theme: number): string {
  if (theme === DRAGON_THEME) return ways.mahjong;
  return signIns[theme] ? `1.参加${marked(signIns[theme])}获得。<br/>2.用${marked('限定砖块兑换卡')}兑换。` : ways.won;
}

interface Theme {
  number: number;
  name: string;
  access: string;
  faces: number;
  isDefault: boolean;
}

const themes: Theme[] = [
  { number: DEFAULT_THEME, name: '默认主题', access: ways.default, faces: FACES, isDefault: true },
  { number: GIFT_THEME, name: '赠送主题', access: ways.gift, faces: 1, isDefault: true },
  ...sets.map(({ number, name }) => ({ number, name, access: accessOf(number), faces: FACES, isDefault: false })),
];

/** Every picture that a block may show. Its number follows from theme and face, so that new themes move no others. */
export const blocks = themes
  .sort((one, other) => one.number - other.number)
  .flatMap(({ number, name, access, faces, isDefault }) =>
    Array.from({ length: faces }, (_, slot) => {
      // Theme 2 with slot 3 gives 2 × 16 + 3 + 1 = 36, and so block 30036. The gift theme uses one
      // of its 16 numbers and leaves the rest free.
      const id = number * FACES + slot + 1;
      return {
        id,
        blockId: 30_000 + id,
        topicType: number,
        slot,
        slotLimit: 0,
        blockDefault: Number(isDefault),
        blockAllrandom: Number(!isDefault),
        zandorDefault: Number(number === DEFAULT_THEME),
        topicName: name,
        order: id,
        access,
      };
    }),
  );

export const files: Source['files'] = { 'data/gd_block_topic_slot_data.json': blocks };
