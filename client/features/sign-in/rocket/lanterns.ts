import { rnd } from '#core/random';
import { type Node, stage, tween } from '#engine';

/** Lets a copy of a lantern drift across a sky of this height. The lantern's parent must be in the sky's middle. */
export function sendLantern(template: Node, height: number, [quickest, slowest]: [number, number]): void {
  const lantern = template.parent!.addChild(template.clone());
  const edge = (stage.visible.width + lantern.width) / 2;
  lantern.set({ active: true, x: -edge, y: rnd(100 - height / 2, height / 2) });
  tween(lantern)
    .to(rnd(quickest, slowest), { x: edge, y: lantern.y + rnd(100, 200) })
    .call(() => lantern.destroy())
    .start();
}
