/*
 * Answers requests for pictures with drawn SVG images: a captcha, the photo of a fine, or a
 * street. The path picks the handler, and an unknown path gives undefined, so the caller can try
 * something else. The captcha leaves its letters in the session, while the other handlers only
 * read.
 */
import { randomInt } from 'node:crypto';
import { MobileConstants_ } from '../src/settings';
import { Md5Util } from '../src/shared/rpc/Md5Util';
import { chinaFields } from '../src/shared/util/chinaTime';
import { drawRoad } from './drawRoad';
import { type Answer, type Asked, plain, svg } from './http';
import { timeText } from './time';

/**
 * The hour is the one in China. Hours 7 to 18 are day: 18 lies 5.5 from the middle, 19 lies 6.5
 * and is night, as is 6.
 */
const isNight = (date: Date) => Math.abs(chinaFields(date).getUTCHours() - 12.5) > 6;

/** Letters that can't be mistaken for digits. */
const letters = 'ACEFHJKMNPRTWXY347';

function captcha({ session }: Asked): Answer {
  // Each new picture replaces the letters of the one before, so only the latest can match.
  session.captcha = Array.from({ length: 4 }, () => letters[randomInt(letters.length)]).join('');
  const glyphs = [...session.captcha].map((letter, at) => {
    // The letters stand at x 12, 31, 50 and 69, each turned by -20 to 19 degrees.
    const [x, y, turn] = [12 + at * 19, 15 + randomInt(3), randomInt(40) - 20];
    return `<text x="${x}" y="${y}" transform="rotate(${turn} ${x} ${y})" fill="hsl(${randomInt(360)} 60% 35%)">${letter}</text>`;
  });
  return svg(
    `<svg xmlns="http://www.w3.org/2000/svg" width="85" height="20" font-family="monospace" font-size="16" font-weight="700" text-anchor="middle"><rect width="85" height="20" fill="#eef3f7"/>${glyphs.join('')}</svg>`,
  );
}

/** The photo of a camera capture. Its address ends in a digest, so that nobody can look through all of them. */
function capture({ url, session }: Asked): Answer {
  const number = url.searchParams.get('xh') ?? '';
  const fine = session.world.fines.find((entry) => entry.number === number);
  // An unknown number and a wrong digest get the same answer, so the reply doesn't tell which it
  // was.
  if (!fine || Md5Util.md5Hex(number + MobileConstants_.photoSalt) !== url.searchParams.get('qm')) {
    return plain('There is no such photo', 404);
  }
  const { time, place, hphm, offence } = fine;
  return svg(
    drawRoad({
      seed: Number(number.slice(-6)),
      isNight: isNight(time),
      plate: hphm,
      lines: [
        `违法时间：${timeText(time)}　号牌：${hphm}`,
        `违法地点：${place}`,
        `违法行为：${offence.code} ${offence.wfnr}`,
      ],
    }),
  );
}

/** Any other picture: the number in its address tells the streets apart. */
const street =
  (name: string) =>
  ({ url }: Asked): Answer =>
    svg(drawRoad({ seed: Number.parseInt(url.searchParams.get(name) ?? '', 10) || 1 }));

const routes: Record<string, (asked: Asked) => Answer> = {
  '/user/validatecode': captcha,
  '/traff/surveilimage': capture,
  '/news/picture': street('url'),
  '/road/geteventpointimage': street('src'),
};

export const pictureRoutes = (asked: Asked): Answer | undefined => routes[asked.url.pathname]?.(asked);
