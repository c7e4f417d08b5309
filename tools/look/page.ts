import { assets, type Component, clock, Node, type PrefabSource, stage, startEngine } from '#engine';
import { BrowserMachine } from '#engine/machine/browser';
import { prefabs } from '../../client/prefabs';

/** A dialog's component, as far as this page knows it. */
type Dialog = Component & { init?(data: unknown): void };

const wanted = new URLSearchParams(location.search);
const path = wanted.get('path')!;

await startEngine(new BrowserMachine(document.querySelector('canvas')!), { background: 0xb9c8ff });
await assets.open('/content/resources.json');
await assets.loadAtlas('ui');
const load = prefabs[path] ?? (() => import(/* @vite-ignore */ `/${path}`) as Promise<{ default: PrefabSource }>);
const { atlases, build } = (await load()).default;
for (const atlas of atlases) await assets.loadAtlas(atlas);
const root = new Node({ x: stage.visible.width / 2, y: stage.visible.height / 2 });
stage.root.addChild(root);
const view = root.addChild(build());
const data = wanted.get('data');
if (data) for (const part of view.components) (part as Dialog).init?.(JSON.parse(data));
// Opening animations have ended by then.
for (let frame = 0; frame < Number(wanted.get('frames') ?? 60); frame++) clock.step();
clock.paused = true;
Object.assign(window, { ready: true });
