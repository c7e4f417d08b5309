export type Horizontal = 'left' | 'centre' | 'right';
export type Vertical = 'top' | 'middle' | 'bottom';

/** How far a thing is from the left or upper edge of its room, when it leaves `free` units of the room empty. */
export function offset(align: Horizontal | Vertical, free: number): number {
  if (align === 'left' || align === 'top') return 0;
  return align === 'right' || align === 'bottom' ? free : free / 2;
}
