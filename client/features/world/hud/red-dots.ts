import { Log } from '#core/log';
import { RedDotHaveReadAckInfo, RedDotHaveReadReqInfo, RedDotInfoAckInfo, RedDotInfoReqInfo } from '#messages/world';
import type { Net } from '#net/socket/net';
import { WorldDynamicRedType } from '#schema/world';
import { RedDotManager } from '#ui/red-dot/red-dot-manager';
import { MiboWorldDataManager, WorldDynamicRedDotPathRecord } from '../data/mibo-world-data-manager';

/** The red dots of the journal's pages, as the server counts them. */

const data = MiboWorldDataManager.instance;

const showCount = (kind: WorldDynamicRedType, count: number): void =>
  RedDotManager.instance.setRedDotCount(WorldDynamicRedDotPathRecord[kind], count);

export function hearRedDots(net: Net, caller: object): void {
  net.onMsg(caller, onRedDots, RedDotInfoAckInfo);
  net.onMsg(caller, ({ code }) => code === 0 && Log.Info(' 消除成功 '), RedDotHaveReadAckInfo);
}

function onRedDots({ code, redDotData }: RedDotInfoAckInfo): void {
  if (code !== 0) return;
  for (const { funcType, Uuids } of redDotData) {
    const kind = WorldDynamicRedType[funcType as keyof typeof WorldDynamicRedType];
    data.setTabRedDotCount(kind, Uuids.length);
    showCount(kind, Uuids.length);
  }
}

/** Asks for the red dots of one page, or of all. */
export function sendRedNet(net: Net | undefined, kind?: WorldDynamicRedType): void {
  void net?.sendMsg(new RedDotInfoReqInfo(kind ? { funcType: WorldDynamicRedType[kind] } : {}));
}

/** Takes the red dot off a page that the player has seen, and tells the server. */
export function eliminateRed(net: Net | undefined, kind: WorldDynamicRedType): void {
  const funcType = WorldDynamicRedType[kind];
  if (!funcType || !net) {
    Log.Info(funcType ? ' net 没有准备好 ' : ' 红点名字非法 ');
    return;
  }
  showCount(kind, 0);
  if (data.getTabRedDotCount(kind) > 0) void net.sendMsg(new RedDotHaveReadReqInfo({ funcType }));
}
