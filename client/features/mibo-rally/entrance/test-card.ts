import { machine } from '#engine';
import { ShareCardInEvent } from '../../hall/hall.api';
import { CHEER_CARD } from '../cheer-card';

/** For developers: as if the game had been opened by a cheer card. */
export function test_cheer(): void {
  const player = 'test-player';
  const track = { whoseGround: player, whichTrack: '2', trackSerialId: 'test-track', roomId: 'test-room' };
  ShareCardInEvent.emit({ type: CHEER_CARD, ts: `${machine().date()}`, photo: '', forWhom: player, ...track }, false);
}
