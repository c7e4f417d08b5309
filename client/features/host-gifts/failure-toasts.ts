/** A digit after the words tells the makers the reason: 1 is an unreadable answer, 2 a refusal, and none no answer. */
export const numbered = (words: string) => ({
  unanswered: words,
  unreadable: `${words}1`,
  error: `${words}1`,
  else: `${words}2`,
});

export const claimToasts = { ...numbered('请求领取奖励失败'), AlreadyReceived: '奖励已领取' };
