import { setFlagsFromString } from 'node:v8';

// Each world compiles its functions anew. Only functions that run long are worth optimising.
setFlagsFromString('--interrupt-budget=1000000');
