import { type Program, Visitor } from 'oxc-parser';

/** Methods that old phones or the hosts lack, and what to use instead. `biome.json` lists the globals. */
export const lackingMethods: Record<string, string> = {
  toSorted: '[...list].sort()',
  toReversed: '[...list].reverse()',
  toSpliced: 'slice()',
  findLastIndex: 'map().lastIndexOf()',
  groupBy: 'a loop',
  withResolvers: 'new Promise()',
  toLocaleString: 'formatNumber of #core/text/str-utils',
  toLocaleDateString: '#core/time/dates',
  toLocaleTimeString: '#core/time/dates',
  localeCompare: '< and >',
};

/** Classes of characters such as `\p{L}`, and look-behind. */
const lackingInPatterns = /\\[pP]\{|\(\?<[=!]/;

/** Complains about each place in a module that wouldn't run in every host. */
export function visitWhatHostsLack(program: Program, complain: (offset: number, text: string) => void): void {
  const checkText = (offset: number, text: string): void => {
    if (lackingInPatterns.test(text))
      complain(offset, 'Hosts know no \\p{…} and no look-behind: name ranges of signs, and catch what stands before');
  };
  new Visitor({
    CallExpression({ callee }) {
      if (callee.type !== 'MemberExpression' || callee.property.type !== 'Identifier') return;
      const { name, start } = callee.property;
      if (Object.hasOwn(lackingMethods, name)) complain(start, `Hosts have no ${name}(): use ${lackingMethods[name]}`);
    },
    Literal(literal) {
      if ('bigint' in literal) complain(literal.start, 'Hosts have no BigInt: use two words of 32 bits');
      else checkText(literal.start, literal.raw ?? '');
    },
    TemplateElement: ({ start, value }) => checkText(start, value.raw),
  }).visit(program);
}
