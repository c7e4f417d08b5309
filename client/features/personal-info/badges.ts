import { bringJsonData, loadJsonDataAsync } from '#core/assets/load-utils';
import { Log } from '#core/log';
import { C2LS_GetTitle, C2LS_SetTitle, LS2C_GetTitle_Ack, LS2C_SetTitle_Ack } from '#messages/personal-info';
import { ask } from '#net/ask';
import { UpToDate } from '#net/up-to-date';

/** A title that players can earn. */
export interface BadgeConf {
  id: number;
  type: number;
  /** The name of its group. */
  title: string;
  /** The count that earns it. */
  param: number;
  /** The title itself. */
  desc: string;
}

export enum BadgeTitleState {
  None = 0,
  Locked = 1,
  Normal = 2,
  Equipped = 3,
}

export interface BadgeData {
  conf: BadgeConf;
  state: BadgeTitleState;
  hasRedDot: boolean;
}

/** The titles by their type, in the table's order. */
export type BadgeGroups = ReadonlyMap<number, readonly BadgeData[]>;

const conditions: Record<number, (count: number) => string> = {
  1: (count) => `获得${count}只咪波`,
  2: (count) => `三合一累计获胜${count}次`,
};

/** Says how players earn a title. */
export const getBadgeConditionStr = ({ type, param }: BadgeConf): string => conditions[type]?.(param) ?? '';

const TABLE = 'data/gd_badge_data';

/** All titles, and which of them the player owns and wears. */
export class Badges {
  private rows: BadgeConf[] = [];
  private readonly groups = new Map<number, BadgeData[]>();
  private titleInfo: LS2C_GetTitle_Ack | undefined;
  private readonly titles = new UpToDate();

  /** Waits until the table has loaded. Without it a card would say that its player has no title. */
  async getBadgeConfig(id: number): Promise<BadgeConf | undefined> {
    if (this.rows.length === 0) this.rows = await bringJsonData(TABLE);
    return this.rows.find((row) => row.id === id);
  }

  /** Asks the server each time. Returns null if it has never answered. */
  async getBadgeDataGroupMap(): Promise<BadgeGroups | null> {
    const rows = await this.getBadgeConfList();
    if (this.groups.size === 0) for (const conf of rows) this.addToGroup(conf);
    const { failure } = await this.titles.ask(
      () => ask('logic', new C2LS_GetTitle(), LS2C_GetTitle_Ack),
      ({ ack }) => {
        this.titleInfo = ack;
        this.updateBadgeStates();
      },
    );
    if (failure) Log.Warn('getBadgeInfo error', failure.kind, failure.code);
    return this.titleInfo ? this.groups : null;
  }

  async equip(titleId: number): Promise<boolean> {
    const { failure } = await ask('logic', new C2LS_SetTitle({ titleId }), LS2C_SetTitle_Ack);
    this.titles.changed();
    if (failure) {
      Log.Warn(`更改称号失败, 称号id: ${titleId}`, failure.kind, failure.code);
      return false;
    }
    if (this.titleInfo) this.titleInfo.currentId = titleId;
    this.updateBadgeStates();
    return true;
  }

  private async getBadgeConfList(): Promise<BadgeConf[]> {
    try {
      if (this.rows.length === 0) this.rows = await loadJsonDataAsync(TABLE);
    } catch (error) {
      Log.Error('称号配置加载失败', error);
    }
    return this.rows;
  }

  private addToGroup(conf: BadgeConf): void {
    const badge = { conf, state: BadgeTitleState.None, hasRedDot: false };
    this.groups.set(conf.type, [...(this.groups.get(conf.type) ?? []), badge]);
  }

  private updateBadgeStates(): void {
    if (!this.titleInfo) return;
    const { currentId, titles } = this.titleInfo;
    for (const badge of [...this.groups.values()].flat()) {
      const owned = titles.find(({ id }) => id === badge.conf.id);
      if (owned) badge.state = owned.id === currentId ? BadgeTitleState.Equipped : BadgeTitleState.Normal;
      else badge.state = BadgeTitleState.Locked;
      badge.hasRedDot = owned?.redDot ?? false;
    }
  }
}
