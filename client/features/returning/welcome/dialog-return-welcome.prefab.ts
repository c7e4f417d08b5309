/*
 * Builds the node tree of the welcome and hands its parts to `DialogReturnWelcome`, which plays
 * the script on them. Nodes that are added later lie over earlier ones: the sunny scenery over the
 * lonely one, the flash over everything. What appears only during the film starts inactive or with
 * no opacity.
 */
import { Align, assets, Node, Particles, prefab } from '#engine';
import { fill, panel, picture, ribbon, text, textButton, veil } from '#ui/kit';
import { miboFigure } from '#ui/mascot/figure';
import { colours, texts } from '#ui/theme';
import { DialogReturnWelcome } from './dialog-return-welcome';
import { POSES } from './script';

/** The y of the ground in the film's picture. */
const GROUND = -204;

/** Paper that comes down inside the picture. */
function confetti(parent: Node): void {
  // The directions spread 8 degrees to each side of 270, so the paper falls almost straight.
  parent.addChild(new Node({ name: 'confetti', width: 560, height: 10, y: 236 })).add(Particles, {
    picture: assets.picture('welcome/scrap'),
    tints: [colours.coral, colours.white, colours.mint, colours.lilacEdge],
    loop: true,
    count: 26,
    duration: 2,
    life: 2,
    direction: [262, 278],
    speed: [150, 220],
    spin: [-300, 300],
    startSize: [16, 24],
    endSize: 16,
    endOpacity: 200,
  });
}

export default prefab(() => {
  const node = new Node('dialog-return-welcome');
  const bottomMask = veil(node);
  const film = node.addChild(new Node({ name: 'film', y: 120 }));
  picture(film, 'welcome/lonely');
  const joy = picture(film, 'welcome/joy', { name: 'joy' }).node;
  // Belongs to `joy`, so it is hidden along with the sunny scenery.
  confetti(joy);
  picture(film, 'welcome/strip');
  ribbon(film, '回归奖励', { paint: 'sun', y: 376, width: 420 });

  const ground = film.addChild(new Node({ name: 'ground', y: GROUND }));
  const miboRoot = ground.addChild(new Node('mibo-root'));
  // The offset is on the picture, because the dialog moves `miboRoot` when it floats and puts it
  // back to 0.
  const miboImg = picture(miboRoot, 'welcome/pose-0', { anchorY: 0, y: -16 });
  const skinRoot = ground.addChild(new Node({ name: 'skin-root', x: 150, active: false }));
  const skin = miboFigure(skinRoot, { y: 56, scale: 1.02 });
  // Added after the costume, so that it stands in front.
  picture(skinRoot, 'welcome/present', { anchorY: 0, y: -16 });

  const bubble = panel(node, 600, 220, { name: 'bubble', y: -352, active: false });
  picture(bubble, 'welcome/tail', { y: 122 });
  const miboWord = text(bubble, '', texts.heading, { y: 6 });
  const exit = node.addChild(new Node({ name: 'exit', width: 260, height: 72 }));
  exit.add(Align, { to: 'screen', bottom: 70 });
  // The names must match the dialog's fields, as the script's tracks pick their nodes by them.
  node.add(DialogReturnWelcome, {
    ...{ bottomMask, film, joy, miboRoot, miboImg, bubble, miboWord, skinRoot, skin },
    miboFrames: Array.from({ length: POSES }, (_, pose) => assets.picture(`welcome/pose-${pose}`)),
    skipBtn: textButton(exit, '点击跳过', { name: 'skip' }).button,
    coverMask: fill(node, colours.white, { name: 'flash', width: 4000, height: 4000, opacity: 0 }),
  });
  return node;
}, 'welcome');
