import { Latest } from '#core/calls';
import { ERankState } from '#core/game/game-result';
import { AddressDataManager, type AreaCfg, bringLetters, UndefinedAreaId } from '#core/player/address-data-manager';
import { player } from '#core/player/player';
import { Component, type Label } from '#engine';
import { AreaLevel, AreaRankings, type RankedArea } from '#net/area-rankings';
import type { UiButton } from '#ui/dialog';
import type { Row, Rows } from '#ui/rows';

/** How an area stands today. */
export interface Standing {
  /** From 1. An area that isn't listed has 0. */
  place: number;
  name: string;
  winners: number;
  /** The costume of the first of its winners. */
  skin?: number | undefined;
}

const LONGEST_NAME = 5;

/** For each level, the name and code that are listed there, and the code of the area that they belong to. */
const levels = {
  [AreaLevel.provincesRank]: { name: 'province', code: 'provinceCode', within: null },
  [AreaLevel.citysRank]: { name: 'city', code: 'cityCode', within: 'provinceCode' },
  [AreaLevel.districtsRank]: { name: 'district', code: 'adCode', within: 'cityCode' },
} as const;

/** The player's home, once the server has told it. Players who keep theirs secret live in the unknown area. */
export function ownArea(): AreaCfg | undefined {
  const areas = AddressDataManager.instance;
  return player.rankUserInfo ? areas.getAreaDataOfAdCode(areas.getSelfAdCode(true)) : undefined;
}

/** Ranks the areas around the player's home by today's winners. The best three stand on a podium. */
export class AreaRankPage extends Component {
  podium!: Row<Standing | undefined>[];
  list!: Rows<Standing>;
  ownRow!: Row<Standing>;
  /** Says why the list is empty. */
  tip!: Label;
  retryBtn!: UiButton;

  private readonly latest = new Latest();

  reqAreaRankData(level: AreaLevel): void {
    const isWanted = this.latest.ask();
    const home = ownArea();
    this.showStandings([], home ? '加载中...' : '暂无排名');
    if (!home) return;
    bringLetters();
    this.retryBtn.onClick(() => this.reqAreaRankData(level));
    const { within } = levels[level];
    AreaRankings.instance.reqAreaRankData(
      level,
      within ? home[within] : UndefinedAreaId,
      ({ cityArray }) => this.isValid && isWanted() && this.draw(cityArray, level, home),
      () => this.isValid && isWanted() && this.fail(),
    );
  }

  private draw(ranked: readonly RankedArea[], level: AreaLevel, home: AreaCfg): void {
    const { name, code } = levels[level];
    const nameOf = (area: AreaCfg) => area[name].slice(0, LONGEST_NAME);
    let own: Standing = { place: 0, name: nameOf(home), winners: 0 };
    const standings = ranked.flatMap(({ adCode, winScore, list }, index) => {
      const area = AddressDataManager.instance.getAreaDataOfAdCode(adCode);
      if (!area) return [];
      const skin = list.find(({ state }) => state === ERankState.passed)?.skin;
      const standing = { place: index + 1, name: nameOf(area), winners: winScore, skin };
      if (area[code] === home[code]) own = standing;
      return standing;
    });
    this.showStandings(standings, standings.length > 0 ? '' : '暂无排名');
    this.ownRow.node.active = true;
    this.ownRow.show(own, 0);
  }

  private fail(): void {
    this.tip.text = '排行榜没有加载出来';
    this.retryBtn.node.active = true;
  }

  private showStandings(standings: readonly Standing[], tip: string): void {
    this.list.show(standings);
    for (const [index, step] of this.podium.entries()) {
      step.show(
        standings.find(({ place, winners }) => place === index + 1 && winners > 0),
        index,
      );
    }
    this.tip.text = tip;
    this.retryBtn.node.active = false;
    this.ownRow.node.active = false;
  }
}
