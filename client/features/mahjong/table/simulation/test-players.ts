/*
 * Makes one player for each position: the one at `ownPos` from the saved user and costume, the
 * others with random ids, skins and avatars.
 */
import { getEnvConfig } from '#core/environment/data-env';
import { use } from '#core/feature';
import { randomString, rnd } from '#core/random';
import { getUserData } from '#core/save/save';
import { MahjongPlayer } from '#messages/mahjong';
import { SEATS } from '#rules/mahjong/tiles';
import { Costume } from '../../../costume/costume.api';

/** The player and three made-up ones, in the order of their positions. */
export function createTestPlayerInfo(ownPos: number): MahjongPlayer[] {
  const { userID, nickName } = getUserData();
  // Taken from the end, so with `ownPos` 1 the last name goes to position 0 and the first to
  // position 3. There is one for each stranger at a table of four.
  const names = ['团子', '小绒球', '慢半拍'];
  return Array.from({ length: SEATS }, (_, pos) => {
    const who =
      pos === ownPos
        ? { userId: userID, name: nickName || '俺自己', skin: use(Costume)?.getCurrentSkinId() ?? 1 }
        : { userId: randomString(8), name: names.pop(), skin: rnd(1, 20) };
    const avatar = `${getEnvConfig().cfgHost}images/head/${rnd(5, 14)}.jpg`;
    return new MahjongPlayer({ ...who, pos, avatar, state: MahjongPlayer.EState.Playing });
  });
}
