import { Component } from '../component';
import { Emitter } from '../emitter';
import type { Node } from '../node';

/** A switch that a tap turns on and off. */
export class Toggle extends Component {
  /** Hears only what the player does. */
  readonly events = new Emitter<{ change: [checked: boolean] }>();
  private sign: Node | null = null;
  private on = false;

  /** Shown only while the switch is on. */
  get mark(): Node | null {
    return this.sign;
  }
  set mark(mark: Node | null) {
    this.sign = mark;
    this.checked = this.on;
  }

  get checked(): boolean {
    return this.on;
  }
  set checked(checked: boolean) {
    this.on = checked;
    if (this.sign) this.sign.active = checked;
  }

  protected override onEnable(): void {
    this.node.on('touchend', this.turn, this);
  }

  protected override onDisable(): void {
    this.node.off('touchend', this.turn, this);
  }

  private readonly turn = (): void => {
    this.checked = !this.on;
    this.events.emit('change', this.on);
  };
}

/** Keeps exactly one of the toggles below its node checked. */
export class ToggleGroup extends Component {
  /** The index of the checked toggle, in the order of the tree. */
  get index(): number {
    return this.toggles.findIndex(({ checked }) => checked);
  }
  set index(index: number) {
    for (const [place, toggle] of this.toggles.entries()) toggle.checked = place === index;
  }

  protected override onLoad(): void {
    for (const [place, { events }] of this.toggles.entries()) {
      const choose = (): void => {
        this.index = place;
      };
      events.on('change', choose, this);
    }
  }

  private get toggles(): Toggle[] {
    return this.node.getAllBelow(Toggle);
  }
}
