/*
 * Offers brands or models in the sectioned picker and leaves the choice in a parameter for the
 * caller. Parameters also bring in the type, the code prefix and the back label.
 */
import type { CarBrandDetailInfo } from '../../shared/model/hljs/CarBrandDetailInfo';
import { MyRPC } from '../core/MyRPC';
import { carBackNameParam, carCodeParam, carResultParam, carTypeParam } from './params';
import { SectionPickerView } from './SectionPickerView';

const brands = 1;

/** The user picks a car's brand, or its model. */
export class CarBrandConcartSelectView extends SectionPickerView {
  private readonly type = this.param(carTypeParam) ?? brands;

  override getTitle() {
    return this.type === brands ? '车辆品牌' : '车辆型号';
  }

  override init() {
    // Stores the default too, so a caller that gave no type finds 1.
    this.putParam(carTypeParam, this.type);
    const backName = this.param(carBackNameParam)?.trim();
    if (backName) this.setBackText(backName);
    super.init();
  }

  override stop() {
    super.stop();
    // Otherwise the next visit could show this caller's label.
    this.putParam(carBackNameParam, null);
  }

  protected override async loadSections() {
    const prefix = this.param(carCodeParam);
    const sections = (await MyRPC.compt().loadCarBrandOrTypeList(this.type)) ?? [];
    if (!prefix?.trim()) return sections;
    // With prefix "12", code "1203" stays, while "3100" and entries without a code go. Emptied
    // sections remain in the list.
    for (const section of sections)
      section.details = section.details?.filter(({ code }) => code?.startsWith(prefix)) ?? [];
    return sections;
  }

  protected override onChoice(entry: CarBrandDetailInfo | null) {
    this.putParam(carResultParam, entry);
  }
}
