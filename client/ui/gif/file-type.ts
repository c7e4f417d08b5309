// Nothing in the game uses this.

export enum FileType {
  UNKNOWN = 0,
  PNG = 1,
  JPG = 2,
  GIF = 3,
  WEBP = 4,
}

/** What the files of each type have near their beginning, in hex digits. */
export const FileHead = {
  IMAGE_PNG: '89504e47',
  IMAGE_JPG: 'ffd8ff',
  IMAGE_GIF: '474946',
  RIFF: '52494646',
  WEBP_RIFF: '52494646',
  WEBP_WEBP: '57454250',
} as const;

const SIGNS: [FileType, ...heads: string[]][] = [
  [FileType.GIF, FileHead.IMAGE_GIF],
  [FileType.PNG, FileHead.IMAGE_PNG],
  [FileType.JPG, FileHead.IMAGE_JPG],
  [FileType.WEBP, FileHead.WEBP_RIFF, FileHead.WEBP_WEBP],
];

/** The type of a picture file by its first bytes, as `bytes2HexString` writes them. */
export function detectFormat(hex: string): FileType {
  return SIGNS.find(([, ...heads]) => heads.every((head) => hex.includes(head)))?.[0] ?? FileType.UNKNOWN;
}

export function bytes2HexString(bytes: Uint8Array): string {
  return Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
}
