/** A row of `gd_zongzi_award_data`: a reward for collecting zongzi. */
export interface ZongziAwardCfg {
  id: number;
  rankLevel: number;
  rankName: string;
  condition: number;
  levelAwardId: number;
  /** The item that is shown for the reward, with its count. With 0 the content of the drop is shown. */
  icon: number;
  digital: number;
  season: number;
}
