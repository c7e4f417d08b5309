/*
 * Shows a guild's name, members, level and experience on a sign. `infoBoard` builds the sign with
 * placeholder texts, and `setPlanetInfo` replaces them once the level configuration has loaded.
 */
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
    // `Promise.resolve` gives `wait` a promise even when the planet feature is absent and the call
    // yields undefined.
    await this.wait(Promise.resolve(planet?.loadCfg()));
    // The defaults apply if the feature is absent or has no entry for this level: a capacity of 20
    // and a required experience of 0.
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
  // Shared by the labels on the sign itself. The name sets its own `overflow` after the spread,
  // because the later key wins.
  const left = { height: 40, anchorX: 0, align: 'left', overflow: 'shrink' } as const;
  const planetExpProgress = progress(node, { x: 160, y: -18, width: 240 });
  planetExpProgress.progress = 0;
  return node.add(DragonBoatAwardPlanetInfoBoard, {
    planetNameLabel: text(node, '--', texts.line, { ...left, x: -194, y: 28, width: 230, overflow: 'name' }),
    planetIdLabel: text(node, 'ID:0', texts.note, { ...left, x: -194, y: -18, width: 230 }),
    planetLevelLabel: text(node, '0级', texts.note, { ...left, x: 46, y: 28, width: 100 }),
    planetMemberAmountLabel: text(node, '(0/0)', texts.note, { ...left, x: 170, y: 28, width: 116 }),
    planetExpLabel: text(planetExpProgress.node, '0/0', texts.label),
    planetExpProgress,
  });
}
