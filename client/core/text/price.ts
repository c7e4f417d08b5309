/** A price in fen as players read it: 6元, 9.9元. */
export const inYuan = (fen: number): string => `${fen / 100}元`;
