import { noReenter } from '#core/calls';
import { Component, Node, type NodeFields } from '#engine';
import { type Button, button, paintButton, picture, text, well } from '#ui/kit';
import { pulse, rest } from '#ui/motion';
import { buttonSizes, colours, texts } from '#ui/theme';

/** A prize isn't earned yet, waits for the player, or is theirs. */
export type ClaimState = 'locked' | 'due' | 'taken';

export const claimState = (isEarned: boolean, isTaken: boolean): ClaimState =>
  isTaken ? 'taken' : isEarned ? 'due' : 'locked';

type Size = keyof typeof buttonSizes;

const WORDS: Record<ClaimState, string> = { locked: '未达成', due: '领取', taken: '已领取' };

/** The button beside a prize. It is grey, calls for a tap, or has made way for a tick. */
class ClaimButton extends Component {
  /** Around the button, which scales itself. */
  heart!: Node;
  button!: Button;
  stamp!: Node;
  size!: Size;
  words!: Record<ClaimState, string>;

  #state: ClaimState = 'locked';
  #claim: (() => Promise<unknown>) | null = null;
  readonly #claimOnce = noReenter(async () => this.#claim?.());
  #go: (() => void) | null = null;

  get state(): ClaimState {
    return this.#state;
  }

  show(state: ClaimState): void {
    const { heart, button } = this;
    this.#state = state;
    heart.active = state !== 'taken';
    this.stamp.active = state === 'taken';
    if (state === 'due') pulse(heart, { by: 1.06 });
    else rest(heart);
    paintButton(button, state === 'due' ? 'sun' : 'mint', this.size);
    button.button.setState(state === 'due' || this.#go !== null);
    button.label.text = this.words[state];
  }

  /** What a tap does while the prize is due. Further taps do nothing until that is over; then the caller shows how it went. */
  onClaim(claim: () => Promise<unknown>): void {
    this.#claim = claim;
  }

  /** Lets a locked button lead to where the prize is earned. */
  onLocked(go: (() => void) | null): void {
    this.#go = go;
    this.show(this.#state);
  }

  protected override onLoad(): void {
    this.button.button.onClick(() => (this.#state === 'due' ? this.#claimOnce() : this.#go?.()));
  }
}

/** A claim button, locked at first. `words` takes the place of some of its own. */
export function claimButton(
  parent: Node,
  { size = 'small', words, ...fields }: NodeFields & { size?: Size; words?: Partial<typeof WORDS> } = {},
): ClaimButton {
  const all = { ...WORDS, ...words };
  const width = fields.width ?? buttonSizes[size].width;
  const node = parent.addChild(new Node({ name: 'claim', ...fields }));
  const heart = node.addChild(new Node('heart'));
  const stamp = well(node, width, 60, { name: 'taken' });
  const said = text(stamp, all.taken, { ...texts.note, colour: colours.faded }, { x: 16 });
  picture(stamp, 'ui/tick', { x: -said.node.width / 2 - 2 });
  const claim = node.add(ClaimButton, { heart, stamp, size, words: all, button: button(heart, '', { size, width }) });
  claim.show('locked');
  return claim;
}
