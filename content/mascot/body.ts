import { curve, INK, inside, LINE, light, mix, oval, patch, scallops, shade, stroke } from './pen';

/** The middle of the ball of fluff, and of the face on it. */
export const BALL = { x: 0, y: -108, rx: 86, ry: 82 };
const FACE = { x: 0, y: -108, rx: 62, ry: 54 };

/** The outline of the fluff. */
const fluffPath = scallops(BALL.x, BALL.y, BALL.rx, BALL.ry, 15, 12);

/** The ball of fluff in a colour; a pattern lies on the wool but under its shadow. */
export function fluff(colour: string, pattern = ''): string {
  const deep = shade(colour, 0.22);
  const lit = light(colour, 0.45);
  const tuft = (x: number, y: number, turn: number) =>
    `<path d="M-8,2a8,8 0 0 1 16,0" transform="translate(${x} ${y}) rotate(${turn})" fill="none" ${stroke(deep, 3.5)}/>`;
  const shadow = `${fluffPath}${scallops(BALL.x - 5, BALL.y - 11, BALL.rx + 1, BALL.ry, 15, 12)}`;
  return [
    patch(fluffPath, colour),
    inside(fluffPath, pattern),
    inside(
      fluffPath,
      `<path d="${shadow}" fill="${deep}" fill-rule="evenodd" opacity="0.55"/>` +
        curve('M-74,-140C-66,-162 -50,-176 -30,-183', lit, 8) +
        curve('M-79,-122l-1,5', lit, 8),
    ),
    tuft(-66, -62, 232),
    tuft(68, -64, 130),
    tuft(57, -160, 40),
    curve(fluffPath),
  ].join('');
}

/** The bare face: eyes and mouth are parts of their own. */
export function face(): string {
  const path = oval(FACE.x, FACE.y, FACE.rx, FACE.ry);
  return (
    patch(path, '#FFF1DC') +
    inside(
      path,
      `<path d="${path}${oval(FACE.x, FACE.y + 8, FACE.rx + 2, FACE.ry)}" fill="#F3D3BE" fill-rule="evenodd"/>`,
    ) +
    curve(path, INK, LINE - 0.5)
  );
}

export function hand(colour: string): string {
  const path = 'M84,-106C96,-112 108,-102 110,-87C112,-72 104,-62 94,-64C83,-66 77,-79 77,-91C77,-99 79,-104 84,-106z';
  return (
    patch(path, colour) +
    inside(path, patch('M116,-108C108,-94 106,-76 84,-66L106,-54L124,-80z', shade(colour, 0.2), 0.6)) +
    curve(path)
  );
}

export function foot(colour = '#FFB45E'): string {
  const path = 'M6,-14C6,-26 20,-31 34,-31C50,-31 63,-25 63,-14C63,-4 50,-1 35,-1C20,-1 6,-4 6,-14z';
  return (
    patch(path, colour) +
    inside(
      path,
      patch('M0,-12C20,-4 50,-4 70,-14V4H0z', shade(colour, 0.18), 0.8) + curve('M42,-24q8,1 11,5', light(colour), 4),
    ) +
    curve(path)
  );
}

/** The stem of the sprout; the leaves stand on its upper end. */
export const stem =
  curve('M0,-184C5,-204 -5,-220 0,-240', INK, 12) + curve('M0,-184C5,-204 -5,-220 0,-240', '#7FCF7A', 3.5);

/** The right leaf; the left one is its mirror image in a darker green. */
export function leaf(colour: string): string {
  const path = 'M1,-240C4,-262 26,-276 58,-271C54,-246 28,-232 1,-240z';
  return (
    patch(path, colour) +
    inside(path, patch('M0,-238C24,-244 44,-256 60,-272V-230z', mix(colour, '#3E9E6A', 0.28))) +
    curve('M12,-245C24,-250 34,-256 42,-262', mix(colour, '#3E8A5A', 0.5), 3) +
    curve(path, INK, LINE - 0.5)
  );
}

export const blush = patch(oval(43, -90, 10.5, 6.5), '#FF9E9A', 0.75);

/** A present with a ribbon, as large as the ball of fluff. */
export function presentBox(paper: string, ribbon: string): string {
  const box = 'M-84,-150H84Q90,-150 90,-144L82,-34Q81,-24 70,-24H-70Q-81,-24 -82,-34L-90,-144Q-90,-150 -84,-150z';
  const lid = 'M-92,-176H92Q98,-176 98,-170V-150Q98,-144 92,-144H-92Q-98,-144 -98,-150V-170Q-98,-176 -92,-176z';
  const band = patch('M-15,-200H15V0H-15z', ribbon);
  const knot = 'M0,-178C-14,-206 -48,-208 -46,-190C-44,-174 -16,-172 0,-178z';
  const part = (path: string, colour: string) =>
    patch(path, colour) + inside(path, band + patch('M60,-200H130V0H40z', shade(colour), 0.3)) + curve(path);
  return (
    part(box, paper) +
    part(lid, light(paper, 0.25)) +
    [knot, `${knot}`]
      .map((path, index) => {
        const loop = patch(path, ribbon) + curve(path);
        return index ? `<g transform="scale(-1 1)">${loop}</g>` : loop;
      })
      .join('')
  );
}
