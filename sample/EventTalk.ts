/*
 * Keeps likes, shares and comments for each event in memory. The first call for an event makes its
 * talk from samples; later calls return the same object, so a caller's changes to it last.
 */
import { EventPointComment } from '../src/shared/model/EventPointComment';

const voices: [phoneNo: string, text: string][] = [
  ['139****0021', '已经堵到和平大道了，建议绕行。'],
  ['139****0034', '刚过去，交警在现场，右侧车道可以走。'],
  ['139****0047', '谢谢提醒，我改走解放路了。'],
];

interface Talk {
  readonly likes: Set<string | null>;
  shares: number;
  readonly comments: EventPointComment[];
}

/** What users say about the events on the roads. */
export class EventTalk {
  private readonly talks = new Map<string, Talk>();

  of(eventId: string | null): Talk {
    // A null id shares one talk with the empty id.
    const id = eventId ?? '';
    const known = this.talks.get(id);
    if (known) return known;
    const comments = voices.map(([mobile, content], at) => {
      // The comments date from 4, 8 and 12 minutes ago, newest first.
      const time = new Date(Date.now() - (at + 1) * 240_000);
      const userId = String(10050 + at);
      return new EventPointComment({ id: EventPointComment.keyOf(id, userId, time), content, mobile, time, userId });
    });
    const talk = { likes: new Set(['phone-1', 'phone-2', 'phone-3', 'phone-4']), shares: 2, comments };
    this.talks.set(id, talk);
    return talk;
  }
}
