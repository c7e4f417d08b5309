/** What the build writes into the client. Each is a function, so that a test can play another build. */

/** True for a build that always plays on the shared test servers. Else the host decides. */
export const isBetaEnv = (): boolean | undefined => false;

/** Sent with every request; an older build than the server allows is turned away. */
export const getBuildNumber = (): number => 1069;

/** 0 writes everything, 1 leaves out information and message traces, 2 also leaves out warnings. */
export const getLogLevel = (): number => 1;

/** The farm edition of the Alipay host. */
export const isAliFarm = (): boolean => false;

/** The name of the environment this build is made for; only "local" and "betaCloud" change the choice of servers. */
export const getBuildEnvName = (): string => 'dasmirCn';

/** The address of a developer's machine, for the environment "local". */
export const getBuildLocalIP = (): string | undefined => undefined;

/**
 * Videos come from the ad service, not from the older classes. This is a constant and not a function, so that the
 * bundler leaves those classes out of players' builds.
 */
export const _adV2Flag: boolean = true;
