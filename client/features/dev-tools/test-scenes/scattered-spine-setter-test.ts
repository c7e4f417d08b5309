import { assets, Component, Text } from '#engine';
import { ScatteredSpineSetter } from '#ui/mascot/scattered-spine-setter';
import { MASCOT } from '#ui/mascot/wardrobe';

const FIRST = 113;
const COPIES = 5;
const PITCH = 200;

const skinOf = (number: number): string => `Skin100-149/skin_${number}`;

/** Shows that a mibo loads the pages of its atlas by itself, and that copies of it can wear other costumes. */
export class ScatteredSpineSetterTest extends Component {
  miboSp!: ScatteredSpineSetter;
  /** The only files of the mascot that are loaded before the first mibo is dressed. */
  skeletonDataText: Text | null = null;
  skinAtlasText: Text | null = null;

  protected override onStart(): void {
    void this.run();
  }

  private async run(): Promise<void> {
    const { miboSp } = this;
    this.skeletonDataText = await this.wait(assets.load(`${MASCOT}.json`, Text));
    this.skinAtlasText = await this.wait(assets.load(`${MASCOT}.atlas`, Text));
    await this.wait(1);
    miboSp.init({ skinName: skinOf(FIRST), aniName: 'Jump1' });
    await this.wait(1);
    for (let place = 1; place <= COPIES; place++) {
      const copy = miboSp.node.clone();
      copy.setPosition(0, PITCH * place);
      copy.get(ScatteredSpineSetter)!.setSkin(skinOf(FIRST + place));
      this.node.addChild(copy);
    }
    miboSp.play('Jump3', 0);
  }
}
