/** Insults, and what sellers of cheats and bets write. */
const signs = ['傻逼', '白痴', '去死', '滚蛋', '他妈的', '外挂', '代充', '刷单', '赌博', '加微信'];
/** These count only at the start of a word: in the middle of one they are mostly harmless. */
const letters = /(?<![a-z])(fuck|shit|bitch)/;

/** Whether a text that a player typed holds a refused word, also one that is spread out or written wide. */
export function hasRefusedWord(text: string): boolean {
  const plain = text.normalize('NFKC').toLowerCase();
  const joined = plain.replace(/[^\p{Letter}]/gu, '');
  return letters.test(plain) || signs.some((word) => joined.includes(word));
}
