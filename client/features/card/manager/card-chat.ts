/*
 * Handles cards that go through the guild chat: the player asks members for a card, or gives one
 * they asked for. Requests go out through the `Chat` feature, while the answers come back to the
 * two callbacks, which show refusals and tell listeners. A give runs from the confirm dialog
 * through `giveInChat` to `planetChatSendCardCallback`, and `chatGive` keeps its card in between.
 * That field must be cleared however the give ends, or no further give could start.
 */
import { reportTACommon } from '#core/analytics/analytics';
import { tell } from '#core/events/tell';
import { use } from '#core/feature';
import { ResConfig } from '#core/res-config';
import { watchPlace } from '#live/watch-place';
import { CS2C_PlanetChatAskForCard_Ack as AskAck, CS2C_PlanetChatToSendCard_Ack as GiveAck } from '#messages/chat';
import { openDialog } from '#ui/dialog';
import { Chat, PlanetChatSendCardSuccEvent } from '../../chat/chat.api';
import type { CardGiveRequest, CardShareGainType } from '../card.api';
import { popConfig } from '../pop-config';
import { CardLinks } from './card-links';
import { chatAskRefusals, giveRefusals } from './refusals';

/**
 * A code that `AckCode` doesn't know arrives as undefined and becomes 'Fail'. Outcomes without a
 * text show nothing.
 */
function tellRefusal(texts: Record<string, string>, name = 'Fail'): void {
  if (texts[name]) tell(texts[name]);
}

/** Asking the guild for a card, and giving what its members ask for. */
export class CardChat extends CardLinks {
  /** The card that is being given. Only one at a time, because the answer doesn't name its card. */
  private chatGive?: number;

  async onOpenCardGainEvent(shareGainType: CardShareGainType, shareCallback: () => void): Promise<void> {
    // Taken before the wait, so that no dialog opens if the player has gone elsewhere while the
    // collection loaded.
    const isStillHere = watchPlace();
    if (!this.cardModuleInfo) await this.reqCardModuleInfo();
    if (!this.cardModuleInfo || !isStillHere()) return;
    reportTACommon('card_planet', { action: 1 });
    openDialog(popConfig.gainShare, { shareGainType, shareCallback });
  }

  /** True when the guild has been asked. */
  async reqShareGainCardByIdPlanet(cardId: number): Promise<boolean> {
    // Without the chat feature this is false too.
    return (await use(Chat)?.reqPlanetChatAskForCard(cardId))?.ack !== undefined;
  }

  planetChatAskCardCallback({ code }: AskAck): void {
    tellRefusal(chatAskRefusals, AskAck.AckCode[code]);
    this.eventMgr.onShareGainCardArrive.emit(code === AskAck.AckCode.Success);
  }

  async onOpenCardSendToFriendEvent(request: CardGiveRequest): Promise<void> {
    const { cardId, sendTime, fromUid, itemNode, itemSpriteFrame } = request;
    const card = this.getCardCfg(cardId);
    if (!card || !sendTime || !fromUid) return;
    if (this.chatGive) return tell('正在赠送中，请稍后');
    const isStillHere = watchPlace();
    if (!this.cardModuleInfo) await this.reqCardModuleInfo();
    if (!this.cardModuleInfo || !itemNode.isValid || !isStillHere()) return;
    const copies = this.countCopies(cardId);
    // The last copy stays with the player: with 2 copies one can be given, with 1 none.
    if (copies <= 1) return tell('您没有多余卡牌可赠送！');
    request.setInfoCb('count', copies);
    openDialog(ResConfig.dialogSendToFriendConfirm, {
      itemNode,
      itemSpriteFrame,
      sendAmount: 1,
      itemName: `${card.cardName}卡`,
      sendTimesLimit: this.givesLeft,
      sendFuncCb: () => {
        if (request.reqType === 'planet') void this.giveInChat(request);
        request.sendFuncCb();
      },
      closeFuncCb: () => request.closeFuncCb(),
    });
  }

  planetChatSendCardCallback({ code, userInfo }: GiveAck): void {
    const cardId = this.chatGive;
    this.chatGive = undefined;
    tellRefusal(giveRefusals, GiveAck.AckCode[code]);
    this.learnChange();
    // An answer that comes after `giveInChat` has given up finds no card here, so nothing is
    // deleted.
    if (!cardId) return;
    if (code === GiveAck.AckCode.Success) {
      this.deleteCard(cardId);
      PlanetChatSendCardSuccEvent.emit(cardId, userInfo ?? undefined);
    } else this.chatGiveFailed(cardId);
  }

  private async giveInChat({ cardId, sendTime, fromUid }: CardGiveRequest): Promise<void> {
    // Checked again, since another give may have started while the confirm dialog was open.
    if (this.chatGive) return;
    this.chatGive = cardId;
    const answer = await use(Chat)?.reqPlanetChatToSendCard(sendTime, fromUid);
    // `planetChatSendCardCallback` has handled the answer.
    if (answer?.ack || answer?.failure.kind === 'refused') return;
    // Any failure other than a refusal ends the give here, and so does a missing chat feature,
    // which leaves `answer` undefined.
    this.chatGive = undefined;
    tell('网络超时');
    this.chatGiveFailed(cardId);
    this.learnChange();
  }

  private chatGiveFailed(cardId: number): void {
    PlanetChatSendCardSuccEvent.emit(cardId);
    this.eventMgr.onShareSendCardArrive.emit(cardId);
  }
}
