/*
 * Draws a sheet of the levels for twelve days, beginning with the current one. The drawings are
 * gathered once from the sibling modules. Then each day is planned, its second level is set up as
 * a game, and the blocks on that board are painted.
 */
import { Node, prefab } from '#engine';
import { Game } from '#rules/game';
import { type Drawings, makeLevels, planDay } from '#rules/level-generator';
import { DAY } from '#schema/times';
import { picture } from '#ui/kit';

const modules = Object.values(import.meta.glob<Partial<Drawings>>(['./*.ts', '!./*.sheet.ts'], { eager: true }));
const drawings: Drawings = {
  lessons: modules.flatMap(({ lessons = [] }) => lessons),
  pictures: Object.assign({}, ...modules.map(({ pictures }) => pictures)),
};

/** The main levels of the next twelve days: `npm run look -- content/maps/days.sheet.ts 1500x2668` */
export default prefab(() => {
  const sheet = new Node('days');
  const today = Math.floor(Date.now() / DAY);
  for (let day = 0; day < 12; day++) {
    // Three columns and four rows: a `day` of 4 falls in column 1, row 1, at x −115, y 315.
    const board = new Node({ x: (day % 3) * 250 - 365, y: 645 - Math.floor(day / 3) * 330 });
    draw(sheet.addChild(board), today + day);
  }
  return sheet;
}, 'block');

function draw(board: Node, day: number): void {
  const level = makeLevels(planDay(day, drawings), drawings)[1]!;
  const game = new Game([level], [day, 1, 2, 3]);
  const size = 230 / level.widthNum;
  for (const block of game.board.remaining) {
    // Places count in eighths of a tile; rows run downwards while y grows upwards.
    const [x, y] = [(block.rolNum * size) / 8 + size / 2, (-block.rowNum * size) / 8 - size / 2];
    const tile = board.addChild(new Node({ x, y, scale: size / 120 }));
    picture(tile, 'block/daily/block_bg');
    picture(tile, `block/daily/block_${block.type}`, { y: 10 });
    if (!game.isFree(block)) picture(tile, 'block/daily/blackMask');
  }
}
