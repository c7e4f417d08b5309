import { MatchStateBase, MatchStateName } from '../match-state-base';

/** The blocks circle and come back with their new faces. No tap counts meanwhile. */
export class MatchRandomItemState extends MatchStateBase<MatchStateName.MatchRandomItemState> {
  readonly stateName = MatchStateName.MatchRandomItemState;

  protected override async begin(): Promise<void> {
    this.hearServer();
    await this.stay.wait(this.owner.board.beganRotateBlockForRandomItem());
    this.go(MatchStateName.MatchLevelPlayingState, {});
  }
}
