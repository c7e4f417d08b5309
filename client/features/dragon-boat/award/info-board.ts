import { use } from '#core/feature';
import type { Node, NodeFields } from '#engine';
import { GuildSign } from '#live/panel/guild-sign';
import { icon, picture, progress, text } from '#ui/kit';
import { texts } from '#ui/theme';
import { Planet } from '../../planet/planet.api';

interface PlanetBoardInfo {
  level: number;
  planetId: string;
  name: string;
  memberCount: number;
  exp: number;
}

/** The guild's name and level on a sign. */
export class DragonBoatAwardPlanetInfoBoard extends GuildSign {
  async setPlanetInfo({ level, planetId, name, memberCount, exp }: PlanetBoardInfo): Promise<void> {
    const planet = use(Planet);
    await this.wait(Promise.resolve(planet?.loadCfg()));
    const { maxMember = 20, levelExp = 0 } = planet?.getLevelCfgByLevel(level) ?? {};
    this.write({ name, planetId, members: memberCount, capacity: maxMember, level, exp, need: levelExp });
  }
}

export function infoBoard(parent: Node, fields: NodeFields): DragonBoatAwardPlanetInfoBoard {
  const { node } = picture(parent, 'dragon-boat-boards/sign', {
    name: 'info-board',
    width: 610,
    height: 124,
    ...fields,
  });
  icon(node, 'planet', 84, { x: -248, y: 4 });
  const line = (words: string, x: number, y: number, width: number, style = texts.note) =>
    text(node, words, style, { x, y, width, height: 40, anchorX: 0, align: 'left', overflow: 'shrink' });
  const planetExpProgress = progress(node, { x: 160, y: -18, width: 240 });
  planetExpProgress.progress = 0;
  return node.add(DragonBoatAwardPlanetInfoBoard, {
    planetNameLabel: Object.assign(line('--', -194, 28, 230, texts.line), { overflow: 'name' }),
    planetIdLabel: line('ID:0', -194, -18, 230),
    planetLevelLabel: line('0级', 46, 28, 100),
    planetMemberAmountLabel: line('(0/0)', 170, 28, 116),
    planetExpLabel: text(planetExpProgress.node, '0/0', texts.label),
    planetExpProgress,
  });
}
