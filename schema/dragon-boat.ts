/** A row of `gd_zongzi_award_data`: a reward for so many zongzi. */
export interface ZongziAwardCfg {
  id: number;
  rankLevel: number;
  rankName: string;
  condition: number;
  levelAwardId: number;
  /** The item that stands for it, with its count; 0 shows what the drop holds. */
  icon: number;
  digital: number;
  season: number;
}
