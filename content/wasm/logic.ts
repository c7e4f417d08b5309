/*
 * Compiles a random number step, written as WebAssembly text, into a binary file during the build.
 * The module keeps no state of its own: whoever imports it supplies the memory, and a seed must be
 * there before the first call. Each call returns a fraction from 0 up to, but not including, 1,
 * taken from the sum of both words before they are changed.
 */
import wabt from 'wabt';
import type { Step } from '../source';

/** One step of `XorShift`. Its seed lies at the start of the memory: two words of 64 bits, each with its upper half first. */
const logic = `
(module
  (import "env" "memory" (memory 1))
  (func (export "step") (result f64)
    (local $x i64) (local $y i64) (local $sum i64)
    (local.set $x (i64.rotl (i64.load (i32.const 0)) (i64.const 32)))
    (local.set $y (i64.rotl (i64.load (i32.const 8)) (i64.const 32)))
    (local.set $sum (i64.add (local.get $x) (local.get $y)))

    (local.set $x (i64.xor (local.get $x) (i64.shl (local.get $x) (i64.const 23))))
    (local.set $x
      (i64.xor
        (i64.xor (local.get $x) (i64.shr_u (local.get $x) (i64.const 18)))
        (i64.xor (local.get $y) (i64.shr_u (local.get $y) (i64.const 5)))))
    (i64.store (i32.const 0) (i64.rotl (local.get $y) (i64.const 32)))
    (i64.store (i32.const 8) (i64.rotl (local.get $x) (i64.const 32)))

    ;; The upper 52 bits of the sum, as a fraction.
    (f64.mul (f64.convert_i64_u (i64.shr_u (local.get $sum) (i64.const 12))) (f64.const 0x1p-52))))
`;

export const steps: Step[] = [
  {
    name: 'wasm/logic',
    input: logic,
    async make() {
      const module = (await wabt()).parseWat('logic.wat', logic);
      // Throws on a malformed module, so that no file is returned for it.
      module.validate();
      return { files: { 'wasm/logic.wasm': module.toBinary({}).buffer } };
    },
  },
];
