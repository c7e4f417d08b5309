import { Component, type Node } from '#engine';

/** A bar of two colours that meet under a marker. Each half is anchored at its outer end. */
export class ThemeRewardProgress extends Component {
  m_LeftBar!: Node;
  m_RightBar!: Node;
  m_CenterBar!: Node;
  m_BarWidth = 560;
  m_IsVertical = false;

  private value = 0;

  get Progress(): number {
    return this.value;
  }

  set Progress(value: number) {
    const [along, length] = this.m_IsVertical ? (['y', 'height'] as const) : (['x', 'width'] as const);
    this.value = Math.max(0, Math.min(1, value));
    const offset = this.offsetOf(this.value);
    this.m_CenterBar.set({ x: 0, y: 0, [along]: offset });
    for (const bar of [this.m_LeftBar, this.m_RightBar]) bar[length] = Math.abs(offset - bar[along]);
  }

  /** Where a progress from 0 to 1 lies on the bar, counted from its middle. */
  offsetOf(part: number): number {
    return this.m_BarWidth * (part - 0.5);
  }
}
