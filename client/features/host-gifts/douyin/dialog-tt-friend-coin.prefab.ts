/*
 * Builds the parcel dialog for sharing with friends and hands its parts to `DialogTtFriendCoin`;
 * the usual close button and the one for cancelling both go into `closeBtnArray`.
 */
import { prefab } from '#engine';
import { textButton } from '#ui/kit';
import { onCushion, PARCEL, parcel } from '../parcel';
import { DialogTtFriendCoin } from './dialog-tt-friend-coin';

export default prefab(() => {
  const { node, panel, close, go, cushion } = parcel('dialog-tt-friend-coin', {
    title: '分享好友',
    phone: 'friends',
    words: '把咪波分享给好友，\n一起领取友情金！',
    action: '分享',
  });
  onCushion(cushion, 'friendship-gold');
  const closeBtnArray = [close, textButton(panel, '取消', { y: -490 }).button];
  return node.add(DialogTtFriendCoin, { popNode: panel, closeBtnArray, shareBtn: go.button }).node;
}, PARCEL);
