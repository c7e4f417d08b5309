/*
 * Tests the order in which components wake, run and end as their nodes join, move within and leave
 * the stage. A component that writes each hook into one static list is put on small trees, and the
 * tests compare that list after every step. Reading the list also empties it, so each expectation
 * covers only what happened since the last reading. Hooks for waking and ending run inside the
 * call that causes them, while start and update need a frame from `run`.
 */
import { afterEach, expect, test } from 'vitest';
import { Component, Node, stage } from '#engine';
import { clearStage, headless, run } from '#engine/testing';

headless();
afterEach(() => {
  clearStage();
  // Comes after the clearing, so that hooks which that sets off don't show up in the next test.
  read();
});

/** Writes down every hook that runs on it. */
class Diary extends Component {
  static lines: string[] = [];
  protected write(hook: string): void {
    Diary.lines.push(`${this.node.name} ${hook}`);
  }
  protected override onLoad(): void {
    this.write('load');
  }
  protected override onEnable(): void {
    this.write('enable');
  }
  protected override onStart(): void {
    this.write('start');
  }
  protected override onUpdate(): void {
    this.write('update');
  }
  protected override onLateUpdate(): void {
    this.write('late');
  }
  protected override onDisable(): void {
    // Tells whether the node still has a parent at this moment, which shows if the tree was taken
    // apart before or after the hook.
    this.write(`disable ${this.node.parent ? 'inside' : 'outside'}`);
  }
  protected override onDestroy(): void {
    this.write(`destroy ${this.isValid}`);
  }
}

class Early extends Diary {
  /**
   * One below the default of 0, so this goes before a plain `Diary` in every pass, wherever its
   * node stands in the tree.
   */
  static override readonly order = -1;
}

function read(): string[] {
  return Diary.lines.splice(0);
}

function family(): { parent: Node; child: Node } {
  const parent = new Node('parent');
  parent.add(Diary);
  const child = parent.addChild(new Node('child'));
  child.add(Diary);
  return { parent, child };
}

test('a subtree loads parents first, then enables, inside the call that shows it', () => {
  const { parent } = family();
  expect(read()).toEqual([]);
  stage.root.addChild(parent);
  expect(read()).toEqual(['parent load', 'child load', 'parent enable', 'child enable']);
  // Two frames: the start hooks come once, ahead of the first update, and each frame finishes all
  // updates before the first late one.
  run(2 / 60);
  const frame = ['parent update', 'child update', 'parent late', 'child late'];
  expect(read()).toEqual(['parent start', 'child start', ...frame, ...frame]);
});

test('leaving the stage disables after the node left its parent, then destroys', () => {
  const { parent } = family();
  stage.root.addChild(parent);
  read();
  parent.destroy();
  // Only the top node has lost its parent; the child still hangs on it, hence `inside`. Both
  // disable before either is destroyed, and `isValid` is already false in `onDestroy`.
  expect(read()).toEqual([
    'parent disable outside',
    'child disable inside',
    'parent destroy false',
    'child destroy false',
  ]);
  expect(parent.isValid).toBe(false);
});

test('a node that is inactive in its prefab loads when it is shown', () => {
  const { parent, child } = family();
  child.active = false;
  stage.root.addChild(parent);
  expect(read()).toEqual(['parent load', 'parent enable']);
  child.active = true;
  expect(read()).toEqual(['child load', 'child enable']);
  // Loading happens once in a component's life, so switching the node off and on again gives only
  // a disable and an enable.
  child.active = false;
  child.active = true;
  expect(read()).toEqual(['child disable inside', 'child enable']);
});

test('`whenGone` calls when a component is destroyed, even if it never ran', () => {
  const { parent, child } = family();
  const gone = (node: Node) => node.get(Diary)!.whenGone(() => Diary.lines.push(`${node.name} is gone`));
  gone(parent);
  // Registers the call and cancels it at once through the returned function, so only the parent's
  // call is left.
  gone(child)();
  parent.destroy();
  // The tree was never on the stage, so no hook wrote a line either.
  expect(read()).toEqual(['parent is gone']);
});

test('a lower order number goes first in every pass', () => {
  const { parent } = family();
  parent.children[0]!.add(Early);
  stage.root.addChild(parent);
  run(1 / 60);
  // The child now has two components. Its `Early` comes before the parent, and its plain `Diary`
  // after the parent, as usual among equal orders.
  expect(read()).toEqual([
    ...['child load', 'parent load', 'child load', 'child enable', 'parent enable', 'child enable'],
    ...['child start', 'parent start', 'child start', 'child update', 'parent update', 'child update'],
    ...['child late', 'parent late', 'child late'],
  ]);
});

test('what a component adds or hides while it loads takes part in the same pass', () => {
  class Builder extends Component {
    protected override onLoad(): void {
      // `Builder` was added before the parent's own `Diary`, so this runs while that one is still
      // waiting to load.
      this.node.addChild(new Node('added')).add(Diary);
      this.node.find('child')!.active = false;
    }
  }
  const parent = new Node('parent');
  parent.add(Builder);
  parent.addChild(new Node('child')).add(Diary);
  parent.add(Diary);
  stage.root.addChild(parent);
  // The new node loads ahead of the parent's `Diary` but is enabled after it, in tree order. The
  // hidden child writes nothing, as it was switched off before its turn.
  expect(read()).toEqual(['added load', 'parent load', 'parent enable', 'added enable']);
});

test('moving between active parents neither disables nor enables', () => {
  const { parent, child } = family();
  stage.root.addChild(parent);
  // A parent that is moved, scaled and turned, so that keeping the place in the world takes new
  // values for the child's own scale and angle.
  const other = stage.root.addChild(new Node({ name: 'other', x: 100, scale: 2, angle: 90 }));
  read();
  child.setPosition(30, 40);
  child.moveTo(other, { keepPlace: true });
  expect(read()).toEqual([]);
  expect(child.worldPosition.x).toBeCloseTo(30);
  expect(child.worldPosition.y).toBeCloseTo(40);
  // The new parent doubles and turns by 90 degrees, so the child needs 1 / 2 and -90 to look the
  // same as before.
  expect(child.scale).toBeCloseTo(0.5);
  expect(child.angle).toBeCloseTo(-90);
});

test("one component's fault reaches the caller after the others woke up", () => {
  class Faulty extends Component {
    protected override onLoad(): void {
      throw new Error('no good');
    }
  }
  const { parent } = family();
  parent.add(Faulty);
  // The error is thrown on only after the pass is through, which is why all four hooks of the
  // others are still in the list.
  expect(() => stage.root.addChild(parent)).toThrow('no good');
  expect(read()).toEqual(['parent load', 'child load', 'parent enable', 'child enable']);
});

test('a node that leaves a tree that is still waking wakes at once in its new place', () => {
  class Hoister extends Component {
    protected override onLoad(): void {
      // Goes through a copy of the list, because every move takes a child out of the original one.
      for (const child of [...this.node.children]) child.moveTo(stage.root);
    }
  }
  const parent = new Node('parent');
  parent.addChild(new Node('first')).add(Diary);
  parent.add(Hoister);
  parent.add(Diary);
  parent.addChild(new Node('second')).add(Diary);
  stage.root.addChild(parent);
  // Both children load and enable inside their own `moveTo`, before the parent's `Diary` gets to
  // load. They don't appear again when the parent's pass goes on.
  expect(read()).toEqual([
    ...['first load', 'first enable', 'second load', 'second enable'],
    ...['parent load', 'parent enable'],
  ]);
});

test('a component that is added in a frame starts in the next one, before its first update', () => {
  class Maker extends Component {
    protected override onUpdate(): void {
      // The check keeps this to a single new node, although the hook runs in every frame.
      if (this.node.children.length === 0) this.node.addChild(new Node('made')).add(Diary);
    }
  }
  stage.root.addChild(new Node()).add(Maker);
  run(1 / 60);
  // Waking happens inside `addChild`, in the middle of the frame, but that frame neither starts
  // nor updates the newcomer.
  expect(read()).toEqual(['made load', 'made enable']);
  run(1 / 60);
  expect(read()).toEqual(['made start', 'made update', 'made late']);
});

test("an error in one component's end doesn't keep the others from ending", () => {
  class Faulty extends Component {
    protected override onDisable(): void {
      throw new Error('not yet');
    }
  }
  const { parent, child } = family();
  child.add(Faulty);
  stage.root.addChild(parent);
  read();
  // The child's fault comes up while the tree is being disabled, yet it reaches the caller only
  // after both nodes have gone through their destroy hooks.
  expect(() => parent.destroy()).toThrow('not yet');
  expect(read()).toEqual([
    ...['parent disable outside', 'child disable inside'],
    ...['parent destroy false', 'child destroy false'],
  ]);
});
