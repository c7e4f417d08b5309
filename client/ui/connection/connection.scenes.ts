/*
 * One scene: the network error dialog, opened with the `ServerKick` code.
 */
import { ResConfig } from '#core/res-config';
import { NetCloseCode } from '#net/socket/net-consts';
import { scene } from '#testing';

export default {
  'net-err': scene(({ open }) => open(ResConfig.netErrPop, { code: NetCloseCode.ServerKick })),
};
