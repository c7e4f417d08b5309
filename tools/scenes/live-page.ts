/** Stands in for the game in a page of `npm run dev` that shows a scene: `live.ts` plays it and sends its pictures. */
import type { Machine, Pointer } from '#engine/machine/machine';

/** The width of a scene's screen. */
const WIDTH = 750;

/** Stands in for `play` of `client/main.ts`. Both end when the first picture can be seen. */
export async function play(on: Machine): Promise<void> {
  const hot = import.meta.hot!;
  const { canvas, size } = on;
  const scale = WIDTH / size.width;
  const height = Math.round(size.height * scale);
  Object.assign(canvas!, { width: WIDTH, height });
  Object.assign(canvas!.style, { width: `${size.width}px`, height: `${size.height}px` });
  const pen = canvas!.getContext('2d')!;

  const tell = (event: string, ...words: unknown[]): void => hot.send('scene:event', [event, ...words]);
  const point =
    (event: string) =>
    ({ id, x, y }: Pointer, ...more: number[]): void =>
      tell(event, { id, x: x * scale, y: y * scale }, ...more);
  on.listen({
    press: point('press'),
    drag: point('drag'),
    lift: point('lift'),
    lose: point('lose'),
    wheel: point('wheel'),
    hover: () => false,
    keyDown: (key) => tell('keyDown', key),
    keyUp: (key) => tell('keyUp', key),
    resize: () => on.restart(),
    show() {},
    hide() {},
  });

  hot.on('scene:field', (text: string) => tell('written', prompt('', text) ?? text));
  const first = new Promise<void>((done) => {
    hot.on('scene:picture', async (picture: string) => {
      pen.drawImage(await on.loadPicture(`data:image/jpeg;base64,${picture}`), 0, 0);
      tell('seen');
      done();
    });
  });
  hot.send('scene:open', [new URLSearchParams(location.search).get('scene'), height]);
  await first;
}
