/*
 * Describes the entrance's sticker: its name, picture, colour and red dot.
 */
import { entrancePrefab } from '#live/entrance/sticker';

const look = { name: '爆改咪波', picture: 'vote-entrance/crayon', paint: 'mint', dot: 'game,drawSkinVote' } as const;

export default entrancePrefab(look, 'vote-entrance');
