import { isNativeApp } from '#core/environment/platform-utils';
import { SetupKey, userSetting } from '#core/player/user-setting';
import { GameModelDataManager } from '#core/switches/game-model-data-manager';
import type { Mibo } from '#ui/mascot/mibo';

/** Whether every costume of the player comes to a party, however many there are. */
export const judgeBigMiboCircle = (): boolean =>
  (userSetting.setup & SetupKey.BigMibo) !== 0 &&
  GameModelDataManager.instance.isOpen('bigMiboCircle') &&
  !isNativeApp();

/** Dresses a few mibos at a time, so that frames stay short. Resolves when each has its costume, or can't get it. */
export async function dressInTurn(guests: readonly { mibo: Mibo; skin: string }[]): Promise<void> {
  const queue = [...guests];
  const chain = async (): Promise<void> => {
    for (let guest = queue.shift(); guest?.mibo.isValid; guest = queue.shift()) {
      const { mibo, skin } = guest;
      await new Promise<unknown>((done) => {
        mibo.onSkinError = done;
        mibo.setSkin(skin, () => done(skin));
      });
    }
  };
  await Promise.all(Array.from({ length: Math.max(Math.ceil(guests.length / 10), 10) }, chain));
}
