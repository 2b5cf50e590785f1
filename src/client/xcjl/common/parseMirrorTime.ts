import { DateTimeUtil } from '../../core/util/DateTimeUtil';

/** How the mirror writes times. */
export const mirrorTimePattern = 'yyyyMMddHHmmss';

/** None for a text that is missing or can't be read. */
export function parseMirrorTime(text: string | null): Date | null {
  try {
    return DateTimeUtil.parse(mirrorTimePattern, text);
  } catch {
    return null;
  }
}
