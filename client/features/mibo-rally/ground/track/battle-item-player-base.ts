import { Component, type Label, Node, Skeleton, stopTweens, tween } from '#engine';
import { CampInfo } from '#messages/rally';
import { StopType, type TrackPhase } from '#rules/rally/track';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import { UiButton } from '#ui/button/ui-button';
import { openDialog } from '#ui/dialog';
import type { Spine } from '#ui/mascot/spine';
import { MiboRallyNewManager } from '../../manager/mibo-rally-new-manager';
import { MiboRallyNewUtils } from '../../utils/mibo-rally-new-utils';
import type { MiboRallyHead } from '../parts/mibo-rally-head';
import { sideDigit } from '../parts/pulling-mibo';
import { playSound } from '../sounds';
import type { SupporterCard } from './supporter-card';
import { outwards, playShowAni, trackDistance } from './track-measures';

/** What each squad of a side is told once. */
export interface SquadSetting {
  currentHeadAtlas: HeadAtlasDialogBase;
  /** The screen's button for mushrooms. */
  mushroomButton: Node;
  isGrandPrize: boolean;
  isDefend: boolean;
  idx: number;
}

const rally = MiboRallyNewManager.instance;
const scaleOf = (workers: number): number => MiboRallyNewUtils.instance.calcTrackMiboScale(workers);
const speedOf = ({ potionCnt }: CampInfo): number => Math.min(1 + 0.1 * potionCnt, 5);

const NO_CAMP = new CampInfo();
const MOST_DROPS = 5;
/** How far the count of mushrooms reaches beyond a card. */
const COUNT_ROOM = 28;

/** By the number of squads: which of them stand left, in the middle or right. A single squad is in the middle. */
const formations: Record<number, number[]> = { 2: [-1, 1], 3: [-1, 0, 1] };

/** One camp on a track: its workers as one mibo on a rope, with its player, supporters and mushrooms. */
export class BattleItemPlayerBase extends Component {
  headNode!: MiboRallyHead;
  friendCardNode!: SupporterCard;
  miboSpine!: Spine;
  miboNode!: Node;
  /** The flame behind a mibo that is cheered. */
  supportPower!: Node;
  amountLabel!: Label;
  moveNode!: Node;
  buffNode!: Node;
  mushroomLight!: Node;
  ropeNode!: Node;
  mushroomsNumberNode!: Node;
  mushroomsNumberLabel!: Label;
  currentCampInfo = NO_CAMP;

  private setting!: SquadSetting;
  /** How far aside the card and the count of mushrooms stand. */
  private shift = 0;
  /** Mibos that are falling into the crowd right now. */
  private readonly drops = new Set<Node>();

  importComponents(setting: SquadSetting): void {
    this.setting = setting;
    this.friendCardNode.setSupportSize(setting.isGrandPrize, setting.isDefend);
    this.mushroomsNumberNode.get(UiButton)!.onClick(() => this.showMushroomContribution());
    this.toggleTrackPlayerVisibility(false);
  }

  setPosition(index: number, count: number): void {
    const place = formations[count]?.[index] ?? 0;
    this.node.x = place * trackDistance;
    this.ropeNode.height = place ? 142 : 68;
    this.ropeNode.angle = 0 - place * outwards(this.setting.isDefend) * 62;
    // Three cards of a bowl are wider than their three tracks.
    this.shift = count === 3 ? place * 30 : 0;
    if (count === 3) this.node.zIndex = [2, 1, 3][index]!;
  }

  updateTrackState(previous: TrackPhase, last: CampInfo | undefined, camp: CampInfo, stopType: StopType): void {
    const before = last ?? NO_CAMP;
    const [had, workers] = [before.animals.length, camp.animals.length];
    const { miboSpine } = this;
    this.currentCampInfo = camp;
    this.endDrops();
    this.toggleTrackPlayerVisibility(workers > 0, Math.max(scaleOf(workers), 1));
    if (workers === 0) return;
    playShowAni(this.miboNode, this.setting.idx);
    this.amountLabel.text = `x${workers}`;
    if (had === 0) this.arrive(workers);
    this.headNode.node.active = previous !== 'idle';
    // The track plays its intro first, and then calls this again.
    if (previous === 'idle') return;

    this.headNode.setPlayerInfo(camp.playerInfo, this.setting.currentHeadAtlas);
    this.showBoosts(before, camp);
    miboSpine.spine.timeScale = speedOf(before);
    if (camp.potionCnt > before.potionCnt) this.playBuffAni(camp);
    this.pull(stopType);
    if (had > 0 && workers > had) this.playAddMiboAni(workers - had, had, had);
    else if (had > 1)
      tween(this.body)
        .to(0.6, { scale: scaleOf(workers) }, { easing: 'elasticIn' })
        .start();
  }

  /** Keeps card and mushrooms within `room` from the item. Beyond that the ground ends, and the buttons begin. */
  keepWithin(room: number): void {
    const { friendCardNode: card, mushroomsNumberNode: count, shift } = this;
    const side = outwards(this.setting.isDefend);
    if (!card.node.active) {
      count.x = 24;
      count.y = side * 170;
      return;
    }
    const edge = card.fit(room - (count.active ? COUNT_ROOM : 0));
    const isBeside = count.active && !card.slotsNode.active;
    card.node.x = shift - (isBeside ? 42 : 0);
    count.x = shift + (isBeside ? 32 : 0);
    count.y = isBeside ? card.node.y : side * (edge + 12);
  }

  /** Winners let go of the rope, and run to their prize. */
  doFinish(point: number): void {
    const { miboSpine, moveNode } = this;
    if (point > 0 !== this.setting.isDefend) return;
    if (!miboSpine.playingName.includes('Mushroom')) miboSpine.play(point > 0 ? 'Run1' : 'Run2', 0);
    miboSpine.spine.timeScale = 2;
    this.friendCardNode.hideFriend();
    this.ropeNode.active = false;
    stopTweens(moveNode);
    tween(moveNode)
      .to(0.5, { y: -100 * outwards(this.setting.isDefend) }, { easing: 'sineOut' })
      .call(() => {
        miboSpine.spine.timeScale = 1;
      })
      .start();
  }

  /** Stamps the player's face anew, if the player cheers for this camp. */
  playTrackSupportAni(): void {
    this.friendCardNode.playSupportAni(
      Object.keys(this.currentCampInfo.cheers).indexOf(rally.selfRallyPlayInfo?.playerInfo?.fid ?? ''),
    );
  }

  /** Hides the squad, because its camp has left. */
  resetTrack(): void {
    this.endDrops();
    this.toggleTrackPlayerVisibility(false);
  }

  private toggleTrackPlayerVisibility(show: boolean, scale = 1): void {
    const { miboSpine } = this;
    this.moveNode.active = show;
    stopTweens(this.body);
    this.body.scale = scale;
    miboSpine.spine.timeScale = 1;
    if (show) return;
    stopTweens(this.buffNode);
    this.friendCardNode.hideFriend();
    for (const node of [this.supportPower, this.mushroomsNumberNode, this.buffNode]) node.active = false;
  }

  /** The part that grows with the number of workers. */
  private get body(): Node {
    return this.miboSpine.node.parent!;
  }

  private get spineAniId(): number {
    return sideDigit(this.setting.isDefend);
  }

  private arrive(workers: number): void {
    this.miboSpine.playInto(`Drop${this.spineAniId}`, `Walk${this.spineAniId}`);
    playSound('fall-mibo');
    if (workers > 1) this.playAddMiboAni(workers - 1, 1, 0);
  }

  private pull(stopType: StopType): void {
    const isWinning = stopType === (this.setting.isDefend ? StopType.Defenders : StopType.Attackers);
    const [walk, stand] = this.currentCampInfo.potionCnt > 0 ? ['Mushroom', 'MushroomStop'] : ['Walk', 'Stop'];
    this.miboSpine.play(`${isWinning ? walk : stand}${this.spineAniId}`, 0);
  }

  private showBoosts(before: CampInfo, { cheers, potionCnt }: CampInfo): void {
    const { currentHeadAtlas, idx } = this.setting;
    const isCheered = MiboRallyNewUtils.instance.calcSupportAmount(cheers) > 0;
    this.supportPower.active = isCheered;
    if (isCheered) this.friendCardNode.show(cheers, before.cheers, currentHeadAtlas, idx);
    else this.friendCardNode.hideFriend();
    this.mushroomsNumberLabel.text = `${potionCnt}`;
    this.mushroomsNumberNode.active = potionCnt > 0;
  }

  /** New workers fall into the crowd, in five drops at most. The crowd grows with each drop. */
  private playAddMiboAni(added: number, shownFrom: number, scaleFrom: number): void {
    const { body: figure } = this;
    const drops = Math.min(MOST_DROPS, added);
    const step = added / drops;
    this.amountLabel.text = `x${shownFrom}`;
    figure.scale = scaleOf(shownFrom);
    for (let drop = 1; drop <= drops; drop++) {
      const copy = figure.parent!.addChild(new Node('drop'));
      const grown = scaleOf(scaleFrom + drop * step);
      this.drops.add(copy);
      tween(copy)
        .delay(0.1 * (drop - 1))
        .call(() => this.fall(copy))
        .delay(0.2)
        .call(() => {
          [1.1, 0.95, 1.03, 1].reduce((chain, by) => chain.to(0.02, { scale: by * grown }), tween(figure)).start();
          this.amountLabel.text = `x${Math.round(shownFrom + drop * step)}`;
          this.drops.delete(copy);
          copy.destroy();
        })
        .start();
    }
  }

  private fall(copy: Node): void {
    const { data, skin } = this.miboSpine.spine;
    if (data) copy.add(Skeleton, { data, skin }).play(`Drop${this.spineAniId}EX`);
    playSound('fall-mibo');
  }

  /** Removes mibos that are still falling, because a late drop would show an old count. */
  private endDrops(): void {
    for (const copy of this.drops) copy.destroy();
    this.drops.clear();
  }

  /** The player's own mushroom flies here from its button. Those of other players fall from above. */
  private playBuffAni(camp: CampInfo): void {
    const { buffNode } = this;
    const { isDefend, mushroomButton } = this.setting;
    const isOwn = camp.playerInfo?.fid === rally.selfFid;
    const above = isDefend ? 0 : 200;
    const mouth = { x: 0, y: above - 100 };
    const start = isOwn ? buffNode.parent!.toLocal(mushroomButton.worldPosition) : { x: 0, y: above };
    stopTweens(buffNode);
    buffNode.set({ active: true, scale: isOwn ? 1 : 2, x: start.x, y: start.y });
    const flight = tween(buffNode).delay(0.5);
    const [first, second] = [
      { x: (2 * start.x) / 3, y: above + 200 },
      { x: start.x / 3, y: above + 100 },
    ];
    (isOwn ? flight.bezierTo(0.5, [first, second, mouth]) : flight.to(0.3, { y: mouth.y, scale: 0 }))
      .call(() => this.eat(isOwn))
      .set({ active: false })
      .start();
  }

  private eat(isOwn: boolean): void {
    const { miboSpine, currentCampInfo: camp, mushroomLight: light } = this;
    playSound('eat-prop');
    tween(this.body)
      .to(0.1, { scale: 1.3 })
      .to(0.1, { scale: scaleOf(camp.animals.length) })
      .start();
    if (!miboSpine.playingName.includes('Stop')) miboSpine.spine.timeScale = speedOf(camp);
    if (!isOwn) return;
    stopTweens(light);
    light.set({ active: true, opacity: 255, scale: 0 });
    tween(light)
      .to(0.1, { scale: 2 })
      .to(0.1, { scale: 1 })
      .delay(1)
      .to(0.3, { opacity: 0 })
      .set({ active: false })
      .start();
  }

  private showMushroomContribution(): void {
    const fid = this.currentCampInfo.playerInfo?.fid ?? '';
    const data = { fid, idx: this.setting.idx, ownerFid: rally.currentDomains?.owner?.fid ?? '' };
    openDialog(rally.resConfig.mushroomContributionRank, data);
  }
}
