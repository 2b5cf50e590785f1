/*
 * Fetches the article that the page's link names and fills three elements with it: zone and
 * content go in as markup through cleanNodes, pic as an image's address.
 */
import '../src/platform/standIns';
import './ShareNewsDetail.css';
import { cleanNodes } from '../src/client/core/ui/cleanMarkup';
import { byId, getTexts, linkedName, tell, tellBadLink } from './common/page';

/* An article that somebody has shared. */

async function show(newsId: string): Promise<void> {
  // A plus stands for a space here and has to be replaced before decoding, because
  // decodeURIComponent leaves it alone.
  const news = await getTexts(`../service/sharenews?newsId=${newsId}`, (text) =>
    decodeURIComponent(text.replaceAll('+', ' ')),
  );
  // The text "null" counts as missing.
  const [zone, pic, content] = ['zone', 'pic', 'content'].map((name) => {
    const text = news?.get(name);
    return text === 'null' ? undefined : text;
  });
  // A link that was cut short still looks like one.
  if (!zone && !pic && !content) return tell(document.querySelector('main')!, '暂时无法显示这篇资讯。');
  byId('zone').append(cleanNodes(zone ?? ''));
  if (pic) Object.assign(byId('pic'), { src: pic, hidden: false });
  byId('content').append(cleanNodes(content ?? ''));
}

const id = linkedName();
if (id) show(id);
else tellBadLink(document.querySelector('main')!);
