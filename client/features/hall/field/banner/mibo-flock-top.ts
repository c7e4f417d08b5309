import { reportTACommon } from '#core/analytics/analytics';
import { AssetHandler } from '#core/assets/asset-handler';
import { assets, type Node, type Particles, SkeletonData, type Sprite } from '#engine';
import { mustKnow } from '#net/must-know';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { MainPlanetClickEvent } from '../../../planet/planet.api';
import { StarFleetSeasonChangeEvent } from '../../../star-fleet/star-fleet.api';
import { hasPen } from '../pen-entry';
import { AreaRankTopNode } from './area-rank-top-node';
import type { TopRankPlanetTrail } from './top-rank-planet-trail';

/** Each figure of the UFO with its skin and its movement. */
const UFO = {
  planetDown: ['ship', 'Home1UFO2'],
  planetTop: ['ship', 'Home1UFO'],
  partSpDown: ['back', 'Home1Particle'],
  partSpTop: ['front', 'Home1Particle'],
} as const;

/** So much higher the news hang without the pen, for the first flock comes up to the fence. */
const LIFT = 54;

/** The sky over the whole country: a little planet, around which the best guilds circle, or else a UFO. */
export class MiboFlockTop extends AreaRankTopNode {
  /** The skies, which are deep night without the pen. */
  bgs!: Sprite[];
  /** What is seen only with the pen, and only without it. */
  actNodes!: Node[];
  normalNodes!: Node[];
  /** The news, and the way into the world's chat below them. */
  notices!: Node;
  clickNode!: UiButton;
  planetMid!: Spine;
  planetTrail!: TopRankPlanetTrail;
  /** Behind the planet and before it. */
  ufo!: Record<keyof typeof UFO, Spine>;
  parDown!: Particles;
  parMid!: Particles;

  private isUfoShow: boolean | undefined;
  private readonly requestPlanetList = mustKnow(
    () => this.planetTrail.requestPlanetList((hasPlanets) => void this.showUfo(!hasPlanets)),
    this,
  );

  protected override onLoad(): void {
    this.clickNode.onClick(() => {
      reportTACommon('planet', { click: 1 });
      MainPlanetClickEvent.emit();
    }, 2 * SECOND);
    StarFleetSeasonChangeEvent.on(this.requestPlanetList, this);
  }

  protected override onStart(): void {
    void this.chooseLook();
    void this.requestPlanetList();
  }

  private async chooseLook(): Promise<void> {
    void this.planetMid.loadSpine('hall/home-planet');
    // As the page does, it counts on the pen until the server says otherwise.
    this.dress(true);
    if (!(await this.wait(hasPen()))) this.dress(false);
  }

  private dress(isAct: boolean): void {
    for (const bg of this.bgs) bg.picture = assets.picture(isAct ? 'field/sky-dusk' : 'field/sky-night');
    for (const node of this.actNodes) node.active = isAct;
    for (const node of this.normalNodes) node.active = !isAct;
    this.notices.y = isAct ? 0 : LIFT;
    const { planetMid } = this;
    planetMid.setNewSkin(isAct ? 'feast' : 'default');
    planetMid.play('Home_Planet', 0);
  }

  private async showUfo(isShown: boolean): Promise<void> {
    if (isShown === this.isUfoShow) return;
    this.isUfoShow = isShown;
    for (const { node } of Object.values(this.ufo)) node.active = false;
    if (!isShown) return;
    // The sky asks for what all four share: they set out in the same frame, and hidden they wouldn't ask again.
    const data = await this.wait(new AssetHandler('hall/home-ufo', SkeletonData, this).bring());
    if (!this.isUfoShow) return;
    for (const [name, [skin, animation]] of Object.entries(UFO)) {
      const figure = this.ufo[name as keyof typeof UFO];
      figure.spine.data = data;
      figure.node.active = true;
      figure.setNewSkin(skin);
      figure.play(animation, 0);
    }
    const { parDown, parMid } = this;
    const change = (from: Particles, to: Particles) => () => {
      from.stop();
      to.restart();
    };
    this.ufo.partSpTop.setFrameEventCb('Lay1', change(parDown, parMid));
    this.ufo.partSpTop.setFrameEventCb('Lay2', change(parMid, parDown));
    change(parMid, parDown)();
  }
}
