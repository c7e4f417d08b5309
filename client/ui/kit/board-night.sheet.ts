import { prefab } from '#engine';
import { board } from './board.sheet';

/** The board for players who switched night mode on. */
export default prefab(() => board(true), 'block');
