/*
 * Fills the page by two requests that don't wait for each other, one for the video's address and
 * one for its count and comment, so either can fail alone.
 */
import '../src/platform/standIns';
import './ShareVideo.css';
import { byId, getText, getTexts, linkedName, tellBadLink } from './common/page';

/* A mirror's video that somebody has shared. The server expects the link's whole query as the id. */

async function showVideo(query: string): Promise<void> {
  const address = await getText(`../xcjl/sharevideo?id=${query}`);
  if (!address) return;
  const video = byId<HTMLVideoElement>('video');
  video.addEventListener('error', () => alert('视频无法播放'));
  video.src = address;
}

async function showComment(query: string): Promise<void> {
  // In counts, decodeURI leaves escapes of reserved characters, such as %2F, as they are; the
  // other texts are decoded fully.
  const texts = await getTexts(`../xcjl/sharevideocomment?id=${query}`, (text, name) =>
    name === 'counts' ? decodeURI(text) : decodeURIComponent(text),
  );
  const [counts, comment] = [texts?.get('counts'), texts?.get('comment')];
  if (counts) byId('counts').textContent = `观看${counts}`;
  if (comment) byId('comment').textContent = comment;
}

// An empty store address falls back to the web one.
byId<HTMLAnchorElement>('banner').href = __PAGE__.appStoreUrl || __PAGE__.webBaseUrl;
const id = linkedName();
if (id) {
  showVideo(`id=${id}`);
  showComment(`id=${id}`);
} else {
  tellBadLink(document.querySelector('main')!);
  byId('counts').hidden = true;
}
