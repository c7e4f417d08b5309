import { rnd } from '#core/random';
import { Audio } from '#core/sound/audio';
import { Component, type Tween, tween } from '#engine';
import type { DrawMapInfo } from '#messages/activity';
import type { ReturnSelectLevelItem } from './return-select-level-item';

/** The distance from one card to the next, and the scale of those at the sides. */
export const PITCH = 196;
export const ASIDE = 0.8;

/** The seconds of each step of a spin. */
const STEPS = [...Array<number>(8).fill(0.1), 0.2, 0.2, 0.2, 0.2, 0.3, 0.3, 0.5, 1];

const click = (): void => Audio.playAudioMusic('audio/sound/return-player/next_1');

/** The reel. Its three cards pass to the left, come back as other levels, and stop at the drawn one. */
export class ReturnSelectLevelView extends Component {
  /** From left to right, before the spin. */
  cards!: ReturnSelectLevelItem[];
  /** Whether the reel may stop with this card in the middle. Until then it goes on, card by card. */
  checkSelect = ({ map }: ReturnSelectLevelItem): boolean => map === this.drawn?.id;
  private maps: readonly DrawMapInfo[] = [];
  private drawn: DrawMapInfo | undefined;
  /** Steps that this spin has made. */
  private steps = 0;

  /** Fills the cards with some of these levels. */
  preShow(maps: readonly DrawMapInfo[]): void {
    this.maps = maps;
    for (const card of this.cards) this.fill(card, -1);
  }

  /** Resolves when the drawn level stands in the middle. */
  async startAnim(drawn: DrawMapInfo): Promise<void> {
    this.drawn = drawn;
    const steps = STEPS.map((seconds, step) => this.moveToNext(step, seconds));
    await tween(this.node)
      .sequence(...steps)
      .start();
    this.steps = STEPS.length;
    Audio.playAudioMusic('audio/sound/return-player/select');
    while (this.isValid && !this.checkSelect(this.middle)) {
      await this.moveToNext(this.steps++, 1).start();
      Audio.playAudioMusic('audio/sound/return-player/select');
    }
  }

  /** The card that stands in the middle when the reel has stopped. */
  get middle(): ReturnSelectLevelItem {
    return this.cardAt(1, this.steps);
  }

  private cardAt(place: number, step: number): ReturnSelectLevelItem {
    return this.cards[(place + step) % this.cards.length]!;
  }

  private moveToNext(step: number, seconds: number): Tween {
    const [left, middle, right] = [0, 1, 2].map((place) => this.cardAt(place, step));
    const stepsLeft = STEPS.length - step - 1;
    const comeBack = (): void => {
      this.fill(left!, stepsLeft <= 3 ? stepsLeft : -1);
      click();
    };
    return tween(this.node)
      .call(click)
      .parallel(
        tween(middle!.node).to(seconds, { x: -PITCH, scale: ASIDE }),
        tween(right!.node).to(seconds, { x: 0, scale: 1 }),
        tween(left!.node)
          .to(seconds / 2, { x: -1.5 * PITCH, opacity: 0 })
          .set({ x: 1.5 * PITCH })
          .call(comeBack)
          .to(seconds / 2, { x: PITCH, opacity: 255 }),
      );
  }

  private fill(card: ReturnSelectLevelItem, slot: number): void {
    const level = this.getData(slot);
    if (level) card.setMap(level);
  }

  /** Chooses a card's next level. In the last steps `slot` is the number of steps left. Slot 1 ends in the middle. */
  private getData(slot: number): DrawMapInfo | undefined {
    const { drawn } = this;
    const isOnReel = ({ id }: DrawMapInfo): boolean => this.cards.some(({ map }) => map === id);
    if (drawn && (slot === 1 || (slot < 1 && !isOnReel(drawn)))) return drawn;
    const others = this.maps.filter((level) => !isOnReel(level) && !(slot === 2 && level.id === drawn?.id));
    return others[rnd(0, others.length - 1)];
  }
}
