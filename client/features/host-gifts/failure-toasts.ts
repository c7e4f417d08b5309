/** A digit behind the words tells the makers what went wrong: none no answer, 1 an unreadable one, 2 a refusal. */
export const numbered = (words: string) => ({
  unanswered: words,
  unreadable: `${words}1`,
  error: `${words}1`,
  else: `${words}2`,
});

export const claimToasts = { ...numbered('请求领取奖励失败'), AlreadyReceived: '奖励已领取' };
