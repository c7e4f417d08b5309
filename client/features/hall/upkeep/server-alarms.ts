import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { I18n } from '#core/text/i18n';
import { Component, events } from '#engine';
import { openDialog } from '#ui/dialog';

/** Shows failures that any question can meet: there is no session, the account is banned, the game is too old. */
export class ServerAlarms extends Component {
  protected override onLoad(): void {
    events.on(EMITKEY.TOKENINVALIDMSG, () => tell(I18n.instance.trans('toast_network_error')), this);
    events.on(EMITKEY.AccountBaned, () => void openDialog(ResConfig.loginErrPop), this);
    events.on(EMITKEY.VersionLowErr, askForUpdate, this);
  }
}

function askForUpdate(): void {
  openDialog(ResConfig.commonSecondaryPop2, {
    title: I18n.instance.trans('common_hint'),
    substanceStr: '游戏版本太低，请先升级',
    confirmStr: '确定',
    showMascot: true,
    hideClose: true,
    hideCancel: true,
  });
}
