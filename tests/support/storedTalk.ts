/** The items of a phone that keeps so many questions of a user, each with its reply: an hour apart, up to yesterday. */
export function storedTalk(userId: number, serviceType: string, count: number): Record<string, string> {
  const hour = 3_600_000;
  const advices = [];
  const replies = [];
  const items: Record<string, object> = {};
  for (let at = 1; at <= count; at++) {
    const time = Date.now() - (24 + count - at) * hour;
    const ids = { adviseId: at, showStatus: 1, status: 2 };
    const advice = { ...ids, userId, serviceType, adviseText: `问${at}`, adviseTime: String(time) };
    const reply = { ...ids, commentId: 5000 + at, commentText: `答${at}`, operatTime: String(time + 60_000) };
    advices.push(advice);
    replies.push(reply);
    items[`${userId}${at}.{}`] = advice;
    items[`${at}${reply.commentId}.{}`] = reply;
  }
  const key = JSON.stringify({ appSource: 'Lunvik', type: serviceType, userId: String(userId) });
  items[`LocalUserAdviseInfo.${key}`] = { sendAdviseComments: advices, replyAdviseComments: replies };
  return Object.fromEntries(Object.entries(items).map(([name, record]) => [name, JSON.stringify(record)]));
}
