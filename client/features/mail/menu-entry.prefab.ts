/*
 * Makes the menu's mail entry, with a red dot. A tap is reported first and then opens the mail
 * dialog.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { ResConfig } from '#core/res-config';
import { menuEntryPrefab } from '#live/entrance/menu-entry';
import { openDialog } from '#ui/dialog';

export default menuEntryPrefab({ name: '邮件', picture: 'ui/icon-mail', dot: 'game,menu,mail' }, () => {
  reportTACommon('race_click', { action: 25 });
  openDialog(ResConfig.mailPop);
});
