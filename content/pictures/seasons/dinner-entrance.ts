import { emoji, type Pictures } from '../../drawing';

/** All that the hall needs of the reunion dinner. */
export const pictures: Pictures = { 'dinner-entrance/sign': emoji('pot-of-food', 72) };
