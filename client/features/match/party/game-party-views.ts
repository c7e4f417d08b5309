/*
 * Builds the nodes of the party in code and hands them to GameParty, which shows, moves and hides
 * them. The flower, the light and the crowd hang from the floor and move with it, while the sign,
 * the paper and the skip button are aligned to the screen.
 */
import { I18n } from '#core/text/i18n';
import { Align, assets, Node, type NodeFields, Particles } from '#engine';
import { ribbon, textButton } from '#ui/kit';
import { Spine } from '#ui/mascot/spine';
import { colours, texts } from '#ui/theme';
import { celebration } from '../celebration';
import { GameParty } from './game-party';

/** Paper that falls from above. */
function paperRain(parent: Node): Node {
  const cloud = parent.addChild(new Node({ name: 'paper', active: false }));
  cloud.add(Align, { to: 'screen', top: -40 });
  // Coral and mint, at 0 and 2, fall as ribbons; sun and white, at 1 and 3, fall as stars.
  for (const [index, tint] of [colours.coral, colours.sun, colours.mint, colours.white].entries()) {
    cloud.addChild(new Node({ name: 'scraps', width: 760, height: 20 })).add(Particles, {
      picture: assets.picture(index % 2 ? 'reward/star' : 'reward/ribbon'),
      count: 22,
      duration: 3,
      loop: true,
      life: [4, 6],
      direction: [250, 290],
      speed: [170, 300],
      spin: [-240, 240],
      startSize: [18, 30],
      endSize: 20,
      startTint: tint,
      endTint: tint,
    });
  }
  return cloud;
}

/** The place for the party, behind the board; `fields` move its floor. The prefab needs the atlas "reward". */
export function gameParty(parent: Node, fields?: NodeFields): GameParty {
  const node = parent.addChild(new Node('party'));
  const floor = node.addChild(new Node({ name: 'floor', ...fields }));
  const flower = floor.addChild(new Node({ name: 'flower', width: 740, height: 740, y: -126, active: false }));
  const shine = celebration(floor, { y: -60 });
  // Has to stay a direct child of the floor: GameParty works out the sides of the screen from the
  // scales of the crowd and its parent.
  const crowd = floor.addChild(new Node({ name: 'crowd', y: -130 }));
  const paper = paperRain(node);
  const above = node.addChild(new Node({ name: 'above', width: 480, height: 150 }));
  // The holder is aligned and the sign in it bounces, so the two don't move the same node.
  above.add(Align, { to: 'screen', top: 90 });
  const look = { name: 'sign', paint: 'sun', style: texts.sign, width: 480, height: 150, active: false } as const;
  const sign = ribbon(above, I18n.instance.trans('i_37'), look).node;
  const ufo = node.addChild(new Node({ name: 'ufo', y: 400, scale: 0.9 })).add(Spine);
  const place = node.addChild(new Node({ name: 'exit', width: 260, height: 72 }));
  place.add(Align, { to: 'screen', bottom: 70 });
  const skipBtn = textButton(place, `- ${I18n.instance.trans('party_skip')} -`, { name: 'skip' });
  // Comes last, when all the parts exist that GameParty resets as it loads.
  return node.add(GameParty, { crowd, flower, light: shine, sign, ufo, paper, skipBtn });
}
