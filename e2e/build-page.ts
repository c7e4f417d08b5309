import { execFileSync } from 'node:child_process';
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import type { TestProject } from 'vitest/node';
import { built } from '../server/frame/built';

declare module 'vitest' {
  interface ProvidedContext {
    /** The folder of the page that this test run opens. */
    page: string;
  }
}

/** Builds the page before the journeys, so that they see the game as it is now. Each test run has its own page. */
export default function buildPage(project: TestProject): () => void {
  mkdirSync(built, { recursive: true });
  const page = mkdtempSync(join(built, 'journey-'));
  const remove = () => rmSync(page, { recursive: true });
  // Vitest sets NODE_ENV to "test". The page is built as for players.
  const { NODE_ENV: _, ...env } = process.env;
  // Calls a function of Vite: its command lets only one build run at a time, even into different folders.
  const options = JSON.stringify({ mode: 'journey', logLevel: 'warn', build: { outDir: page } });
  const vite = ['--input-type=module', '--eval', `await (await import('vite')).build(${options})`];
  try {
    // The packages in the sandbox download this form of the content.
    execFileSync(process.execPath, ['--import', 'tsx', 'content/plain.ts'], { stdio: 'inherit' });
    execFileSync(process.execPath, vite, { env, stdio: ['ignore', 'ignore', 'inherit'] });
  } catch (error) {
    remove();
    throw error;
  }
  project.provide('page', page);
  return remove;
}
