import { AssetHandler } from '#core/assets/asset-handler';
import { isAlipayFarmOrTest } from '#core/environment/data-env';
import { Component, type Node, type Playing, Prefab, stage, tween } from '#engine';
import { picture } from '#ui/kit';
import { colours } from '#ui/theme';
import { heightOfEachFlock, levelAmountOfAreas, maxMiboFlockAmount } from './geometry';

/** The colours at noon in provinces and cities, at dusk in the whole country, and at dusk when it has a pen. */
const LOOKS = {
  white: { lawn: 0xb4e6a6, grass: 0x86c888 },
  black: { lawn: colours.mintEdge, grass: 0x529f8c },
  pen: { lawn: colours.mint, grass: colours.mintEdge },
};
export const LOOK_SECONDS = 0.3;

/** Each square of this size has one tuft of grass at most. */
const PITCH = 300;
const CHANCE = 0.4;
const STRAY = 50;

/** The lawn of all pages, and the grass on it. */
export class Meadow extends Component {
  /** The nodes that have the lawn's colour. */
  lawns!: Node[];
  private grassColour: number = LOOKS.pen.grass;
  private fades: Playing[] = [];
  private readonly tufts: Node[] = [];

  setLook(look: keyof typeof LOOKS, isInstant: boolean): void {
    const { lawn, grass } = LOOKS[look];
    for (const fade of this.fades) fade.stop();
    this.fades = this.lawns.map((node) => tween(node).to(LOOK_SECONDS, { tint: lawn }).start());
    this.fades.push(
      tween(this.node)
        .delay(LOOK_SECONDS)
        .call(() => this.setGrassColor(grass))
        .start(),
    );
    if (isInstant) for (const fade of this.fades) fade.finish();
  }

  protected override onStart(): void {
    if (!isAlipayFarmOrTest()) this.scatter(() => this.tuft());
    else {
      const sacks = new AssetHandler('mibo/ali-farm/feiliao', Prefab, this);
      sacks.loadOnComplete((sack) => this.scatter(() => this.node.addChild(sack.instantiate())));
    }
  }

  private setGrassColor(colour: number): void {
    this.grassColour = colour;
    for (const tuft of this.tufts) tuft.tint = colour;
  }

  private tuft(): Node {
    const { node } = picture(this.node, `field/grass-${Math.random() < 0.5 ? 1 : 2}`, { tint: this.grassColour });
    this.tufts.push(node);
    return node;
  }

  private scatter(plant: () => Node): void {
    const stray = (): number => (2 * Math.random() - 1) * STRAY;
    const width = levelAmountOfAreas * stage.visible.width;
    for (let x = 0; x < width; x += PITCH) {
      for (let y = 0; y < maxMiboFlockAmount * heightOfEachFlock; y += PITCH) {
        if (Math.random() < CHANCE) plant().setPosition(x + stray(), -y - stray());
      }
    }
  }
}
