/*
 * Serves news cards from the session's world, a page of older ones or all the newer ones, by
 * service code.
 */
import { ServiceInfo } from '../../src/shared/_enum/ServiceInfo';
import type { AllNewsRemoteService } from '../../src/shared/AllNewsRemoteService';
import type { Desk } from '../calls';

const pageSize = 10;

export const allnewsDesk: Desk<typeof AllNewsRemoteService> = ({ world }) => {
  /** The cards next to the given time: `world.news` goes from the newest to the oldest. */
  const cardsOf = (code: string | null, time: string, isOlder: boolean) => {
    const cards = world.news.filter(({ service }) => service === code).map(({ card }) => card);
    // Both comparisons are strict, so the card the app already has isn't sent again. Older cards
    // stop at ten, the ones nearest to `time`.
    return isOlder
      ? cards.filter((card) => card.time! < time).slice(0, pageSize)
      : cards.filter((card) => card.time! > time);
  };
  return {
    getNewsCards: (time) => cardsOf(ServiceInfo.交管新闻.code, time!, true),
    getServiceNewsCards: (time, isOlder, _regionCode, code) => cardsOf(code, time!, isOlder!),
  };
};
