/** How the game was opened. */
export interface LaunchOptions {
  scene?: number | string;
  query?: Record<string, string>;
  /** From the app inside which the game's own app runs. */
  hostExtraData?: { host_scene?: string };
  /** How the player came, in Kuaishou. */
  from?: string;
  /** How the player came, in Douyin. */
  location?: string;
}
