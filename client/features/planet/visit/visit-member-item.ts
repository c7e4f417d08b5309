import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { Component, type Node } from '#engine';
import type { UiButton } from '#ui/dialog';
import type { Mibo } from '#ui/mascot/mibo';
import { PersonalInfo, type VisitData } from '../../personal-info/personal-info.api';

type Member = VisitData['members'][number];

/** A member of a guild that is visited. A tap opens their card. */
export class VisitMemberItem extends Component {
  miboSpine!: Mibo;
  headNode!: Node;
  touchZoonBtn!: UiButton;

  private member: Member | undefined;

  protected override onLoad(): void {
    this.touchZoonBtn.onClick(() => this.showCard(), 1000);
  }

  setMemberInfo(member: Member): void {
    this.member = member;
    this.miboSpine.wear(member.skin, 'Jump1');
  }

  private showCard(): void {
    if (this.member) use(PersonalInfo)?.showInfo({ fid: this.member.fid }, false, 'visit');
    else tell('玩家信息不存在');
  }
}
