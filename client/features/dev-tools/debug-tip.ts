import { Align, Component, clock, type Label, machine, Node } from '#engine';
import { text } from '#ui/kit';
import { colours, type TextStyle, texts } from '#ui/theme';
import type { Overlay } from './dev-tools.api';

/** Seconds between two updates of the text. Nobody reads faster. */
const REFRESH = 0.5;
const SWITCH = { left: -375, pitch: 60 };

/** The white outline keeps the text readable on any background. */
const letters = (colour: number): TextStyle => ({
  ...texts.note,
  colour,
  outline: { colour: colours.white, width: 6 },
});

/** Shows how long a frame takes, and whatever else a developer wants to watch or switch. */
export class DebugTip extends Component implements Overlay {
  /** The overlay that was loaded last. */
  static instance: DebugTip | null = null;
  isShowProfiler = true;

  private readonly metrics = new Map<string, string>();
  private readonly switchs = new Map<string, { state: boolean; node: Node }>();
  private label!: Label;
  private elapsed = 0;

  setDebug(name: string, value: unknown): void {
    this.metrics.set(name, `${value}`);
  }

  /** Replaces an older switch with the same name. */
  addSwitch(name: string, state: boolean, onChange?: (state: boolean) => void): void {
    const label = text(this.node, `${name}:${state}`, letters(colours.black), { name, anchorX: 0, align: 'left' });
    const entry = { state, node: label.node };
    const flip = (): void => {
      entry.state = !entry.state;
      label.text = `${name}:${entry.state}`;
      onChange?.(entry.state);
    };
    label.node.on('touchend', flip, this);
    this.switchs.get(name)?.node.destroy();
    this.switchs.set(name, entry);
    this.arrangeSwitches();
  }

  getSwitchState(name: string): boolean {
    return this.switchs.get(name)?.state === true;
  }

  deleteSwitch(name: string): void {
    this.switchs.get(name)?.node.destroy();
    this.switchs.delete(name);
    this.arrangeSwitches();
  }

  protected override onLoad(): void {
    DebugTip.instance = this;
    this.label = text(this.node, '', letters(colours.red), { name: 'metrics', x: 200, anchorY: 1, align: 'left' });
    if (this.isShowProfiler) this.measureFrames();
  }

  protected override onLateUpdate(seconds: number): void {
    this.elapsed += seconds;
    if (this.elapsed < REFRESH) return;
    this.elapsed = 0;
    this.label.text = [...this.metrics].map(([name, value]) => `${name}:${value}`).join('\n');
  }

  private measureFrames(): void {
    const now = (): number => machine().now();
    let frameStart = now();
    let renderStart = frameStart;
    const note = (name: string, since: number): void => this.setDebug(name, (now() - since).toFixed(2));
    const begin = (): void => {
      frameStart = now();
    };
    const updated = (): void => {
      note('logic-time', frameStart);
      renderStart = now();
    };
    const drawn = (): void => {
      note('render-time', renderStart);
      note('frame-time', frameStart);
    };
    clock.on('beforeUpdate', begin, this);
    clock.on('afterUpdate', updated, this);
    clock.on('afterDraw', drawn, this);
  }

  private arrangeSwitches(): void {
    for (const [place, { node }] of [...this.switchs.values()].entries())
      node.setPosition(SWITCH.left, -SWITCH.pitch * place);
  }
}

/** The overlay in a node of its own, near the top of the screen. */
export function debugTip(parent: Node): DebugTip {
  const node = parent.addChild(new Node('debug-tip'));
  node.add(Align, { to: 'screen', centreX: 0, top: 240 });
  return node.add(DebugTip);
}
