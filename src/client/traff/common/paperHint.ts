import './paperHint.css';
import { html } from 'lit-html';
import { MPopinDialog } from '../../core/ui/dialog/MPopinDialog';
import { hintIcon } from '../../core/ui/form/widgetListItem';

const papers = {
  identification: ['images/2.0/clsbhlw.jpg', '行驶证上的车辆识别代号'],
  archiveNo: ['images/2.0/dabh.jpg', '驾驶证副页上的档案编号'],
  decisionNo: ['images/sample/decision-number.svg', '处罚决定书上的编号'],
} as const;

const dialog = new MPopinDialog();

/** The question mark at the end of a row; it shows where the number stands on its paper. */
export function paperHint(paper: keyof typeof papers) {
  return hintIcon(() => showPaper(paper));
}

export function showPaper(paper: keyof typeof papers): void {
  const [picture, description] = papers[paper];
  dialog.show(html`<div class="paperHint"><img src=${picture} width="319" height="215" alt=${description} /></div>`);
}
