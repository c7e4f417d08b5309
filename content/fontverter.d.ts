/**
 * Narrows `fontverter` to a default export whose `convert` yields sfnt.
 */
declare module 'fontverter' {
  const fontverter: { convert(font: Buffer, to: 'sfnt'): Promise<Buffer> };
  export default fontverter;
}
