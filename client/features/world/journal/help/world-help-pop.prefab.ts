/*
 * Supplies eight pages, of which WorldHelpPop keeps the first four unless it is opened with isAll.
 * A page inserted among those four would therefore push the fourth out of the short help.
 */
import { prefab } from '#engine';
import { pagedDialog } from './paged-dialog';
import { WorldHelpPop } from './paged-pops';

export default prefab(() => {
  const { node, parts } = pagedDialog('worldHelpPop', '玩法介绍', 'journal/help', [
    ['四处走走', '点一下身边的空地，咪波就会走过去。路上的小树都可以吃掉哦。'],
    ['挑一份礼物', '泡泡里装着礼物，过一会儿就会换。走到喜欢的那一格，点它开始挑战。'],
    ['通关才能带走', '选定礼物后要守在原地，可以一直重试到今天结束。每天能赢走一份。'],
    ['大家一起帮忙', '过不去也别急，路过的玩家可以替你通关，礼物仍然归你。'],
    ['打卡美景美食', '走到景点或美食旁边，点一下就能打卡，手账里会多一枚邮票。'],
    ['传送去远方', '在手账里复制坐标，再点地图左下角的“传送”，用一张传送卡飞过去。'],
    ['赢得称号', '多走路、多通关、多帮忙、多去新地方，就能把称号举在头顶。'],
    ['集齐限定装扮', '活动期间，地图上会出现限定装扮。集齐一套，脚下就有专属特效。'],
  ]);
  return node.add(WorldHelpPop, parts).node;
}, 'world-help');
