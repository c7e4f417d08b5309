import { Component, type Label, machine, type RichText } from '#engine';

/** One page of a notice. Its links lead to the web. */
export class NoticePageItem extends Component {
  contentLabel!: RichText;
  dateLabel!: Label;

  showData(text: string, date = ''): void {
    this.contentLabel.text = text;
    this.dateLabel.text = date;
  }

  contentClick(address: string): void {
    machine().openAddress(address);
  }

  protected override onLoad(): void {
    this.contentLabel.events.on('tap', (address) => this.contentClick(address), this);
  }
}
