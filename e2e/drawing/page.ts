import { assets, clock, Label, Node, Page, Picture, Sheet, Sprite, stage, startEngine } from '#engine';
import { BrowserMachine } from '#engine/machine/browser';

declare global {
  interface Window {
    /** What was seen in the middle of the screen after each step. */
    seen: Promise<Record<string, number[]>>;
  }
}

/** A picture of one colour, as a file. */
async function file(colour: string): Promise<Uint8Array> {
  const canvas = new OffscreenCanvas(20, 20);
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = colour;
  pen.fillRect(0, 0, 20, 20);
  return new Uint8Array(await (await canvas.convertToBlob()).arrayBuffer());
}

async function look(renderer: 'webgl' | 'canvas'): Promise<Record<string, number[]>> {
  const canvas = document.querySelector('canvas')!;
  await startEngine(new BrowserMachine(canvas), { background: 0xffffff, renderer });
  clock.paused = true;
  const { width, height } = stage.visible;
  const sprite = stage.root.addChild(new Node({ x: width / 2, y: height / 2 })).add(Sprite);
  /** The next picture, or a part of it around its middle. */
  const pixels = (size: number) => {
    clock.step();
    const copy = new OffscreenCanvas(canvas.width, canvas.height).getContext('2d')!;
    copy.drawImage(canvas, 0, 0);
    return copy.getImageData((canvas.width - size) / 2, (canvas.height - size) / 2, size, size).data;
  };
  const seen = () => [...pixels(1).slice(0, 3)];
  const steps: Record<string, number[]> = {};
  sprite.picture = await Picture.decode(await file('#00f'));
  stage.isGrey = true;
  const [red, green, blue] = seen();
  steps['without colours'] = [red! - green!, green! - blue!];
  stage.isGrey = false;
  steps['in colours again'] = seen();
  const glass = await Picture.decode(await file('rgb(255 0 0 / 0.4)'));
  sprite.picture = glass;
  steps['half clear'] = seen();
  const sheet = new Sheet(40, 40);
  sprite.picture = new Picture(sheet);
  steps['an empty sheet'] = seen();
  sheet.draw((await Picture.decode(await file('#00f'))).page, 10, 10);
  steps['drawn on it'] = seen();
  sheet.draw(glass, 10, 10);
  steps['drawn over'] = seen();
  sheet.clear({ x: 15, y: 15, width: 10, height: 10 });
  steps['wiped off'] = seen();
  const page = new Page(sheet.source.resource);
  sheet.draw(glass, 10, 10);
  sprite.picture = new Picture(page);
  steps['a canvas'] = seen();
  page.destroy();
  steps['freed while it is shown'] = seen();

  sprite.node.destroy();
  const label = stage.root.addChild(new Node({ x: width / 2, y: height / 2, tint: 0 })).add(Label, { text: '咪波' });
  const views = [0, 0.4, 0.8, 1.2, 1.6, 2].map((way) => {
    label.node.x = width / 2 + way;
    return pixels(100).join();
  });
  // Two units are one pixel here.
  steps['a text on its way over one pixel'] = [new Set(views).size];

  const early = pixels(100).join();
  await assets.open('/build/content/resources.json');
  steps['letters that came after the text'] = [Number(pixels(100).join() !== early)];
  return steps;
}

window.seen = look(new URLSearchParams(location.search).get('renderer') as 'webgl' | 'canvas');
