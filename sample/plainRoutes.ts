/*
 * Answers requests made by a plain address, without the app's calls: pictures, films, recordings
 * and the data for share pages. The table of routes picks a handler by path, and an unknown path
 * gives undefined. The handlers draw on the world of the session; two of them also write, as the
 * captcha stores its letters and the video comments count their views. Pictures that a user has
 * sent take precedence over drawn streets.
 */
import { randomInt } from 'node:crypto';
import { MobileConstants_ } from '../src/settings';
import { Md5Util } from '../src/shared/rpc/Md5Util';
import { chinaFields } from '../src/shared/util/chinaTime';
import { film, photo } from './data/files';
import { drawRoad } from './drawRoad';
import { type Answer, type Asked, json, plain, played, svg } from './http';
import { timeText } from './time';
import { tone } from './tone';

/**
 * Night covers the hours 19 to 6 in China: at 6 the distance from 12.5 is 6.5, at 7 only 5.5.
 */
const isNight = (date: Date) => Math.abs(chinaFields(date).getUTCHours() - 12.5) > 6;
const jpeg = (base64: string): Answer => ({ type: 'image/jpeg', body: Buffer.from(base64, 'base64') });
/**
 * A missing parameter becomes an empty text, so the handlers below need no check for null.
 */
const asked = ({ url }: Asked, name: string) => url.searchParams.get(name) ?? '';

/** Letters that can't be mistaken for digits. */
const letters = 'ACEFHJKMNPRTWXY347';

function captcha({ session }: Asked): Answer {
  session.captcha = Array.from({ length: 4 }, () => letters[randomInt(letters.length)]).join('');
  const glyphs = [...session.captcha].map((letter, at) => {
    // Letters are 20 apart, at x 12, 32, 52 and 72, within the width of 85.
    const [x, y, turn] = [12 + at * 20, 15 + randomInt(3), randomInt(40) - 20];
    const colour = `hsl(${randomInt(360)} 60% 35%)`;
    return `<text x="${x}" y="${y}" transform="rotate(${turn} ${x} ${y})" fill="${colour}">${letter}</text>`;
  });
  const font = 'font-family="monospace" font-size="16" font-weight="700" text-anchor="middle"';
  const ground = '<rect width="85" height="20" fill="#eef3f7"/>';
  return svg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="85" height="20" ${font}>${ground}${glyphs.join('')}</svg>`,
  );
}

/** The photo of a camera capture. Its address ends in a digest, whose secret every copy of the app holds. */
function capture(request: Asked): Answer {
  const number = asked(request, 'xh');
  const fine = request.session.world.fines.find((entry) => entry.number === number);
  if (!fine || Md5Util.md5Hex(number + MobileConstants_.photoSalt) !== asked(request, 'qm')) {
    return plain('There is no such photo', 404);
  }
  const { time, place, hphm, offence } = fine;
  const lines = [`${timeText(time)}　${hphm}`, place, `${offence.code} ${offence.wfnr}`];
  // The last six digits of the number are the seed, so the same fine is drawn from the same seed
  // each time.
  return svg(drawRoad({ seed: Number(number.slice(-6)), isNight: isNight(time), plate: hphm, lines }));
}

/**
 * Leading digits count: 12a gives 12. A text without them, and also 0, gives 1, so the seed is
 * never NaN.
 */
const seedOf = (id: string) => Number.parseInt(id, 10) || 1;

/** Any other street: the number in the address tells them apart. What a user has sent is shown as it is. */
const street = (name: string) => (request: Asked) => {
  const id = asked(request, name);
  const sent = request.session.world.photos.get(id);
  return sent ? jpeg(sent) : svg(drawRoad({ seed: seedOf(id), shape: asked(request, 'shape') }));
};

/** A road camera shows the street as it is now. */
function camera(request: Asked): Answer {
  const now = new Date();
  const lines = [`实时画面　${timeText(now)}`];
  return svg(drawRoad({ seed: seedOf(asked(request, 'src')), isNight: isNight(now), lines }));
}

const video = ({ range }: Asked) => played('video/mp4', film(), range);
/**
 * Spaces become plus signs, as in form data. A real plus has already become %2B by then, so the
 * two can't be confused. A null is sent as the word null.
 */
const encoded = (text: string | null) => encodeURIComponent(text ?? 'null').replaceAll('%20', '+');

/** What the share pages ask for: they work in any browser and know nothing of calls. */
const shared = {
  '/road/sharedynroadline': (request: Asked) =>
    plain(request.session.world.sharedTrips.shareText(asked(request, 'linename'))),
  '/service/sharenews'(request: Asked) {
    // The ids are compared as text because the address holds no numbers. The empty object lets an
    // unknown id pass through to the check for an article, which answers 404.
    const { card } = request.session.world.news.find((news) => String(news.card.id) === asked(request, 'newsId')) ?? {};
    const [article] = card?.articles ?? [];
    if (!article) return plain('There is no such article', 404);
    return json({
      pic: encoded(article.pictureurl),
      zone: encoded(article.title),
      content: encoded(article.content),
    });
  },
  '/xcjl/sharevideo': () => plain('/road/film'),
  '/xcjl/sharevideocomment'(request: Asked) {
    const { videoComments, videoViews } = request.session.world;
    // The value may itself begin with id=, so id=id=7 in the address still leads to the video 7.
    const id = asked(request, 'id').replace('id=', '');
    // The current view is counted before answering: the first request for a video reports 1.
    const views = (videoViews.get(id) ?? 0) + 1;
    videoViews.set(id, views);
    return json({ counts: String(views), comment: encodeURIComponent(videoComments.get(id) ?? '') });
  },
};

const routes: Record<string, (request: Asked) => Answer> = {
  '/user/validatecode': captcha,
  '/traff/surveilimage': capture,
  '/news/picture': street('url'),
  '/road/camera': camera,
  '/road/geteventpointimage': street('src'),
  '/road/getrecordimage': street('src'),
  '/road/geteventpointvoice': (request) => {
    // A recording that was sent is played; for an unknown id the tone takes its place. Both are
    // base64 texts and are decoded alike.
    const sent = request.session.world.photos.get(asked(request, 'src'));
    return played('audio/wav', Buffer.from(sent ?? tone(), 'base64'), request.range);
  },
  '/road/film': video,
  '/sample/head': () => jpeg(photo('head')),
  ...shared,
};

/** Pictures, films and whatever else is asked for by a plain address. */
export const plainRoutes = (request: Asked): Answer | undefined => routes[request.url.pathname]?.(request);
