/*
 * Remembers in a store which screens have shown their guide, for `GuideOverlay` to ask and to
 * mark. The record is loaded anew for each question and saved whole after each new name.
 */
import { date, list, string } from '../../store/codec';
import { JSONSerializableBean } from '../../store/JSONSerializableBean';
import { store } from '../../store/store';
import { StringUtil } from '../core/util/StringUtil';

/** The screens that have shown their guide: each does so once. */
export class GuideView extends JSONSerializableBean({ lastModified: date, views: list(string) }) {
  static isShown(view: string): boolean {
    return StringUtil.isNotEmpty(view) && (guideStore.load()?.views.includes(view) ?? false);
  }

  static markShown(view: string): void {
    // An empty name isn't recorded, and `isShown` answers false for it.
    if (StringUtil.isEmpty(view)) return;
    const record = guideStore.load() ?? new GuideView();
    record.views.push(view);
    guideStore.save(record);
  }
}

const guideStore = store(GuideView, 'GuideView');
