import { type Container, WebGLRenderer } from 'pixi.js';
import { clock, onError, stage, startEngine } from '#engine';
import { BrowserMachine } from '#engine/machine/browser';
import { SECOND } from '#schema/times';
import { median } from './median';
import { rows } from './rows';
import type { Work } from './work';

/** The time that one sample takes: long enough for the browser's coarse clock, short enough to take many. */
const SAMPLE = 0.008 * SECOND;
const SAMPLES = 60;

function time(work: () => void, times: number): number {
  const start = performance.now();
  for (let each = 0; each < times; each++) work();
  return performance.now() - start;
}

/** How many times as long the engine takes as PixiJS alone: the median of many pairs, each measured in one go. */
function compare({ engine, bare, clear = () => {} }: Work): number {
  if (!bare) return countBatches(engine);
  // The first runs don't count: they are slow, for code is still being compiled.
  for (const end = performance.now() + 0.5 * SECOND; performance.now() < end; clear()) {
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
// Only our own work counts, not the graphics card's: on this machine the card may be software.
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
