/** How the game was opened. */
export interface LaunchOptions {
  scene?: number | string;
  query?: Record<string, string>;
  /** What the app around the game's own app tells. */
  hostExtraData?: { host_scene?: string };
  /** Kuaishou's word for the way in. */
  from?: string;
  /** Douyin's word for it. */
  location?: string;
}
