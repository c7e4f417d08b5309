/*
 * Brings the feature's dialogs into states worth looking at. Each scene opens a dialog, and some
 * go on with taps or typing as a player would, on the friendships, cards and residents of the test
 * server. The gift scenes share `aGift` and a callback that does nothing.
 */
import { ResConfig } from '#core/res-config';
import { type RunningGame, scene } from '#testing';
import { aGift } from './testing';

const sendFuncCb = (): void => {};

function picksReceiver({ open }: RunningGame) {
  // The picker wants the view of the gift as `sendItemNode`, so it is taken out of the rest here
  // and passed on under that name.
  const { itemNode, ...gift } = aGift();
  const times = { maxSendTimes: 3, currentSendTimes: 1 };
  return open(ResConfig.dialogSendToFriend, { ...gift, ...times, sendItemNode: itemNode, sendFuncCb });
}

export default {
  list: scene(({ open, server }) => {
    // Only odd skins get a planet: skin 3 has one, skin 4 has none.
    server.cards.add(({ skin }) => (skin % 2 ? { planetId: '7', planetName: '棉花糖云朵研究所' } : undefined));
    return open(ResConfig.dialogFriend);
  }),
  lonely: scene({ furnished: false }, ({ open }) => open(ResConfig.dialogFriend)),
  actions: scene(async ({ open, taps, server, uid }) => {
    await open(ResConfig.dialogFriend);
    await taps(server.cards.of(server.friendships.of(uid)[2]!)!.name);
  }),
  remove: scene(async ({ open, taps }) => {
    await open(ResConfig.dialogFriend);
    await taps('friend/pin');
    await taps('删除');
  }),
  add: scene({ after: 1 }, async ({ open, taps }) => {
    await open(ResConfig.dialogAddFriend);
    await taps('加好友');
  }),
  found: scene(async ({ open, types, taps, server }) => {
    await open(ResConfig.dialogAddFriend);
    await types('search/input', server.town.residents[120]!.friendNumber);
    await taps('搜索');
  }),
  applications: scene(({ open }) => open(ResConfig.dialogFriendApplication)),
  'gift-picker': scene({ after: 1.5 }, picksReceiver),
  'gift-for-nobody': scene({ furnished: false }, picksReceiver),
  'gift-confirm': scene(({ open }) =>
    open(ResConfig.dialogSendToFriendConfirm, { ...aGift(), sendTimesLimit: 2, sendFuncCb }),
  ),
  'gift-success': scene({ after: 3 }, ({ open, server, uid }) => {
    // A `GiftParty` names the giver by user id but the receiver by `fid`, so only the player's own
    // id is kept as it is.
    const party = (id: string) => {
      const { fid, name, adCode, avatar, skin } = server.cards.of(id)!;
      return { userId: id === uid ? uid : fid, nickname: name, adCode, avatar, skin };
    };
    const [selfInfo, friendInfo] = [party(uid), party(server.friendships.of(uid)[0]!)];
    return open(ResConfig.dialogSendToFriendSuccess, { ...aGift(), selfInfo, friendInfo });
  }),
};
