import type { Component } from './component';
import type { Node } from './node';
import { report } from './report';
import { timers } from './timers';

/** The hooks of a component. They are protected, and only this file calls them. */
interface Hooks {
  onLoad?(): void;
  onEnable?(): void;
  onStart?(): void;
  onUpdate?(seconds: number): void;
  onLateUpdate?(seconds: number): void;
  onDisable?(): void;
  onDestroy?(): void;
}

const hooks = (component: Component) => component as unknown as Hooks;
const orderOf = (component: Component) => (component.constructor as typeof Component).order;

/** Components that run, in the order of their updates. */
const updating: Component[] = [];
const updatingLate: Component[] = [];
let starting: Component[] = [];

/** Runs `step` for every component, even when it fails for some: one error must not leave the rest half awake. */
function each(components: readonly Component[], step: (component: Component) => void, faults: unknown[]): void {
  for (const component of components) {
    try {
      step(component);
    } catch (error) {
      faults.push(error);
    }
  }
}

/** Hands the first fault to the caller and reports the others. */
function raise(faults: unknown[]): void {
  if (faults.length === 0) return;
  faults.slice(1).forEach(report);
  throw faults[0];
}

/** The components of a node and all below it that are live, parents first, lower order numbers before higher ones. */
function componentsOf(root: Node): Component[] {
  const found: Component[] = [];
  let ordered = false;
  const collect = (node: Node): void => {
    if (!node._live) return;
    for (const component of node.components) {
      found.push(component);
      ordered ||= orderOf(component) !== 0;
    }
    for (const child of node.children) collect(child);
  };
  collect(root);
  return ordered ? found.sort((a, b) => orderOf(a) - orderOf(b)) : found;
}

function setLive(node: Node, live: boolean): void {
  if (live && !node.active) return;
  node._live = live;
  node._waking = live;
  for (const child of node.children) if (child._live !== live) setLive(child, live);
}

function endWaking(node: Node): void {
  node._waking = false;
  for (const child of node.children) if (child._waking) endWaking(child);
}

/** A subtree becomes active on the stage: all its components load, then all are enabled. */
export function activate(root: Node): void {
  const faults: unknown[] = [];
  setLive(root, true);
  each(componentsOf(root), loadOnce, faults);
  // Inside a larger subtree that is just waking, the outer pass enables these components with the others.
  if (!root.parent?._waking) {
    endWaking(root);
    each(componentsOf(root), enableOnce, faults);
  }
  raise(faults);
}

/** A subtree left the stage or was hidden: what ran stops at once. */
export function deactivate(root: Node): void {
  const faults: unknown[] = [];
  const components = componentsOf(root);
  setLive(root, false);
  each(components, stop, faults);
  raise(faults);
}

/** Ends all components of a destroyed subtree. Those that had loaded get `onDestroy`. */
export function finish(root: Node): void {
  const faults: unknown[] = [];
  root.walk((node) => each([...node.components], end, faults));
  raise(faults);
}

/** A component joined a live node, or was switched on there. */
export function start(component: Component): void {
  loadOnce(component);
  if (!component.node._waking) enableOnce(component);
}

function loadOnce(component: Component): void {
  if (component._loaded || !component._valid || !component.node._live) return;
  component._loaded = true;
  hooks(component).onLoad?.();
}

function enableOnce(component: Component): void {
  if (component._running || !component._loaded || !component._valid) return;
  if (!component._enabled || !component.node._live) return;
  component._running = true;
  if (!component._started) starting.push(component);
  if (hooks(component).onUpdate) insert(updating, component);
  if (hooks(component).onLateUpdate) insert(updatingLate, component);
  hooks(component).onEnable?.();
}

/** Disables a component that runs. */
export function stop(component: Component): void {
  if (!component._running) return;
  component._running = false;
  if (hooks(component).onUpdate) drop(updating, component);
  if (hooks(component).onLateUpdate) drop(updatingLate, component);
  hooks(component).onDisable?.();
}

/** Ends a component's life. */
export function end(component: Component): void {
  timers.cancelAll(component);
  try {
    stop(component);
  } finally {
    try {
      if (component._loaded) hooks(component).onDestroy?.();
    } finally {
      component._detached();
      for (const call of component._endings ?? []) guarded(call);
    }
  }
}

function insert(list: Component[], component: Component): void {
  const order = orderOf(component);
  let index = list.length;
  while (index > 0 && orderOf(list[index - 1]!) > order) index--;
  list.splice(index, 0, component);
}

function drop(list: Component[], component: Component): void {
  const index = list.indexOf(component);
  if (index >= 0) list.splice(index, 1);
}

/** Lets every component that was enabled since the last frame start. */
export function startAll(): void {
  while (starting.length > 0) {
    const batch = starting;
    starting = [];
    for (const component of batch) {
      if (!component._running || component._started) continue;
      component._started = true;
      guarded(() => hooks(component).onStart?.());
    }
  }
}

export function updateAll(seconds: number): void {
  for (const component of [...updating]) {
    if (component._running && component._started) guarded(() => hooks(component).onUpdate?.(seconds));
  }
}

export function updateAllLate(seconds: number): void {
  for (const component of [...updatingLate]) {
    if (component._running && component._started) guarded(() => hooks(component).onLateUpdate?.(seconds));
  }
}

function guarded(call: () => void): void {
  try {
    call();
  } catch (error) {
    report(error);
  }
}
