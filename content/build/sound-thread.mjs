// A new thread doesn't read TypeScript by itself.
import { register } from 'tsx/esm/api';

register();
await import('./sound.ts');
