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

/** The skin and the animation of each of the UFO's figures. */
const UFO = {
  planetDown: ['ship', 'Home1UFO2'],
  planetTop: ['ship', 'Home1UFO'],
  partSpDown: ['back', 'Home1Particle'],
  partSpTop: ['front', 'Home1Particle'],
} as const;

/** How much higher the news hang without the pen. Then the first flock reaches up to the fence. */
const LIFT = 54;

/** The sky over the whole country: a little planet, around which the best guilds circle, or else a UFO. */
export class MiboFlockTop extends AreaRankTopNode {
  /** The skies. They show dusk with the pen, and night without it. */
  bgs!: Sprite[];
  /** Nodes that are shown only with the pen, and nodes that are shown only without it. */
  actNodes!: Node[];
  normalNodes!: Node[];
  /** The news, and the button of the world chat below them. */
  notices!: Node;
  clickNode!: UiButton;
  planetMid!: Spine;
  planetTrail!: TopRankPlanetTrail;
  /** The UFO's figures behind the planet, and those in front of it. */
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
    // Like the page, expect a pen until the server says otherwise.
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
    // Loaded once for all four figures, so that they start in the same frame. Hidden figures wouldn't retry a failure.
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
