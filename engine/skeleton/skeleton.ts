import { Matrix } from 'pixi.js';
import { Emitter } from '../emitter';
import type { Face } from '../face';
import { View } from '../view';
import type { FrameEvent } from './animation';
import { type Attachment, type Colour, WHITE } from './attachment';
import type { Bone, Pose, Slot } from './pose';
import type { SkeletonData } from './skeleton-data';
import { Play, Track, type TrackListener } from './track';

export interface SkeletonEvents {
  /** An animation begins to play. */
  start: [play: Play];
  /** A pass ended; `play.isDone` says whether it was the last one. */
  complete: [play: Play];
  /** The animation reached one of its named moments. */
  event: [event: FrameEvent, play: Play];
}

const place = new Matrix();

/** A colour of three bytes, multiplied with another one. */
function tinted(tint: number, colour: Colour): number {
  if (colour === WHITE) return tint;
  const [red, green, blue] = colour;
  return (((tint >> 16) * red) << 16) | ((((tint >> 8) & 0xff) * green) << 8) | ((tint & 0xff) * blue);
}

/** A jointed figure that wears skins and plays animations. Its root stands on the node's anchor point. */
export class Skeleton extends View {
  readonly events = new Emitter<SkeletonEvents>();
  /** How fast time passes for this skeleton; 0.5 is half as fast. */
  timeScale = 1;
  paused = false;
  /** The least number of seconds between two poses, for many figures that move slowly. Time and events stay exact. */
  poseEvery = 0;

  private source: SkeletonData | null = null;
  private worn = 'default';
  #pose: Pose | null = null;
  /** Something has changed that the pose doesn't show yet. */
  #stale = false;
  #sincePose = 0;
  readonly #tracks: Track[] = [];
  readonly #listener: TrackListener = {
    started: (play) => this.events.emit('start', play),
    completed: (play) => {
      this.change();
      this.events.emit('complete', play);
    },
    said: (event, play) => this.events.emit('event', event, play),
    stopping: () => void this.settled(),
  };

  get data(): SkeletonData | null {
    return this.source;
  }
  /** A new figure stands in its setup pose, with its default skin. */
  set data(data: SkeletonData | null) {
    this.stop();
    this.source = data;
    this.#pose = data?.newPose() ?? null;
    this.worn = 'default';
    this.setupPose();
  }

  /** The name of the skin; what it lacks is taken from the skin "default". */
  get skin(): string {
    return this.worn;
  }
  set skin(skin: string) {
    if (!this.source?.skin(skin)) throw new Error(`The skeleton of "${this.node.path}" has no skin "${skin}"`);
    this.worn = skin;
    for (const slot of this.#pose!.slots) {
      slot.replacement = undefined;
      slot.known = null;
    }
    this.change();
  }

  /** Plays an animation now, a number of times or, with 0, for ever. It replaces what the track played. */
  play(animation: string, times = 1, track = 0): Play {
    const play = this.newPlay(animation, times, track);
    this.track(track).play(play);
    this.change();
    return play;
  }

  /** Plays an animation after all that the track has to play; an endless one ends with its present pass. */
  queue(animation: string, times = 1, track = 0): Play {
    const play = this.newPlay(animation, times, track);
    this.track(track).add(play);
    this.change();
    return play;
  }

  /** @internal The figure plays an animation that will end. */
  get _isBusy(): boolean {
    return !this.paused && this.#tracks.some(({ current }) => current && current.times > 0 && !current.isDone);
  }

  /** Stops all animations. The figure stays as it stands. */
  stop(): void {
    this.settled();
    for (const track of this.#tracks.splice(0)) track?.stop();
  }

  /** Puts the figure back as it was built, with no attachments replaced. Running animations go on from there. */
  setupPose(): void {
    this.#pose?.reset();
    for (const slot of this.#pose?.slots ?? []) slot.replacement = undefined;
    this.change();
  }

  /** What a slot shows at the moment. */
  attachment(slot: string): Attachment | null {
    return this.attachmentOf(this.slot(slot));
  }

  /** Shows something else in a slot, or nothing, until the skin changes or the figure takes its setup pose. */
  replace(slot: string, attachment: Attachment | null): void {
    this.slot(slot).replacement = attachment;
    this.change();
  }

  /** A bone as it stands at the moment. */
  bone(name: string): Bone | null {
    return this.settled()?.bones.find((bone) => bone.name === name) ?? null;
  }

  draw(face: Face): void {
    for (const slot of this.settled()?.order ?? []) {
      const attachment = this.attachmentOf(slot);
      const texture = attachment?.region.texture;
      if (!attachment || !texture) continue;
      const { left, top, width, height } = attachment.box;
      const quad = face.add(texture, left, top, width, height);
      quad.transformBy(place.copyFrom(attachment.place).prepend(slot.bone.matrix));
      quad.tint = tinted(tinted(this.node.tint, slot.colour), attachment.colour);
      quad.alpha = slot.colour[3] * attachment.colour[3];
    }
  }

  protected override onUpdate(seconds: number): void {
    if (this.paused || this.#tracks.length === 0) return;
    // Unlike a `for` loop, `forEach` skips tracks that were never used.
    this.#tracks.forEach((track) => void track.advance(seconds * this.timeScale));
    this.#sincePose += seconds;
    if (this.#sincePose < this.poseEvery) return;
    this.#sincePose = 0;
    this.change();
  }

  protected override copyFrom(source: this, inCopy: <V>(value: V) => V): void {
    super.copyFrom(source, inCopy);
    this.#pose = this.source?.newPose() ?? null;
    this.setupPose();
    source.#tracks.forEach(({ current }, index) => {
      if (current) this.play(current.animation.name, current.times, index);
    });
  }

  /** @internal */
  override _detached(): void {
    this.stop();
    super._detached();
  }

  private change(): void {
    this.#stale = true;
    this.redraw();
  }

  /** The pose that the animations have reached. If none plays, it stays as it is. */
  private settled(): Pose | null {
    const pose = this.#pose;
    if (!pose || !this.#stale) return pose;
    this.#stale = false;
    if (this.#tracks.some(({ current }) => current)) pose.reset();
    for (const track of this.#tracks) track?.current?.animation.apply(pose, track.current.time);
    pose.settle();
    return pose;
  }

  private attachmentOf(slot: Slot): Attachment | null {
    const { wanted: name, replacement } = slot;
    if (replacement !== undefined) return replacement;
    if (name === null) return null;
    if (slot.known?.name !== name) {
      slot.known = { name, attachment: this.source!.attachment(this.worn, slot.name, name) };
    }
    return slot.known.attachment;
  }

  private slot(name: string): Slot {
    const slot = this.settled()?.slots.find((each) => each.name === name);
    if (!slot) throw new Error(`The skeleton of "${this.node.path}" has no slot "${name}"`);
    return slot;
  }

  private newPlay(name: string, times: number, track: number): Play {
    const animation = this.source?.animation(name);
    if (!animation) throw new Error(`The skeleton of "${this.node.path}" has no animation "${name}"`);
    return new Play(animation, times, this.track(track), this);
  }

  private track(index: number): Track {
    this.#tracks[index] ??= new Track(this.#listener);
    return this.#tracks[index]!;
  }
}
