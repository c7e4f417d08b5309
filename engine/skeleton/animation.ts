import { type Colour, colourOf } from './attachment';
import { Channel, keyBefore } from './channel';
import type { AnimationJson, EventValues, PairKeyJson, SkeletonJson, TurnKeyJson } from './format';
import type { Bone, Pose, Slot } from './pose';

/** A named moment of an animation. */
export interface FrameEvent extends EventValues {
  name: string;
  time: number;
}

/** Puts one part of a pose where the animation has it at a time. */
type Timeline = (pose: Pose, time: number) => void;

/** A movement of a skeleton. */
export class Animation {
  /** Seconds from the start to the last key. */
  readonly duration: number;
  readonly events: readonly FrameEvent[];
  private readonly timelines: Timeline[] = [];

  constructor(
    readonly name: string,
    json: AnimationJson,
    { bones, slots = [], events = {} }: SkeletonJson,
  ) {
    const boneAt = (wanted: string) => bones.findIndex((bone) => bone.name === wanted);
    const slotAt = (wanted: string) => slots.findIndex((slot) => slot.name === wanted);
    this.events = (json.events ?? []).map((event) => ({ time: 0, ...events[event.name], ...event }));
    this.duration = lastTime(json);
    for (const [named, { rotate, translate, scale, shear }] of Object.entries(json.bones ?? {})) {
      const bone = boneAt(named);
      if (rotate?.some(({ angle }) => angle)) this.moveBone(bone, turns(rotate), turn);
      if (translate?.some(leaves(0))) this.moveBone(bone, pairs(translate, 0), shift);
      if (scale?.some(leaves(1))) this.moveBone(bone, pairs(scale, 1), stretch);
      if (shear?.some(leaves(0))) this.moveBone(bone, pairs(shear, 0), slant);
    }
    for (const [named, { attachment, color }] of Object.entries(json.slots ?? {})) {
      const slot = slotAt(named);
      if (attachment) {
        const names = attachment.map((key) => key.name);
        this.step(attachment, (pose, key) => {
          pose.slots[slot]!.wanted = names[key]!;
        });
      }
      if (color) {
        const colours = new Channel(
          color,
          color.map((key) => colourOf(key.color)),
        );
        this.timelines.push((pose, time) => paint(pose.slots[slot]!, colours.at(time)));
      }
    }
    if (json.drawOrder) {
      const orders = json.drawOrder.map(({ offsets = [] }) =>
        reorder(
          slots.length,
          offsets.map(({ slot, offset }) => [slotAt(slot), offset]),
        ),
      );
      this.step(json.drawOrder, (pose, key) => {
        pose.order = orders[key]!.map((slot) => pose.slots[slot]!);
      });
    }
  }

  /** Puts a pose where this animation has it at a time. What the animation doesn't move stays as it is. */
  apply(pose: Pose, time: number): void {
    for (const timeline of this.timelines) timeline(pose, time);
  }

  private moveBone(bone: number, channel: Channel, move: (bone: Bone, values: readonly number[]) => void): void {
    this.timelines.push((pose, time) => {
      const values = channel.at(time);
      if (values) move(pose.bones[bone]!, values);
    });
  }

  /** A timeline that jumps from key to key. */
  private step(keys: readonly { time?: number }[], set: (pose: Pose, key: number) => void): void {
    const times = keys.map((key) => key.time ?? 0);
    this.timelines.push((pose, time) => {
      const key = keyBefore(times, time);
      if (key >= 0) set(pose, key);
    });
  }
}

const turn = (bone: Bone, [angle]: readonly number[]): void => {
  bone.rotation += angle!;
};
const shift = (bone: Bone, [x, y]: readonly number[]): void => {
  bone.x += x!;
  bone.y += y!;
};
const stretch = (bone: Bone, [x, y]: readonly number[]): void => {
  bone.scaleX *= x!;
  bone.scaleY *= y!;
};
const slant = (bone: Bone, [x, y]: readonly number[]): void => {
  bone.shearX += x!;
  bone.shearY += y!;
};
const paint = (slot: Slot, colour: readonly number[] | null): void => {
  if (colour) slot.colour = [...colour] as unknown as Colour;
};

/** Whether a key moves anything away from `rest`. Timelines without such a key aren't played. */
const leaves =
  (rest: number) =>
  ({ x = rest, y = rest }: PairKeyJson): boolean =>
    x !== rest || y !== rest;

const pairs = (keys: PairKeyJson[], rest: number) =>
  new Channel(
    keys,
    keys.map(({ x = rest, y = rest }) => [x, y]),
  );

/** Angles lead from key to key the shorter way round. */
function turns(keys: TurnKeyJson[]): Channel {
  let angle = 0;
  const angles = keys.map((key) => {
    const way = (key.angle ?? 0) - angle;
    angle += way - 360 * Math.round(way / 360);
    return [angle];
  });
  return new Channel(keys, angles);
}

/** The indices of the slots in drawing order. `moved` has those that are drawn some places from their usual one. */
function reorder(count: number, moved: readonly [slot: number, offset: number][]): number[] {
  const order = new Array<number | undefined>(count).fill(undefined);
  for (const [slot, offset] of moved) order[slot + offset] = slot;
  const others = [...order.keys()].filter((slot) => !moved.some(([each]) => each === slot));
  return order.map((slot) => slot ?? others.shift()!);
}

function lastTime({ bones = {}, slots = {}, drawOrder = [], events = [] }: AnimationJson): number {
  const timelines = [...Object.values(bones), ...Object.values(slots)].flatMap((each) => Object.values(each));
  return Math.max(0, ...[...timelines, drawOrder, events].flat().map((key) => key?.time ?? 0));
}
