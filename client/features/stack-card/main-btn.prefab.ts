import { ActivityMainBtn } from '#live/button/activity-main-btn';
import { activityBtnPrefab } from '#live/entrance/sticker';
import { EActivityType } from '#messages/activity';
import { openDialog } from '#ui/dialog';
import { StackCardPopCfg } from './stack-card.api';

/** The hall's button for the pool. It is there while games are free. */
class StackCardMainBtn extends ActivityMainBtn {
  override activityType = EActivityType.StackCardActivity;

  protected override onTouchMainBtnWhenOpen(): void {
    openDialog(StackCardPopCfg.stackCardFreePop);
  }
}

export default activityBtnPrefab(
  StackCardMainBtn,
  { name: '多捞点', picture: 'stack-card-entrance/duck', paint: 'mint' },
  'stack-card-entrance',
);
