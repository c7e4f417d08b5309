/** Why a card that was asked for can't be given, by a link or in the guild's chat. */
export const giveRefusals = {
  Fail: '赠予失败',
  LessCard: '没有可赠予的卡片',
  TargetLimit: '对方收取限制',
  SendCountLimit: '今日赠送次数已达上限',
  NoActivity: '活动未开启',
  Repeated: '重复赠送',
  HaveSend: '他人已经赠送',
  Expire: '链接已失效',
};

/** Why the guild can't be asked for a card. */
export const chatAskRefusals = {
  Fail: '求赠失败',
  NoActivity: '活动未开启',
  InvalidCard: '无效卡牌',
  ShareCountLimit: '您已集齐卡牌，无法再次求赠！',
  ChatTooFast: '点的太快了~',
};

/** Seconds that a dialog waits for the answer to a give, a claim or an ask. */
export const ANSWER_WAIT = 3;
