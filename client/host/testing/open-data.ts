import { user } from './common';
import type { FakeApp, Options } from './fake-app';

const friends = [
  ['阿茶', 31],
  ['团子', 18],
  ['星星糖', 9],
  ['布丁', 2],
] as const;

/** The program that knows the player's friends. Asked to show a ranking, it draws one with the player among them. */
export function openDataContext(app: FakeApp) {
  let canvas: HTMLCanvasElement | undefined;
  const shared = () => (canvas ??= app.device.createCanvas(1, 1));
  const postMessage = ({ event, scoreObjString, parseText }: Options): void => {
    if (`${event}`.startsWith('show-')) draw(shared(), JSON.parse(scoreObjString as string).score, parseText as string);
  };
  return Object.defineProperty(app.thing('openData', { postMessage }), 'canvas', { get: shared });
}

function draw(canvas: HTMLCanvasElement, own: number, words: string): void {
  const pen = canvas.getContext('2d')!;
  const line = canvas.width / 6;
  const ranks = [...friends, [user.nickName, own] as const].sort(([, first], [, second]) => second - first);
  pen.clearRect(0, 0, canvas.width, canvas.height);
  // The game's letters stand in for a phone's own; the sandbox has them under the names that it chose.
  pen.font = `${Math.round(line / 3)}px latin, game, "Host Font 1", "Host Font 2", sans-serif`;
  pen.textBaseline = 'middle';
  ranks.forEach(([name, score], index) => {
    const middle = (index + 0.45) * line;
    pen.fillStyle = name === user.nickName ? '#FFD166' : '#FFFFFF';
    pen.fillRect(0, index * line, canvas.width, line * 0.9);
    pen.fillStyle = '#4A3B52';
    pen.textAlign = 'left';
    pen.fillText(`${index + 1}  ${name}`, line / 3, middle);
    pen.textAlign = 'right';
    pen.fillText(words.replace('x', `${score}`), canvas.width - line / 3, middle);
  });
}
