/** The hall's pictures when it is first shown. The page loads them ahead. */
export const atlases = ['load', 'field', 'flock'] as const;
