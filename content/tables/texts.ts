/*
 * Gathers what the client says into one table of words for each language. The Chinese table is
 * written out here and completed from other data, such as mail, cards and costumes; where two
 * entries have the same key, the later one wins. Then each key of `en` that Chinese still lacks
 * becomes its own text, so that loop has to run after the table is built. The other languages come
 * ready from their own modules, except that English is joined from two, with `english` winning
 * over `en`.
 */
import { cards } from '../album/bags';
import { costumes } from '../mascot/costumes';
import type { Source } from '../source';
import { de } from './languages/de';
import { en } from './languages/en';
import { english } from './languages/english';
import { fr } from './languages/fr';
import { ja } from './languages/ja';
import { ko } from './languages/ko';
import { numbered } from './languages/numbered';
import { ptBr } from './languages/pt-br';
import { zhHk } from './languages/zh-hk';
import { mailTexts } from './mails';

/** What the client says, by the key with which it asks. It fills `{0}`, `{1}` and `{name}`. */
const chinese: Record<string, string> = {
  // Everywhere.
  common_confirm: '确 定',
  common_cancel: '取 消',
  common_hint: '提示',
  get: '获得',
  share: '分享',
  try_again: '再试试',
  no_thanks: '不，谢谢',
  unknown: '未知来源',
  month_day: '{0}月{1}日',
  game_loading: '加载中，请稍候...',
  man_loading_layer1: '加载中...',
  man_loading_layer2: '加载失败\n请稍后再试',
  toast_network_error: '网络错误，请稍后重试~',
  common_net_err: '网络异常，请稍后重试',
  i_15: '网络状况不佳，请稍后重试',

  // Start and login.
  start_game: '开始游戏',
  hotupdate_tip2: '更新失败',
  login_err: '登录异常',
  login_err_email: '账号异常，请发邮件至官方客服',

  // Hall.
  set_up: '设置',
  set_up_music: '音乐',
  set_up_sound_effect: '音效',
  set_up_shock: '震动',
  set_up_user: '《用户协议》',
  set_up_user_privacy: '《隐私政策》',
  centerInfo: '个人中心',
  notice_title: '公告',
  notice_none: '暂无公告',
  community_title: '关注我们',
  community_text1: '惊喜不容错过',
  join_herd: '加入咪波群',
  adjust_again: '再次挑战',
  joined_mibo: '已加入咪波群',
  topic_ui_layer_time: '{0}:{1}:{2} 后重置',
  toast_one_level_day: '每日一关，今天已挑战成功',
  toast_mibo_replace: '咪波队更换成功',
  mibo_flock_top4: '今日挑战 {0} 咪波, 通关 {1} 咪波',
  personal_join_time: '加入咪波群<color=#FBE14D> {0} </color>次',
  personal_clearance_time: '活动模式通关<color=#FBE14D> {0} </color>次',

  // Before a game.
  game_ui_level_Label: '- {0}月{1}日 -',
  game_ui_level_Label2: '- {0}年{1}月{2}日 -',
  difficulty_soars: '难度飙升',
  join_after_clearance: '通关后将排入咪波群',
  nothing_text2: '通关加入咪波队!',
  nothing_text3: '(每日仅一关)',
  nothing_text4: '开始!',
  nothing_text5: '(每日0点重置)',
  stage_title1: '全球领头咪波',
  stage_title2: '秋名山咪波神',
  stage_title3: '机智咪波犬',
  stage_most_king: '最强王者',
  stage_no_king1: '昨日无人达成此称号',
  stage_no_king2: '在不使用道具和复活的情况下首个通关的人可获得此称号',
  stage_within: '通关',

  // On the board.
  prop_move: '移出道具',
  prop_revoke: '撤回道具',
  prop_ruffle: '洗牌道具',
  draw_back: '移出三张牌并把他们堆放到旁边',
  put_recent: '撤回最近的一张牌并把他放到原位置',
  shuffle_unused: '随机打乱未使用的所有牌',
  props_remove_claim: '获得一个移出道具',
  props_cancel_claim: '获得一个撤销道具',
  props_random_claim: '获得一个洗牌道具',
  no_zandor: '当前没有要移出的牌',
  no_cancel_block: '当前没有可以撤回的牌',
  toast_pass_once: '每关只能使用一次哦',
  zandor_hint: '提示',
  tips_rich_text1: '关卡将于<color=#FF0000><size=36> {0}分钟 </size></c>后重置',
  toast_map_update: '每日关卡已更新, 快去挑战今日关卡吧',
  map_update_title: '关卡重置',
  map_update_label1: '日期更新，每日关卡已重置，即将退出当前关卡',
  game_continue: '继续游戏',

  // After a game.
  win_title: '恭喜你',
  win_text1: '通关用时{0}分{1}秒',
  win_text4: '加入{0}',
  win_text5:
    '<color=#ffffff>{0}咪波队已有 </color><color=#ffea00><size=56> {1} </size></color><color=#ffffff> 咪波</color>',
  join_herd2: '加入咪波群',
  i_37: '挑战成功',
  party_skip: '点击跳过',
  return_flock: '返回咪波群',
  back_map: '返回地图',
  slot_full: '槽位已满',
  to_challenge: '重新挑战',
  fail_pop_text1: '合理安排时间，注意劳逸结合哦',
  fail_pop_text2: '今日已挑战 {0} 次',
  fail_pop_text3: '您所在地区依然是第 {0} 名',
  fail_pop_text4: '{0}咪波队已有 {1} 咪波',
  // What a stone says for a player who didn't make it: at first in good spirits, then less and less so.
  ...numbered('titles', [
    '就差一点点！',
    '刚才只是热身',
    '手滑了一下而已',
    '我好像看懂规律了',
    '再来一局就睡',
    '咦，刚才那一块呢？',
    '一定是砖块先动的手',
    '我只是来看风景的',
    '又失败了，太难了',
    '砖块啊，你能让一让吗',
    '我的草莓，又只剩两颗',
    '说好的最后一局呢',
    '奶茶凉了，我还在这',
    '这关是不是针对我',
    '我离通关只差一百次',
    '啊！啊！啊！啊！啊！',
    '别劝我，我还能行',
    '手机都比我先累了',
    '梦里我已经赢了',
    '这块石头越躺越舒服',
    '草都长出来了，还没过',
    '我在这里有门牌号了',
    '蝴蝶都来看我了',
    '我申请在这里落户',
    '失败是成功之母，我认识她全家了',
    '请把快递寄到第二关',
    '我开始给砖块起名字了',
    '第二关，我忍你很久了',
    '通关那天，请叫醒我',
    '这不是失败，这是修行',
  ]),
  // What a stone says for a player who plays for one side of a duel.
  ...numbered('topic', [
    '队友，再等我一局！',
    '我们队不能没有我',
    '对面是不是开了窍',
    '为了队伍，再冲一次',
    '刚才那局不算数',
    '队长，我还能战',
    '输人不输阵',
    '对面的咪波在笑我',
    '差一点就给队里加分了',
    '先把榜单藏起来',
    '荣誉在前，砖块在后',
    '我倒下了，队伍还站着',
    ...Array<string>(3).fill('就算失败，也要为队伍加油'),
  ]),
  prop_resurrection: '复活吗',
  resurrection: '复活并使用移出道具',
  resurrection_2: '复活',
  toast_no_chance_resurrection: '无复活机会',
  lose_love_title: '确定吗',
  lose_love_text1: '你本局还有一次<color=#FF0000>复活机会</c>可用哦!',
  give_up_challenge: '放弃挑战',

  // Costumes.
  Gift1: '礼包',
  dress_up: '装扮',
  topic_new_text1: '昨日的话题战',
  topic_new_text2: '你所在的咪波队胜出',
  topic_collect_desc: '在话题战 <color=#FF0000>{0}</color> 中，通关后获得。',
  topic_versus: 'vs',
  topic_collect_text1: '默认装扮。我只是一只孤独的美咪波咪波。',
  topic_collect_text2: '常规模式或活动模式通关后获得。',

  // Videos, and playing without them.
  ad_fail: '广告获取失败，请稍后再试',
  dropped_out: '中途退出，不下发游戏奖励',
  ads_pop_title1: '咪波咪波周卡',
  ads_pop_title2: '咪波咪波月卡',
  ads_pop_label1: '<color=#ED432D><size=58>{0}天</size></c>免广告',
  ads_pop_label2: '﹢免广告复活',
  ads_pop_label3: '生效中',
  ads_pop_label4: '剩余{0}天{1}小时',
  ads_pop_label5: '续费',

  // Sharing.
  share_text_1: '带薪上厕所的时候都在玩啥？',
  share_text_2: '据说通关的都能达到爱因斯坦的IQ！',
  share_text_3: '敢不敢睡觉前玩这个游戏？',
  share_text_4: '什么能阻止我睡觉？就是这头咪波！！',
  share_text_6: '敢不敢来测算下你的智商够不够？',
  share_text_7: '据说很少有人可以通关！玻璃心勿进！',
  share_text_9: '据说通关的都能达到爱因斯坦的IQ！',
  share_text_11: '据说很少有人可以通关！玻璃心勿进！',
  share_text_13: '什么能阻止我睡觉？就是这头咪波！！',
  share_pop1: '这也太难，太气人了！要不要分享给好友，气气他们？',
  share_pop2: '呼朋唤友!',
  share_pop3: '分享视频',
  share_pop4: '你的操作 如此丝滑，分享你的视频，让大家看到你的骚操作',
  share_pop5: '我要上热搜!',
  toast_sharing_failed: '分享失败',

  // Mail.
  ...mailTexts,

  // The titles of links that ask for a card.
  ...Object.fromEntries(cards.map(({ id, name }) => [`card_share_${id}`, `就差一张${name}卡，送我好不好？`])),

  // Costumes. Of those that compete there is a short name, too.
  ...Object.fromEntries(costumes.map(({ skin, name }) => [skin, name])),
  ...Object.fromEntries(costumes.flatMap(({ skin, short }) => (short ? [[`${skin}_abbreviation`, short]] : []))),
};

// The labels that are their own keys.
for (const key of Object.keys(en)) chinese[key] ??= key;

/** By the language's name in the game. Where a foreign language lacks a text, the game shows the English one. */
export const texts: Record<string, Record<string, string>> = {
  zh: chinese,
  zh_hk: zhHk,
  en: { ...en, ...english },
  ja,
  ko,
  de,
  fr,
  pt_br: ptBr,
};

/**
 * The key of a language is also the name of its file, so `pt_br` becomes
 * `data/gd_language/pt_br.json`, and renaming a key moves the file. Gaps are not filled here: a
 * text that French lacks is simply absent from its file. The words are passed on as the same
 * objects that `texts` holds, not as copies, so a later change to one would show in both. A new
 * language needs only an entry in `texts`.
 */
export const files: Source['files'] = Object.fromEntries(
  Object.entries(texts).map(([language, words]) => [`data/gd_language/${language}.json`, words]),
);
