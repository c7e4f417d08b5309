/*
 * Fills in the writer's part of a world message and hands its nodes out by layer. The setters
 * return the component, so calls can be chained. Border and gender are also kept as numbers,
 * because getNodesByLayer gives them out as the order within their layers.
 */
import { use } from '#core/feature';
import { AddressDataManager } from '#core/player/address-data-manager';
import { formatChatDate } from '#core/text/time-texts';
import { Component, type Node } from '#engine';
import { EGender } from '#messages/chat';
import type { HeadAtlasDialogBase } from '#ui/avatar/head-atlas-dialog-base';
import type { SenderLine, Slip } from '#ui/chat/sender-line';
import { showPicture } from '#ui/loaded-picture';
import { PersonalInfo } from '../personal-info/personal-info.api';
import { EWorldChatLayer } from './world-chat-manager';

/** The parts of a message that draw in one layer, and their order in it. */
export interface LayerNodes {
  nodes: Node[];
  order: number;
}

/** Who wrote a world message, from where and when. A tap on the face opens their card. */
export class WorldChatUserInfo extends Component {
  line!: SenderLine;
  name!: Slip;
  area!: Slip;
  date!: Slip;
  /** The ring around the face, and its picture for each gender. */
  headLook!: Node;
  headMaterials: readonly string[] = [];
  headBorder!: Node;

  uid = '';
  private _gender: number = EGender.DefaultGender;
  private _borderId = 0;

  setUid(uid = ''): this {
    this.uid = uid;
    return this;
  }

  /**
   * The handler holds on to this fid, so a row that changes its writer needs a new call. Without
   * the PersonalInfo feature a tap does nothing.
   */
  setFid(fid = ''): this {
    this.line.onHeadTap(() => use(PersonalInfo)?.showInfo({ fid }));
    return this;
  }

  setName(name = ''): this {
    this.name.label.text = name;
    return this;
  }

  setArea(adCode = ''): this {
    this.area.label.text = AddressDataManager.instance.getAreaNameOfAdCode(adCode, 2, 10);
    return this;
  }

  setDate(seconds: number): this {
    this.date.label.text = formatChatDate(seconds);
    return this;
  }

  setAvatar(atlas: HeadAtlasDialogBase, url = ''): this {
    atlas.setAvatar(this.line.head, url);
    return this;
  }

  /**
   * Id 0 means no border and asks for an empty path; id 7 asks for head/border/7.
   */
  setHeadBorder(id = 0): this {
    this._borderId = id;
    void showPicture(this.headBorder, id ? `head/border/${id}` : '');
    return this;
  }

  /**
   * A gender without a picture of its own gets the first one, so headMaterials needs at least one
   * entry. The number is kept as it was given.
   */
  setGender(gender: number = EGender.DefaultGender): this {
    this._gender = gender;
    void showPicture(this.headLook, this.headMaterials[gender] ?? this.headMaterials[0]!);
    return this;
  }

  fitLayout(): void {
    this.line.fitLayout();
  }

  /**
   * A slip is split over two layers: its board goes to BaseInfoBoard, its text to FontText, or to
   * SysText for the name. Layers without an entry here, such as BubbleBoard, give an empty list,
   * so callers need no check.
   */
  getNodesByLayer(layer: EWorldChatLayer): LayerNodes {
    const { name, area, date } = this;
    const shown = (...slips: Slip[]) => slips.filter(({ board }) => board.active);
    const parts: Partial<Record<EWorldChatLayer, LayerNodes>> = {
      [EWorldChatLayer.BaseInfoBoard]: { nodes: shown(date, area, name).map(({ board }) => board), order: 0 },
      [EWorldChatLayer.HeadIcon]: { nodes: [this.line.head], order: this._gender },
      [EWorldChatLayer.HeadBorder]: { nodes: [this.headBorder], order: this._borderId },
      [EWorldChatLayer.FontText]: { nodes: shown(date, area).map(({ label }) => label.node), order: 0 },
      [EWorldChatLayer.SysText]: { nodes: [name.label.node], order: 0 },
    };
    return parts[layer] ?? { nodes: [], order: 0 };
  }
}
