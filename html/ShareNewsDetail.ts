import './ShareNewsDetail.css';
import { render } from 'lit-html';
import { richText } from '../src/client/core/ui/richText';
import { byId, getTexts, linkedName, tellBadLink } from './common/page';

/* An article that somebody has shared. */

async function show(newsId: string): Promise<void> {
  const news = await getTexts(`../service/sharenews?newsId=${newsId}`, (text) =>
    decodeURIComponent(text.replaceAll('+', ' ')),
  );
  const [zone, pic, content] = ['zone', 'pic', 'content'].map((name) => {
    const text = news?.get(name);
    return text === 'null' ? undefined : text;
  });
  render(richText(zone), byId('zone'));
  if (pic) Object.assign(byId('pic'), { src: pic, hidden: false });
  render(richText(content), byId('content'));
}

const id = linkedName();
if (id) show(id);
else tellBadLink(document.querySelector('main')!);
