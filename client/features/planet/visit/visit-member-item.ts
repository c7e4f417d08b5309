import { use } from '#core/feature';
import { Component, type Node } from '#engine';
import { SECOND } from '#schema/times';
import type { UiButton } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import { PersonalInfo, type VisitData } from '../../personal-info/personal-info.api';

type Member = VisitData['members'][number];

/** A member of a guild that is visited. A tap opens their card. */
export class VisitMemberItem extends Component {
  miboSpine!: Mibo;
  headNode!: Node;
  touchZoonBtn!: UiButton;

  setMemberInfo({ skin, fid }: Member): void {
    this.miboSpine.wear(skin, 'Jump1');
    this.touchZoonBtn.onClick(() => use(PersonalInfo)?.showInfo({ fid }, false, 'visit'), SECOND);
  }
}
