import { Matrix } from 'pixi.js';
import type { Picture } from '../assets/picture';
import type { Face } from '../face';
import { type Point, RADIANS } from '../geometry';
import { View } from '../view';

/** One value for all particles, or the lowest and highest that one may have. */
type Range = number | readonly [from: number, to: number];

interface Particle {
  age: number;
  life: number;
  x: number;
  y: number;
  speedX: number;
  speedY: number;
  angle: number;
  spin: number;
  startSize: number;
  endSize: number;
  tint: number | undefined;
}

const matrix = new Matrix();

const pick = (range: Range): number =>
  typeof range === 'number' ? range : range[0] + Math.random() * (range[1] - range[0]);

/** Colours change in few steps, because the canvas renderer keeps a copy of the picture for each. */
const TINTS = 16;

const between = (from: number, to: number, part: number): number => from + (to - from) * part;

function mix(from: number, to: number, part: number): number {
  if (from === to) return from;
  const channel = (shift: number): number =>
    Math.round(between((from >> shift) & 255, (to >> shift) & 255, part)) << shift;
  return channel(16) | channel(8) | channel(0);
}

const flies = ({ age, life }: Particle): boolean => age < life;

/**
 * Small copies of a picture that fly out of the node's box and vanish. They stay behind when the node moves on. It
 * begins whenever the node is shown; `restart` begins anew.
 */
export class Particles extends View {
  picture!: Picture;
  /** How many fly in one run. */
  count = 30;
  /** Seconds over which they set out. With 0 all set out at once. */
  duration = 0;
  /** Whether a new run follows each one. */
  loop = false;
  /** Seconds that each particle is seen. */
  life: Range = 1;
  /** Degrees, counter-clockwise from the right. */
  direction: Range = [0, 360];
  /** Units a second. */
  speed: Range = 200;
  /** How much faster they fall each second. */
  gravity = 0;
  /** How much faster they get to the right, away from the node's anchor, and counter-clockwise around it. */
  wind = 0;
  radial = 0;
  tangential = 0;
  /** Degrees a second. */
  spin: Range = 0;
  /** Width in the beginning and in the end. */
  startSize: Range = 30;
  endSize: Range = 30;
  startTint = 0xffffff;
  endTint = 0xffffff;
  /** If there are any, they replace `startTint` and `endTint`: particles take them in turn, and keep their colour. */
  tints: readonly number[] = [];
  /** 0 to 255. */
  startOpacity = 255;
  endOpacity = 0;

  #all: Particle[] = [];
  #passed = 0;
  #sent = 0;
  #born = 0;
  #ends = false;
  #place: Point = { x: 0, y: 0 };

  /** Their light adds up where they overlap. That takes a batch of its own. */
  get isAdditive(): boolean {
    return this.node.display.blendMode === 'add';
  }

  set isAdditive(isOn: boolean) {
    this.node.display.blendMode = isOn ? 'add' : 'inherit';
  }

  /** How many are seen now. */
  get flying(): number {
    return this.#all.filter(flies).length;
  }

  restart(): void {
    for (const particle of this.#all) particle.life = 0;
    this.#passed = 0;
    this.#sent = 0;
    this.#ends = false;
    this.#place = this.node.worldPosition;
    this.redraw();
  }

  /** Sends no more particles. Those that are flying go on to their end. */
  stop(): void {
    this.#ends = true;
  }

  draw(face: Face): void {
    const { texture, width, height } = this.picture;
    for (const particle of this.#all) {
      // A particle that is gone keeps its rectangle: as long as their number stays the same, no batch is built anew.
      const size = flies(particle) ? between(particle.startSize, particle.endSize, particle.age / particle.life) : 0;
      const quad = face.add(texture, -size / 2, (-size * height) / width / 2, size, (size * height) / width);
      if (size === 0) continue;
      const part = particle.age / particle.life;
      quad.tint = particle.tint ?? mix(this.startTint, this.endTint, Math.round(part * TINTS) / TINTS);
      quad.alpha = between(this.startOpacity, this.endOpacity, part) / 255;
      quad.transformBy(
        matrix
          .identity()
          .rotate(-particle.angle * RADIANS)
          .translate(particle.x, -particle.y),
      );
    }
  }

  protected override onEnable(): void {
    this.restart();
  }

  protected override onUpdate(seconds: number): void {
    const due = this.send(seconds);
    if (due === 0 && !this.#all.some(flies)) return;
    this.stayBehind();
    for (const particle of this.#all) {
      particle.age += seconds;
      this.push(particle, seconds);
      particle.x += particle.speedX * seconds;
      particle.y += particle.speedY * seconds;
      particle.angle += particle.spin * seconds;
    }
    for (let i = 0; i < due; i++) this.fly();
    this.redraw();
  }

  private push(particle: Particle, seconds: number): void {
    const { radial, tangential } = this;
    particle.speedX += this.wind * seconds;
    particle.speedY -= this.gravity * seconds;
    if (radial === 0 && tangential === 0) return;
    const { x, y } = particle;
    const share = seconds / (Math.hypot(x, y) || 1);
    particle.speedX += (x * radial - y * tangential) * share;
    particle.speedY += (y * radial + x * tangential) * share;
  }

  /** How many set out now. */
  private send(seconds: number): number {
    if (this.#ends) return 0;
    this.#passed += seconds;
    const part = this.duration > 0 ? Math.min(1, this.#passed / this.duration) : 1;
    const due = Math.round(this.count * part) - this.#sent;
    this.#sent += due;
    if (part < 1) return due;
    this.#ends = !this.loop;
    this.#passed = 0;
    this.#sent = 0;
    return due;
  }

  private fly(): void {
    const { box } = this.node;
    const direction = pick(this.direction) * RADIANS;
    const speed = pick(this.speed);
    const particle: Particle = {
      age: 0,
      life: pick(this.life),
      x: box.x + Math.random() * box.width,
      y: box.y + Math.random() * box.height,
      speedX: Math.cos(direction) * speed,
      speedY: Math.sin(direction) * speed,
      angle: 0,
      spin: pick(this.spin),
      startSize: pick(this.startSize),
      endSize: pick(this.endSize),
      tint: this.tints[this.#born++ % this.tints.length],
    };
    const free = this.#all.findIndex((each) => !flies(each));
    this.#all[free < 0 ? this.#all.length : free] = particle;
  }

  /** Keeps flying particles where they are, when the node has moved since the last frame. */
  private stayBehind(): void {
    const { x, y } = this.node.toLocal(this.#place);
    this.#place = this.node.worldPosition;
    for (const particle of this.#all) {
      particle.x += x;
      particle.y += y;
    }
  }
}
