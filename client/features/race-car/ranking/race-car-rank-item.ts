/*
 * Fills one row of the ranking from a driver's lane, place and the fuel that finishes the race.
 * The prefab hands in the nodes, and `show` sets each changing part anew, so a row can take
 * another driver at any time. The region comes from the address tables by way of `regionOf`.
 */
import { use } from '#core/feature';
import { AddressDataManager, bringLetters } from '#core/player/address-data-manager';
import { getUserData } from '#core/save/save';
import { Component, type Label, type Node } from '#engine';
import type { RaceCarRunWayInfo } from '#messages/race-car';
import { SECOND } from '#schema/times';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { UiButton } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import type { Medal } from '#ui/medal';
import type { Row } from '#ui/rows';
import { colours } from '#ui/theme';
import { PersonalInfo } from '../../personal-info/personal-info.api';

export interface Standing {
  lane: RaceCarRunWayInfo;
  place: number;
  maxGasoline: number;
}

const UNKNOWN = '未知';
const { white, ink, sun, night, cream } = colours;

/** The colours of a row: its box, the ground of the name, the name, and the fuel. */
const looks = {
  normal: [white, cream, ink, ink],
  finished: [sun, ink, white, ink],
  own: [night, ink, white, white],
} as const;

/**
 * A code without an area gives 未知, and so does an empty name. Super cities go by the city and
 * other areas by the province; where `judgeIsGAT` holds, it is the province in either case.
 */
function regionOf(adCode: string): string {
  const areas = AddressDataManager.instance;
  const area = areas.getAreaDataOfAdCode(adCode);
  if (!area) return UNKNOWN;
  bringLetters();
  const isCity = !areas.judgeIsGAT(area.provinceCode) && areas.judgeIsSuperCity(area.provinceCode);
  return (isCity ? area.city : area.province) || UNKNOWN;
}

/** One driver in the ranking. */
export class RaceCarRankItem extends Component implements Row<Standing> {
  heads!: HeadAtlasDialogBase;
  boxBg!: Node;
  proBar!: Node;
  /** The bar's width when a driver has finished. */
  fullWidth!: number;
  light!: Node;
  nameBg!: Node;
  headImg!: Node;
  nameLabel!: Label;
  regionLabel!: Label;
  integralLabel!: Label;
  clickNode!: UiButton;
  rank!: Medal;
  passLabel!: Node;
  mibo!: Mibo;

  show({ lane, place, maxGasoline }: Standing): void {
    const { userId, friendId: fid, name, avatar, skin, score, adCode } = lane.user!;
    const isOwn = userId === getUserData().userID;
    // Only an exact match counts as finished.
    const isFinished = score === maxGasoline;
    this.clickNode.onClick(() => fid && use(PersonalInfo)?.showInfo({ fid }), SECOND);
    this.mibo.wear(isOwn ? 'own' : skin, 'Jump2');
    this.heads.setAvatar(this.headImg, avatar);
    this.rank.show(place);
    this.nameLabel.text = name;
    this.regionLabel.text = regionOf(adCode);
    this.integralLabel.text = `${score}m`;
    // With a full width of 230 and a maximum of 900, a score of 180 gives a bar of 46. The `|| 1`
    // avoids a division by zero when there is no maximum.
    this.proBar.width = (this.fullWidth * score) / (maxGasoline || 1);
    // Needs the new width, so it must follow the line above. The label stands 8 behind the end of
    // the bar.
    this.integralLabel.node.x = this.proBar.x + this.proBar.width + 8;
    this.passLabel.active = this.light.active = isFinished;
    // Being the player's own row outranks being finished. An own row that has finished keeps its
    // own colours, but still gets the light and the label.
    const [box, ground, words, fuel] = looks[isOwn ? 'own' : isFinished ? 'finished' : 'normal'];
    this.boxBg.tint = box;
    this.nameBg.tint = ground;
    this.nameLabel.node.tint = this.regionLabel.node.tint = words;
    this.integralLabel.node.tint = fuel;
  }
}
