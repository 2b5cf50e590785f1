import './PartiesForm.css';
import { html, nothing } from 'lit-html';
import type { InsuranceCompany } from '../../../shared/model/InsuranceCompany';
import { WebTransException } from '../../../shared/rpc/WebTransException';
import { clientFactory } from '../../core/MyFactoryImpl';
import { Dialogs } from '../../core/ui/dialog/Dialogs';
import { MNumberTextBox } from '../../core/ui/form/MNumberTextBox';
import { MTextBox } from '../../core/ui/form/MTextBox';
import { mButton } from '../../core/ui/form/mButton';
import { mSelectBox } from '../../core/ui/form/mSelectBox';
import { phoneNumber } from '../../core/ui/form/plainNumber';
import { formRow } from '../../core/ui/form/widgetListItem';
import { numberedList } from './numberedList';

/** The texts in the rows that open a picker, and what taps do. Parties count from 0, the user's own. */
interface Choices {
  readonly insurers: readonly (string | null | undefined)[];
  readonly responsibilities: readonly (string | null | undefined)[];
  readonly onInsurer: (party: number) => void;
  readonly onResponsibility: (party: number) => void;
  readonly onNext: () => void;
}

const hints = ['双方事故请填写本方，对方（乙）信息', '三方事故请填写本方，对方（乙、丙）信息'];

/** Asks for the three parties of an accident. It files nothing, so that a lesson can show it as well. */
export class PartiesForm {
  readonly parties = ['本方', '对方（乙）', '对方（丙）'].map((title) => ({
    title,
    name: new MTextBox({ title: `${title}姓名`, placeholder: `${title}姓名` }),
    phone: new MNumberTextBox({
      title: `${title}联系电话`,
      placeholder: `${title}联系电话`,
      maxLength: 11,
      format: phoneNumber,
    }),
  }));

  content({ insurers, responsibilities, onInsurer, onResponsibility, onNext }: Choices) {
    const sections = this.parties.map(({ title, name, phone }, at) => {
      const choice = (label: string, text: string | null | undefined, onTap: (party: number) => void) =>
        formRow(
          label,
          mSelectBox(title + label, text ?? '', () => onTap(at)),
        );
      return html`<h2>${title}信息：</h2>
        <div class="card ${at ? '' : 'own'}">
          ${formRow('姓名', name)}${formRow('联系电话', phone)}${choice('保险公司', insurers[at], onInsurer)}
          ${at < 2 ? choice('责任类型', responsibilities[at], onResponsibility) : nothing}
        </div>`;
    });
    return html`<div class="PartiesForm">${numberedList(null, hints)}${sections}${mButton('下一步', onNext)}</div>`;
  }
}

/** The insurer that most drivers have. */
export const usualInsurer = (companies: readonly InsuranceCompany[]) =>
  companies.findLast(({ name }) => name?.includes('人保'));

/** Without the list of insurers the form can't be filled in. */
export function onInsurersFailure(failure: unknown): void {
  const text = failure instanceof WebTransException ? failure.message : null;
  Dialogs.alert('', text || '查询失败,请重试!', () => clientFactory.goBack());
}
