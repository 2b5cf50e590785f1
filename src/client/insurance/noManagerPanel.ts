import { html } from 'lit-html';
import { mButton } from '../core/ui/form/mButton';
import { noDataWidget } from '../core/ui/list/noDataWidget';
import { openNearby } from './ways';

/** For a user without an account manager: says so, and leads to those nearby. */
export const noManagerPanel = (text: string) =>
  html`${noDataWidget(text, 'no-message')}${mButton('查看附近客户经理', openNearby)}`;
