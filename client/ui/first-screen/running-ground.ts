import { DESIGN, Node, page, stage } from '#engine';
import { picture } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { turn } from './garden';
import { ground, HORIZON } from './ground';
import { todaysRunner } from './runner';

/** The first screens' planet, turning under a mibo that runs. It needs the atlas `load`. */
export function runningGround(name: string): Node {
  const node = ground(name);
  const backdrop = node.find('backdrop')!;
  const sun = picture(backdrop, 'load/sun', { name: 'sun', x: -226, y: HORIZON + 4 }).node;
  sun.siblingIndex = backdrop.find('planet')!.siblingIndex;
  turn(backdrop, HORIZON);
  const runner = node.addChild(new Node({ name: 'runner', y: HORIZON - 8 })).add(Spine);
  // Tall phones have room for a larger mibo.
  const adapt = (): void => {
    runner.node.scale = 1 + (stage.visible.height - DESIGN.height) / 1200;
  };
  adapt();
  page.on('resize', adapt, runner);
  const { path, animation } = todaysRunner();
  void runner.loadSpine(path);
  runner.play(animation, 0);
  return node;
}
