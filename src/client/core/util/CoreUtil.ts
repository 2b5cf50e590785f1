import { StringUtil } from './StringUtil';

const policeCar = '23';
/** Seven characters, or an electric car's eight, which have a letter at the third or last place. */
const usualPlate = /^(?:.{7}|..\D.{5}|.{7}\D)$/;

export const CoreUtil = {
  isValidPlateNumber(plate: string | null | undefined, plateType: string | null | undefined) {
    if (StringUtil.isEmpty(plate)) return false;
    return plateType === policeCar ? plate!.length === 6 : usualPlate.test(plate!);
  },

  /** The members of a JSON object, each as JSON text; `strip` takes quotes and square brackets out of it. */
  jsonToMap(json: string, strip: boolean) {
    const value: unknown = JSON.parse(json);
    const members = value && typeof value === 'object' && !Array.isArray(value) ? Object.entries(value) : [];
    return new Map(
      members.map(([name, member]) => {
        const text = JSON.stringify(member);
        return [name, strip ? text.replace(/["[\]]/g, '') : text];
      }),
    );
  },
};
