import { Log } from '#core/log';
import type { AppApi } from '../app-api';
import type { AppButton } from '../host';
import { systemInfo } from './system';

/** The app's own button that leads to the players' club. If the app refuses it, the game goes on without. */
export function gameClub(app: AppApi) {
  let gameClubButton: AppButton | undefined;

  function calmly<Result>(act: () => Result): Result | undefined {
    try {
      return app.isOwn ? act() : undefined;
    } catch (error) {
      Log.Info('游戏圈按钮不可用', error);
      return undefined;
    }
  }

  return {
    createGameClub: () =>
      calmly(() => {
        const { windowWidth, safeArea } = systemInfo(app);
        const style = { left: windowWidth - 50, top: safeArea.top + 140, width: 40, height: 40 };
        gameClubButton = app.tryCall<AppButton>('createGameClubButton', { icon: 'dark', style });
        return gameClubButton;
      }),
    gameClubShow: (): void => calmly(() => gameClubButton?.show()),
    gameClubHide: (): void => calmly(() => gameClubButton?.hide()),
  };
}
