const listed = {
  hdjh: '嘿，大家好！',
  wddhdxl: '我等得花都谢了',
  wwyzb: '喂我一张吧',
  zbwl: '这把稳了',
  wnyg: '喂你一个',
  bsb: '不是吧？？？',
  nmywmw: '你们有完没完',
  zpytcl: '这牌也太烂了',
  wbynmybxy: '我不赢你们也别想赢',
  kw: '可恶',
};

const forEvents = {
  csl: '草率啦！',
  wydsq: '我有的是钱',
  wzb: '我真棒',
  yyzhl: '有缘再会啦',
  xxgw: '谢谢各位～',
  zszl: '真是醉了',
  zlzl: '再来再来！',
  nqhs: '拿去喝水！',
};

export type PhraseKey = keyof typeof listed | keyof typeof forEvents;

/** All that can be said at the table. A phrase travels as its index here, and its key names its voice clip. */
export const MahjongPlayingChatListConfig = Object.entries({ ...listed, ...forEvents }).map(([key, str]) => ({
  key: key as PhraseKey,
  str,
  isInList: key in listed,
}));

export const chatIdOf = (key: PhraseKey): number => MahjongPlayingChatListConfig.findIndex((each) => each.key === key);

/** What players may say at the end, by their part in the result. */
export const finishPhrases = {
  discarder: ['csl', 'wydsq'],
  winner: ['wzb', 'yyzhl', 'xxgw'],
  other: ['zszl', 'zlzl', 'nqhs'],
} as const satisfies Record<string, readonly PhraseKey[]>;
