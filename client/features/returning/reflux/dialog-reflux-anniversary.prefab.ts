/*
 * Builds the anniversary prompt, whose whole offer is marked in colour.
 */
import { marked, refluxPrefab } from './reflux-views';

export default refluxPrefab('dialog-reflux-anniversary', '一周年快乐', marked('周年限定关卡！'), '周年限定');
