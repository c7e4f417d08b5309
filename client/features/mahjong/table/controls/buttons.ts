import { TEvent } from '#core/events/t-event';
import { Component, Node, stopTweens, tween } from '#engine';
import { MahjongTableSync } from '#messages/mahjong';
import { SECOND } from '#schema/times';
import { UiButton } from '#ui/button/ui-button';
import { button, picture, text, toast } from '#ui/kit';
import { middleShowToast } from '#ui/middle-show-toast';
import { type TextStyle, texts } from '#ui/theme';
import { guideFinger } from '../hand/groove-view';
import { playTableSound } from '../playing-data';

const { Peng, Hu, Default } = MahjongTableSync.EState;

/** The buttons for a claim: peng with pass, or hu alone. They only emit the player's choice. */
export class MahjongPlayingStageBtns extends Component {
  btnsContainerNode!: Node;
  /** These two pop up, and their buttons inside them shrink under the finger. */
  pengBtnNode!: Node;
  huBtnNode!: Node;
  pengBtn!: UiButton;
  huBtn!: UiButton;
  passBtn!: UiButton;
  guideNode!: Node;
  noPengTipNode!: Node;
  /** The choice as a state of the table: `Peng`, `Hu`, or `Default` for pass. */
  readonly touchEvent = new TEvent<[number]>();
  private isTouchPeng = false;

  showPeng(): void {
    this.offer(this.pengBtnNode);
    playTableSound('show-peng-btn');
  }

  showHu(): void {
    this.offer(this.huBtnNode);
  }

  /** The player has tapped peng, and the server hasn't decided yet. */
  waitPeng(): void {
    this.isTouchPeng = true;
    this.pengBtn.setState(false);
    this.passBtn.node.active = false;
    this.guideNode.active = false;
  }

  isWaitingPeng(): boolean {
    return this.isTouchPeng;
  }

  showNoPengTip(): void {
    middleShowToast(this.noPengTipNode);
  }

  hide(): void {
    this.isTouchPeng = false;
    this.btnsContainerNode.active = false;
    this.pengBtn.setState(true);
    this.guideNode.active = true;
  }

  protected override onLoad(): void {
    this.pengBtn.onClick(() => this.touchEvent.emit(Peng), SECOND);
    this.huBtn.onClick(() => this.touchEvent.emit(Hu), SECOND);
    this.passBtn.onClick(() => this.touchEvent.emit(Default), SECOND);
  }

  private offer(offered: Node): void {
    this.hide();
    this.btnsContainerNode.active = true;
    this.pengBtnNode.active = this.passBtn.node.active = offered === this.pengBtnNode;
    this.huBtnNode.active = offered === this.huBtnNode;
    this.guideNode.y = offered.y - 35;
    stopTweens(offered);
    offered.scale = 0.5;
    tween(offered).to(0.3, { scale: 1 }, { easing: 'elasticOut' }).start();
  }
}

/** Builds the buttons, right of the warning. `parent` lies in the middle of the table. */
export function buttonsView(parent: Node): MahjongPlayingStageBtns {
  const node = parent.addChild(new Node('options'));
  const btnsContainerNode = node.addChild(new Node({ name: 'buttons', x: 162, y: -374, active: false }));
  const rosette = (name: string, words: string, style: TextStyle): UiButton => {
    const face = picture(btnsContainerNode.addChild(new Node(name)), `mahjong/${name}`, { name: `${name}-btn` }).node;
    text(face, words, style, { y: 5 });
    return face.add(UiButton);
  };
  const pengBtn = rosette('peng', '合', texts.sign);
  const huBtn = rosette('hu', '胜出', { ...texts.title, size: 44 });
  return node.add(MahjongPlayingStageBtns, {
    btnsContainerNode,
    pengBtn,
    huBtn,
    pengBtnNode: pengBtn.node.parent!,
    huBtnNode: huBtn.node.parent!,
    passBtn: button(btnsContainerNode, '跳过', { name: 'pass', size: 'small', paint: 'white', width: 116, x: 134 })
      .button,
    guideNode: guideFinger(btnsContainerNode, { x: 34, angle: 55, scale: 0.8 }),
    noPengTipNode: toast(node, '被上家截了...', { name: 'no-peng-tip', y: -170, active: false }).node,
  });
}
