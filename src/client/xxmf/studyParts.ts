import './studyParts.css';
import { html } from 'lit-html';
import { formLink } from '../core/ui/form/formLink';
import { formNote } from '../core/ui/form/formNote';
import { stepBar } from '../core/ui/form/stepBar';
import { icon } from '../core/ui/icons';

const steps = ['驾驶证', '车辆', '手机号', '学习答题'] as const;

export const ownerPhoneAdvice =
  '如预留的手机号码有误或未预留，可到车管所业务窗口、交管局网上或微信办事大厅，或持车主身份证到Tresko自助终端机办理变更。';

export const vehicleTips = () =>
  formNote('提示：\n1、仅支持Vessa市在籍机动车；\n2、一台车在一个自然年内只可处理一起。');

/** How far the user has come on the way into the study, and what this step asks for. */
export function stepHead(step: (typeof steps)[number], request?: string) {
  return html`<div class="studyParts_head">
    ${stepBar(steps, steps.indexOf(step) + 1)}${request && html`<p>${request}</p>`}
  </div>`;
}

export const helpLink = (text: string, onTap: () => void) => formLink(html`${text}${icon.helpCircle}`, onTap);
