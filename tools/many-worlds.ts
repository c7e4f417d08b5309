import { setFlagsFromString } from 'node:v8';

// Each world compiles its functions anew. Only for those that run long it pays to optimise them.
setFlagsFromString('--interrupt-budget=1000000');
