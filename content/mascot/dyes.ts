/** The colours of fluff, pale enough for anything to be worn on them. */
export const pink = '#FFC3D6';
export const sky = '#A9DFF8';
export const sun = '#FFDB7E';
export const lilac = '#CDBBFA';
export const peach = '#FFB48A';
export const mint = '#A8E6C6';
export const cream = '#FFF0D6';
export const white = '#FFFFFF';
export const ice = '#DDEBFF';
export const lime = '#D3EE9A';
export const sand = '#F0C890';
export const silver = '#D5DAEA';

/** The colours of cloth and things. */
export const red = '#F5666B';
export const coral = '#FF9A86';
export const rose = '#FF8FB0';
export const orange = '#FFA64D';
export const gold = '#FFD166';
export const green = '#8FD07A';
export const pine = '#55AE7C';
export const teal = '#5FC9C4';
export const blue = '#7DB8F0';
export const navy = '#5B6FC0';
export const violet = '#9C86DB';
export const night = '#7F7BC4';
export const wood = '#D9A066';
export const cocoa = '#C9977A';
export const brown = '#96654E';
export const steel = '#9AA3C2';
export const coal = '#625878';
