/*
 * Builds the welcome prompt, with only part of its offer marked in colour.
 */
import { marked, refluxPrefab } from './reflux-views';

export default refluxPrefab('dialog-reflux', '欢迎回归', `${marked('超低难度')}的关卡。`, '难度下降');
