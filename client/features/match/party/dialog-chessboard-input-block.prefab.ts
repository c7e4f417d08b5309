import { assets, Node, Particles, prefab, tween } from '#engine';
import { UiDialog } from '#ui/dialog';
import { fill, pill, veil } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { colours, texts } from '#ui/theme';

/** Keeps fingers from the board while the guests of a big party get dressed. */
export class DialogChessboardInputBlock extends UiDialog {}

/** The length of the track. Its ends are outside the screen. */
const TRACK = 1100;
const WIDE = 4000;

/** Three lanes, from back to front, and the costumes that run there. `seconds` is the time for one lap. */
const lanes = [
  { y: 10, scale: 0.4, seconds: 3.1, costumes: [2, 3, 4, 5, 6, 7] },
  { y: -34, scale: 0.5, seconds: 2.6, costumes: [8, 9, 10, 11, 12] },
  { y: -84, scale: 0.62, seconds: 2.1, costumes: [13, 14, 15, 16] },
];

function runner(parent: Node, costume: number, { y, scale, seconds }: (typeof lanes)[number], ahead: number): void {
  const node = parent.addChild(new Node({ name: 'runner', x: TRACK * (ahead - 0.5), y, scale }));
  node.addChild(new Node({ name: 'dust', x: -70, y: 24, width: 20, height: 20 })).add(Particles, {
    picture: assets.picture('stampede/dust'),
    ...{ loop: true, count: 3, duration: 0.45, life: 0.45, direction: [120, 170], speed: 60 },
    ...{ startSize: [70, 100], endSize: 20, endOpacity: 255 },
  } as Partial<Particles>);
  miboFigure(node).wear(costume, 'Run');
  const toTheEnd = (part: number) =>
    tween(node)
      .to(seconds * part, { x: TRACK / 2 })
      .set({ x: -TRACK / 2 });
  toTheEnd(1 - ahead)
    .forever(toTheEnd(1))
    .start();
}

export default prefab(() => {
  const node = new Node('dialog-chessboard-input-block');
  veil(node);
  fill(node, colours.ink, { width: WIDE, height: 352, y: 30 });
  fill(node, colours.sky, { width: WIDE, height: 156, y: 122 });
  fill(node, colours.mint, { width: WIDE, height: 179, y: -50.5 });
  for (const [index, lane] of lanes.entries()) {
    const { costumes } = lane;
    for (const [place, costume] of costumes.entries())
      runner(node, costume, lane, (place + index / 3) / costumes.length);
  }
  pill(node, '一大波咪波群正在靠近...', { style: texts.body, width: 540, y: -150 });
  return node.add(DialogChessboardInputBlock).node;
}, 'stampede');
