/*
 * Supplies the six steps of claiming a prize to the paged dialog. Unlike the two help dialogs, it
 * also hands the veil to its component.
 */
import { prefab } from '#engine';
import { pagedDialog } from './paged-dialog';
import { WorldGiftExchangePop } from './paged-pops';

export default prefab(() => {
  const { node, veil, parts } = pagedDialog('worldGiftExchangePop', '红包兑换', 'journal/exchange', [
    ['第一步', '搜索并找到游戏的官方公众号。'],
    ['第二步', '关注公众号，进入聊天页面。'],
    ['第三步', '点开底部菜单里的“奖品兑换”。'],
    ['第四步', '按提示核对领奖信息。我们不会向你索要密码或任何费用。'],
    ['第五步', '选中要兑换的奖品。实物奖品还要填写收货地址。'],
    ['第六步', '奖品发出后，手账里的这条动态会变成“已领取”。'],
  ]);
  return node.add(WorldGiftExchangePop, { ...parts, veil }).node;
}, 'world-gift-exchange');
