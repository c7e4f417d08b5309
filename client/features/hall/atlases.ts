/** What the hall is drawn with when it comes. The page asks for it ahead. */
export const atlases = ['load', 'field', 'flock'] as const;
