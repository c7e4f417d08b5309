import { Component } from '../component';
import { Emitter } from '../emitter';
import { page, stage } from '../engine';
import { type FieldPlace, machine, type Typing } from '../machine/machine';
import type { Label } from './label';
import { cssColour } from './lettering';
import { fontOf, LEADING } from './typeset';

/**
 * A field to write in: a tap on its node opens the machine's own text field over the label, with keyboard, selection
 * and all that players know from elsewhere.
 */
export class EditBox extends Component {
  /** Shows the text; its node's box is the field. */
  label!: Label;
  /** Shown while there is no text. */
  placeholder: Label | null = null;
  maxLength = 200;
  multiline = false;
  readonly events = new Emitter<{ begin: []; change: [text: string]; enter: []; end: [] }>();
  #typing: Typing | null = null;

  get text(): string {
    return this.label.text;
  }
  set text(text: string) {
    this.label.text = text.slice(0, this.maxLength);
    this.#typing?.write(this.text);
    this.show();
  }

  /** Opens the field as a tap does. Call it from a touch listener: phones show no keyboard otherwise. */
  focus(): void {
    if (this.#typing) return;
    const { label } = this;
    this.#typing = machine().type(
      {
        ...this.place(),
        text: this.text,
        colour: cssColour(label.node.tint),
        align: label.align === 'centre' ? 'center' : label.align,
        maxLength: this.maxLength,
        multiline: this.multiline,
      },
      {
        change: (text) => {
          label.text = text;
          this.show();
          this.events.emit('change', text);
        },
        enter: () => this.events.emit('enter'),
        end: () => {
          this.#typing = null;
          if (!this.isValid) return;
          this.show();
          this.events.emit('end');
        },
      },
    );
    this.show();
    this.events.emit('begin');
  }

  /** Closes the field, as a tap elsewhere does. */
  blur(): void {
    this.#typing?.end();
  }

  protected override onLoad(): void {
    // The field is as large as the label's node, so that node must not shrink to the size of its text.
    this.label.overflow = 'clamp';
    this.label.wrap = this.multiline;
    page.on('resize', () => this.#typing?.move(this.place()), this);
    this.show();
  }

  protected override onEnable(): void {
    this.node.on('touchend', this.tapped, this);
  }

  protected override onDisable(): void {
    this.node.off('touchend', this.tapped, this);
    this.blur();
  }

  private readonly tapped = (): void => this.focus();

  private place(): FieldPlace {
    const { node, size, bold, lineHeight } = this.label;
    const unit = machine().size.width / stage.visible.width;
    const height = (lineHeight || size * LEADING) * unit;
    return {
      box: stage.toScreen(node.worldBox),
      font: fontOf({ size: size * unit, bold }).replace('px', `px/${height}px`),
    };
  }

  private show(): void {
    this.label.enabled = !this.#typing || this.#typing.isApart === true;
    if (this.placeholder) this.placeholder.node.active = this.text === '';
  }
}
