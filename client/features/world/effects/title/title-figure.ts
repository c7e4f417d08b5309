import type { Playing } from '#engine';
import { Spine } from '#ui/mascot/spine';

export const TITLES_SKELETON = 'mibo-move/spine/Titles';

/** A moving part of a title. Every mibo has several and few show one, so the skeleton is loaded with the first play. */
export class TitleFigure extends Spine {
  path = TITLES_SKELETON;

  private wasAsked = false;

  override play(name: string, times?: number, done?: (animation: string) => void): Playing {
    if (!this.wasAsked) void this.loadSpine(this.path);
    this.wasAsked = true;
    return super.play(name, times, done);
  }
}
