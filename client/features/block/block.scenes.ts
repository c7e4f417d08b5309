import { ResConfig } from '#core/res-config';
import { scene } from '#testing';

export default {
  package: scene(({ open }) => open(ResConfig.blockPackagePop, { list: [30017, 30018, 30019, 30020] })),
};
