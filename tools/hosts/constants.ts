import type { Plugin } from 'rolldown';
import * as buildOnly from '#core/environment/build-only';

type BuildOnly = typeof buildOnly;

/** What a build writes in place of the values of `build-only.ts`. */
export type Constants = {
  [Name in keyof BuildOnly]?: BuildOnly[Name] extends () => infer Value ? Value : BuildOnly[Name];
};

/** Writes the constants into a build. The plugin fits Rolldown and Vite. */
export function writeConstants(constants: Constants): Plugin {
  const unknown = Object.keys(constants).find((name) => !(name in buildOnly));
  if (unknown) throw new Error(`build-only.ts has no "${unknown}", but ${Object.keys(buildOnly).join(', ')}`);
  const lines = Object.entries<unknown>(buildOnly).map(([name, own]) => {
    const isFunction = typeof own === 'function';
    const value = constants[name as keyof Constants] ?? (isFunction ? own() : own);
    return `export const ${name} = ${isFunction ? '() => ' : ''}${JSON.stringify(value)};`;
  });
  return {
    name: 'constants',
    load: { filter: { id: /environment[\\/]build-only\.ts$/ }, handler: () => lines.join('\n') },
  };
}
