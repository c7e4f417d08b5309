/*
 * Draws with the engine in a real page and notes which colours come out. One sprite in the middle
 * goes through a row of steps, followed by a text, lifted rows and the samples. The clock is
 * paused and stepped by hand, so that each picture shows exactly the change before it. The steps
 * build on each other, as the sheet keeps what was drawn on it. Listening to mouse and keys starts
 * last, just before the promise on the window resolves.
 */
import { assets, clock, EditBox, Label, Node, Page, Picture, Sheet, Sprite, stage, startEngine } from '#engine';
import { BrowserMachine } from '#engine/machine/browser';
import { looksOfLiftedRows } from './lifted-rows';
import { samples } from './samples';

declare global {
  interface Window {
    /** The colour in the middle of the screen after each step. */
    seen: Promise<Record<string, number[]>>;
    /** The colours of each sample. */
    colours: Record<string, string>;
    /** The events that a node in the middle and a field below it got. */
    heard: string[];
  }
}

/** A picture of one colour, as a file. */
async function file(colour: string): Promise<Uint8Array> {
  const canvas = new OffscreenCanvas(20, 20);
  const pen = canvas.getContext('2d')!;
  pen.fillStyle = colour;
  pen.fillRect(0, 0, 20, 20);
  // The blob is a PNG by default, so the colour goes through the same decoding as a picture file.
  return new Uint8Array(await (await canvas.convertToBlob()).arrayBuffer());
}

async function look(): Promise<Record<string, number[]>> {
  const canvas = document.querySelector('canvas')!;
  await startEngine(new BrowserMachine(canvas), { background: 0xffffff });
  clock.paused = true;
  const { width, height } = stage.visible;
  const sprite = stage.root.addChild(new Node({ x: width / 2, y: height / 2 })).add(Sprite);
  const nextPicture = () => {
    clock.step();
    const copy = new OffscreenCanvas(canvas.width, canvas.height).getContext('2d')!;
    // Copied right after the step, because a WebGL canvas may lose its content once the browser
    // has shown it.
    copy.drawImage(canvas, 0, 0);
    return copy;
  };
  /** The pixels around the middle. */
  const pixels = (size: number) =>
    nextPicture().getImageData((canvas.width - size) / 2, (canvas.height - size) / 2, size, size).data;
  const seen = () => [...pixels(1).slice(0, 3)];
  const steps: Record<string, number[]> = {};
  sprite.picture = await Picture.decode(await file('#00f'));
  stage.isGrey = true;
  const [red, green, blue] = seen();
  // Grey has three equal channels, so both differences must be 0, whatever the brightness.
  steps['without colours'] = [red! - green!, green! - blue!];
  stage.isGrey = false;
  steps['in colours again'] = seen();
  const glass = await Picture.decode(await file('rgb(255 0 0 / 0.4)'));
  sprite.picture = glass;
  steps['half clear'] = seen();
  const sheet = new Sheet(40, 40);
  sprite.picture = new Picture(sheet);
  steps['an empty sheet'] = seen();
  // The blue picture is 20 wide and covers 10 to 30 of the sheet's 40, so the middle at 20 is
  // blue.
  sheet.draw((await Picture.decode(await file('#00f'))).page, 10, 10);
  steps['drawn on it'] = seen();
  // Pink is expected here, so drawing replaces what was there. Mixed with the blue, the glass
  // would give 102, 0, 153.
  sheet.draw(glass, 10, 10);
  steps['drawn over'] = seen();
  // Clears 15 to 25, which includes the middle.
  sheet.clear({ x: 15, y: 15, width: 10, height: 10 });
  steps['wiped off'] = seen();
  const page = new Page(sheet.source.resource);
  sheet.draw(glass, 10, 10);
  sprite.picture = new Picture(page);
  steps['a canvas'] = seen();
  // The sprite still shows this page. The next picture must come out white instead of failing.
  page.destroy();
  steps['freed while it is shown'] = seen();

  sprite.node.destroy();
  const label = stage.root.addChild(new Node({ x: width / 2, y: height / 2, tint: 0 })).add(Label, { text: '咪波' });
  const views = [0, 0.4, 0.8, 1.2, 1.6, 2].map((way) => {
    label.node.x = width / 2 + way;
    // Joined to a string so that the set compares the contents: two arrays would differ even with
    // equal pixels. Rounded to whole pixels, the first three places look like 0 and the last three
    // like 1, which makes two pictures.
    return pixels(100).join();
  });
  // Two units are one pixel here.
  steps['a text on its way over one pixel'] = [new Set(views).size];

  // Taken before the resources are open. A 1 in the step below means that the waiting text changed
  // when they came.
  const early = pixels(100).join();
  await assets.open('/build/content/resources.json');
  steps['letters that came after the text'] = [Number(pixels(100).join() !== early)];
  label.node.destroy();

  // One means that all looks are the same. A 'not lifted' among them would make it at least two.
  steps['rows as built, lifted and put back'] = [new Set(looksOfLiftedRows(() => pixels(300).join())).size];

  window.colours = {};
  for (const [name, { node: fields, show, at }] of Object.entries(samples)) {
    // The sample's own fields come last, so they can replace the place and size given here.
    const node = stage.root.addChild(new Node({ x: width / 2, y: height / 2, width: 200, height: 100, ...fields }));
    show(node);
    const picture = nextPicture();
    // Two units are one pixel.
    const colours = at.map(([x, y]) => picture.getImageData((width / 2 + x) / 2, (height / 2 - y) / 2, 1, 1).data);
    window.colours[name] = colours.map(nameOf).join(' ');
    // Removed before the next sample, which would otherwise be drawn over this one.
    node.destroy();
  }
  listen();
  return steps;
}

const names: Record<string, string> = { '255,255,255': 'white', '255,0,0': 'red', '0,0,255': 'blue', '0,0,0': 'black' };

function nameOf([red, green, blue]: Uint8ClampedArray): string {
  // A colour without a name stays as its numbers, so that a failed comparison shows what was
  // drawn.
  return names[`${red},${green},${blue}`] ?? (red === green && green === blue ? 'grey' : `${red},${green},${blue}`);
}

/** Notes all events of mouse and keyboard. */
function listen(): void {
  window.heard = [];
  const node = stage.root.addChild(new Node({ x: 375, y: 667, width: 200, height: 200 }));
  for (const name of ['touchstart', 'touchmove', 'touchend', 'wheel'] as const) {
    node.on(name, ({ point, wheel }) => window.heard.push([name, point.x, point.y, wheel].join(' ')));
  }
  const field = stage.root.addChild(new Node({ x: 375, y: 200, width: 300, height: 60 }));
  const label = field.addChild(new Node({ width: 300, height: 60 })).add(Label);
  const box = field.add(EditBox, { label });
  box.events.on('enter', () => window.heard.push(`enter ${box.text}`));
  box.events.on('end', () => window.heard.push('end'));
}

window.seen = look();
