import { type Container, WebGLRenderer } from 'pixi.js';
import { clock, onError, stage, startEngine } from '#engine';
import { BrowserMachine } from '#engine/machine/browser';
import { median } from './median';
import { rows } from './rows';
import type { Work } from './work';

/** Milliseconds that one sample takes: far more than the browser's clock is coarse, short enough to take many. */
const SAMPLE = 8;
const SAMPLES = 60;

function time(work: () => void, times: number): number {
  const start = performance.now();
  for (let each = 0; each < times; each++) work();
  return performance.now() - start;
}

/** How many times as long the engine takes: the middle one of many pairs, measured side by side. */
function compare({ engine, bare, clear = () => {} }: Work): number {
  if (!bare) return countBatches(engine);
  // The first runs compile code, and say little of later ones.
  for (const end = performance.now() + 500; performance.now() < end; clear()) {
    time(bare, 10);
    time(engine, 10);
  }
  let times = 1;
  for (; time(bare, times) < SAMPLE; clear()) times *= 2;
  clear();
  const ratios = Array.from({ length: SAMPLES }, () => {
    const taken = time(engine, times);
    clear();
    const ratio = taken / time(bare, times);
    clear();
    return ratio;
  });
  return median(ratios);
}

function countBatches(work: () => void): number {
  batches = 0;
  work();
  return batches;
}

let batches = 0;
const renderer = new WebGLRenderer();
await renderer.init({ width: 750, height: 1334, manageImports: false });
// It is our own work that counts, not that of a graphics card, which may be made of software here.
renderer.gl.drawElements = () => void batches++;
const render = (scene: Container): void => renderer.render(scene);
onError(reportError);
await startEngine(new BrowserMachine(document.querySelector('canvas')!));
clock.paused = true;
clock.draw = () => render(stage.display);

const results: { name: string; aim: number; ratio: number }[] = [];
const wanted = decodeURIComponent(location.hash.slice(1));
for (const { name, aim, prepare } of rows.filter(({ name }) => name.includes(wanted))) {
  const work = await prepare(render);
  results.push({ name, aim, ratio: typeof work === 'function' ? await work(countBatches) : compare(work) });
  stage.root.destroyChildren();
}
Object.assign(window, { results });
