import { Component, type Node } from '#engine';
import { battleItemMinY } from './track-measures';

const PITCH = 25;
const LIT = 50;
/** Units a second. */
const SPEED = 4 / 0.01667;

/** The strip of lights along a track. Two lights run towards the item from behind, and fade. */
export class DirectionLights extends Component {
  /** The first light, of which all others are copies. */
  moveArrowTipNode!: Node;
  private virtualMoveArrowTipYArray: number[] = [];

  build(highY: number): void {
    const { node } = this;
    node.height = highY + battleItemMinY;
    for (let copy = node.children.length; copy <= node.height / PITCH; copy++) {
      node.addChild(this.moveArrowTipNode.clone()).y = PITCH * copy + 10.5;
    }
    this.virtualMoveArrowTipYArray = [0, highY / 2];
  }

  /** The direction is 1 upwards, −1 downwards, or 0. */
  playMoveDirectionArrowTipAni(seconds: number, direction: number, itemY: number): void {
    const { node, virtualMoveArrowTipYArray: runners } = this;
    const { height } = node;
    node.active = direction !== 0;
    if (!direction) return;
    const step = SPEED * seconds;
    const fade = (LIT * 4 * step) / height;
    // In a long frame a running light passes several lamps, and lights them all.
    const reach = Math.max(1, Math.ceil(step / PITCH));
    runners.forEach((y, index) => {
      const next = y + direction * step;
      runners[index] = next > height ? 0 : next < 0 ? height : next;
    });
    node.children.forEach((light, index) => {
      const isBehind = direction > 0 ? light.y <= itemY - battleItemMinY : light.y >= itemY;
      const isPassed = (y: number) => {
        const ago = direction * (Math.floor(y / PITCH) - index);
        return ago >= 0 && ago < reach;
      };
      light.angle = -90 * direction;
      if (!isBehind) light.opacity = 0;
      else light.opacity = runners.some(isPassed) ? LIT : Math.max(0, light.opacity - fade);
    });
  }
}
