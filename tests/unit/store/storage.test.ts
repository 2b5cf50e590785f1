/*
 * Saves and loads notes through the store on top of an in-memory storage stub, checking both what
 * callers get back and the raw keys and strings left behind. The stub and the note store are
 * created once for all tests, so the setup before each test empties the stub, restores spies and
 * sets the clock back. Two tests shrink the stub's capacity to see what a save gives up when room
 * runs out. The last one loads a second copy of the store while the storage is out of reach.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { date, string } from '../../../src/store/codec';
import { JSONSerializableBean } from '../../../src/store/JSONSerializableBean';
import { store } from '../../../src/store/store';
import { stubStorage } from '../../support/memoryStorage';

class Note extends JSONSerializableBean({ text: string, lastModified: date }) {}

const storage = stubStorage();
const notes = store(Note, 'Note');

beforeEach(() => {
  storage.clear();
  vi.restoreAllMocks();
  vi.useFakeTimers({ now: 1000 });
});

test('the first write sets the time, later ones keep it', () => {
  const note = new Note({ text: 'a' });
  notes.save(note);
  expect(note.lastModified).toEqual(new Date(1000));

  vi.setSystemTime(2000);
  notes.save(Object.assign(notes.load()!, { text: 'b' }));
  // The loaded note already carries 1000, so saving at 2000 leaves it. A store without keys uses
  // {} after the name.
  expect(storage.all()).toEqual({ 'Note.{}': '{"text":"b","lastModified":"1000"}' });
});

test('equal keys name one item, others another', () => {
  notes.of({ userId: '1' }).save(new Note({ text: 'a' }));
  expect(notes.of({ userId: '1' }).load()?.text).toBe('a');
  expect(notes.of({ userId: '1', city: 'C' }).load()).toBeNull();
  expect(notes.load()).toBeNull();
});

test('a damaged item is removed and its text stays out of the log', () => {
  const warn = vi.spyOn(console, 'warn').mockReturnValue();
  // The closing brace is missing, so parsing fails.
  storage.setItem('Note.{}', '{"text":"secret"');
  expect(() => notes.get()).toThrow('Error parsing JSON');
  expect(notes.load()).toBeNull();
  expect(storage.all()).toEqual({});
  expect(JSON.stringify(warn.mock.calls)).not.toContain('secret');
});

test('a full storage keeps what it has', () => {
  notes.save(new Note({ text: 'a' }));
  // The second text alone has 100 characters, so its JSON can't fit.
  storage.capacity = 100;
  expect(notes.save(new Note({ text: 'b'.repeat(100) }))).toBe(false);
  expect(notes.load()?.text).toBe('a');
});

test('on a full phone a record takes the room of what the server sends again, and of no more than it needs', () => {
  const [cameras, news, orders] = ['DeviceInfo.{}', 'LocalNewsInfo.{"city":"A"}', 'LocalHandedOrders.{}'];
  for (const key of [cameras, news, orders]) storage.setItem(key, 'x'.repeat(100));
  storage.capacity = 400;
  // Counting values alone, 300 stored characters plus 133 for the note exceed 400; dropping one
  // item leaves 333.
  expect(notes.save(new Note({ text: 'a'.repeat(100) }))).toBe(true);
  expect(Object.keys(storage.all())).toEqual([news, orders, 'Note.{}']);
  expect(store(Note, 'LkspInfo').save(new Note({ text: 'a'.repeat(100) }))).toBe(false);
  // Even without the news, 100 for the orders and 333 for this note exceed 400, so the older note
  // stays.
  expect(notes.save(new Note({ text: 'a'.repeat(300) }))).toBe(false);
  expect(notes.load()?.text).toHaveLength(100);
  expect(Object.keys(storage.all())).toEqual([orders, 'Note.{}']);
});

test.each([
  ['without storage', () => undefined],
  [
    'where the storage may not be asked for',
    () => {
      throw new DOMException('Denied', 'SecurityError');
    },
  ],
])('%s nothing is kept and nothing fails', async (_, get) => {
  // Without the reset, the import below would return the copy of the store that is already loaded.
  vi.resetModules();
  vi.spyOn(globalThis, 'localStorage', 'get').mockImplementation(get as never);
  const { store } = await import('../../../src/store/store');
  const note = new Note();
  expect(store(Note, 'Note').save(note)).toBe(true);
  expect(note.lastModified).toBeNull();
  expect(store(Note, 'Note').load()).toBeNull();
});
