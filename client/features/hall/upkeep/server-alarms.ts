import { EMITKEY } from '#core/events/emit-key';
import { tell } from '#core/events/tell';
import { ResConfig } from '#core/res-config';
import { clearToken } from '#core/save/save';
import { I18n } from '#core/text/i18n';
import { Component, clock, events } from '#engine';
import { beginLogin } from '#net/login';
import { PopManagerNew } from '#ui/dialog';

/** Seconds after a login in which another one wouldn't help. */
const PATIENCE = 30;

/** Answers what the server may say to any question: the session is over, the account banned, the game too old. */
export class ServerAlarms extends Component {
  private loggedInAt = Number.NEGATIVE_INFINITY;

  protected override onLoad(): void {
    events.on(EMITKEY.TOKENINVALIDMSG, () => this.renewSession(), this);
    events.on(EMITKEY.AccountBaned, () => void PopManagerNew.instance.open(ResConfig.loginErrPop), this);
    events.on(EMITKEY.VersionLowErr, askForUpdate, this);
  }

  private renewSession(): void {
    if (clock.time - this.loggedInAt < PATIENCE) {
      tell(I18n.instance.trans('toast_network_error'));
      return;
    }
    this.loggedInAt = clock.time;
    clearToken();
    void beginLogin(false);
  }
}

function askForUpdate(): void {
  PopManagerNew.instance.open(ResConfig.commonSecondaryPop2, {
    showPopData: {
      title: I18n.instance.trans('common_hint'),
      substanceStr: '游戏版本太低，请先升级',
      confirmStr: '确定',
      showMascot: true,
      hideClose: true,
      hideCancel: true,
    },
  });
}
