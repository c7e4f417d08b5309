/** What the build writes into the client. Each is a function, so that a test can play another build. */

/** Pins the shared test servers when true; leaves the choice to the host when it gives no boolean. */
export const isBetaEnv = (): boolean | undefined => false;

/** Sent with every request; an older build than the server allows is turned away. */
export const getBuildNumber = (): number => 1069;

/** 0 writes everything, 1 leaves out information and message traces, 2 warnings too. */
export const getLogLevel = (): number => 1;

/** The farm edition of the Alipay host. */
export const isAliFarm = (): boolean => false;

/** The name of the environment this build is made for; only "local" and "betaCloud" change the choice of servers. */
export const getBuildEnvName = (): string => 'dasmirCn';

/** The address of a developer's machine, for the environment "local". */
export const getBuildLocalIP = (): string | undefined => undefined;

/**
 * Videos come from the ad service, not from the older classes, which no player's build may hold. This one is no
 * function, for so the bundler sees that it can leave them out.
 */
export const _adV2Flag: boolean = true;
