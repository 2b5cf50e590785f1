/*
 * Holds the renewal notes of two cities as fixed text and shows those for the city that the base
 * class knows. In the notes a key is a heading, an inner array holds its lines, and a plain
 * string, such as 网上办理, stands before the array that it introduces.
 */
import { CityInfoView } from '../clnj/common/CityInfoView';
import { type Notes, noteMatter } from '../clnj/common/noteMatter';

const homeCity: Notes = {
  所需资料: [['本人身份证原件及复印件。', '机动车驾驶证原件。', '近期一寸白底免冠彩色照片3张。']],
  办理程序: [
    [
      '体检：到县级以上医院或者换证点的体检室，取得身体条件证明。',
      '受理：到窗口提交资料，缴纳工本费。',
      '领证：交回原驾驶证，领取新证。',
    ],
  ],
  注意事项: [
    [
      '请在驾驶证有效期满前90日内申请换证。',
      '超过有效期的驾驶证不能驾车；超过一年未换证的，驾驶证将被注销。',
      '申请表和身体条件证明的表格可以在换证点免费领取。',
      '体检须由本人参加，证明在6个月内有效。',
      '办理前请处理完交通违法、缴清罚款，并带齐所有资料的原件。',
    ],
  ],
};

const secondCity: Notes = {
  提前准备材料: [
    [
      '本人身份证原件；非本市户籍的，另带居住证。',
      '机动车驾驶证原件。',
      '指定医院出具的身体条件证明。',
      '驾驶证数字相片回执和一寸白底彩色照片1张。',
    ],
  ],
  注意事项: [
    '网上办理',
    [
      '驾驶证须由本市核发，且在有效期满前90日内。',
      '没有未处理的交通违法，本记分周期未记满12分。',
      '请先完成体检和照相，结果由医院和照相馆上传。',
      '新证邮寄送达，签收时须交回原驾驶证。',
    ],
    '窗口办理',
    ['请提前预约，按预约的时段到场；委托他人办理的，另带代理人身份证和委托书。'],
  ],
  相关费用: [['网上办理：工本费10元，邮寄费另计。', '窗口办理：工本费10元。']],
  具体流程: [
    [
      '网上办理：照相、体检 → 网上申请 → 缴费 → 等待审核 → 签收新证。',
      '窗口办理：照相、体检 → 预约 → 到窗口提交材料 → 缴费 → 领取新证。',
    ],
  ],
};

/** What it takes to renew a licence. */
export class SetupManagementProcessView extends CityInfoView {
  protected override readonly service = 'jszhz';

  override getTitle() {
    return '办理流程';
  }

  protected override cityContent() {
    // The names of the constants don't reach `noteMatter`: the position in this array is all that
    // tells the two texts apart, so the order matters.
    return noteMatter(this.city, [homeCity, secondCity]);
  }
}
