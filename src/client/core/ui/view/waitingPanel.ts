import './waitingPanel.css';
import { html } from 'lit-html';

/** Holds the place of content that is on its way. */
export const waitingPanel = html`<p class="waitingPanel" role="status"><i class="spinner"></i>加载中...</p>`;
