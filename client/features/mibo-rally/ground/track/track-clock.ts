/*
 * Shows the remaining time of a pull, or that it stands still. `trackClock` builds the nodes and
 * hands them to the component, which the battle item then switches on and refreshes while the pull
 * lasts. Words, arrow and tint are worked out from the track at each call.
 */
import { DateManager } from '#core/time/date-manager';
import { Component, type Label, Node, stopTweens, tween } from '#engine';
import type { TrackState } from '#messages/rally';
import { picture, text } from '#ui/kit';
import { colours, texts } from '#ui/theme';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import { image } from '../parts/pictures';

const utils = MiboRallyNewUtils.instance;

/** How long a pull will take, and which way it goes. Its slip has the colour of the side that is winning. */
export class TrackClock extends Component {
  remainTimeLabel!: Label;
  directionArrowNode!: Node;
  stopIcon!: Node;

  toggleTimeDisplay(show: boolean, animated = false): void {
    const { node } = this;
    // A pop that is still running would otherwise go on changing the scale set below.
    stopTweens(node);
    node.set({ active: show, opacity: 255, scale: animated ? 0 : 1 });
    if (animated) tween(node).to(0.1, { scale: 1.1 }).to(0.1, { scale: 1 }).start();
  }

  calcRemainTime(track: TrackState): void {
    const { remainTimeLabel: label, directionArrowNode: arrow } = this;
    const isStill = utils.isBothStop(track);
    const isDefended = utils.calcTrackPower(track) > 0;
    // Both are in seconds of server time: a finish at 1000, seen at 940, leaves 60.
    const left = track.finishTs - DateManager.instance.serverSeconds;
    label.text = isStill ? utils.chineseConfig.stop : utils.formatRemainTime(left);
    // Standing still, the words move 15 to the right, because the stop icon takes the left end.
    label.node.x = isStill ? 15 : 0;
    this.stopIcon.active = isStill;
    arrow.active = !isStill;
    arrow.angle = isDefended ? 180 : 0;
    // `isDefended` is false at zero power too, so standing still must be ruled out before a side's
    // colour is chosen.
    if (isStill) this.node.tint = colours.white;
    else this.node.tint = isDefended ? colours.mint : colours.coral;
  }
}

export function trackClock(parent: Node): TrackClock {
  const { node } = picture(parent, image('count'), { name: 'time', width: 120, active: false });
  const words = node.addChild(new Node({ name: 'words', x: 0 }));
  return node.add(TrackClock, {
    stopIcon: picture(words, image('stop'), { name: 'stop', x: -40 }).node,
    remainTimeLabel: text(words, '', texts.mark, { width: 82, height: 32, overflow: 'shrink' }),
    directionArrowNode: picture(words, image('arrow'), { name: 'arrow', x: -48 }).node,
  });
}
