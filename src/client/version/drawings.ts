import { html, svg } from 'lit-html';
import { icon } from '../core/ui/icons';

/** A vehicle's fines, as the app lists them. */
export const fines = html`<div class="version_card">
    <b class="version_plate">奥A·12345</b>
    <dl>
      <div><dd>3<small>笔</small></dd><dt>未处理违法</dt></div>
      <div><dd>3<small>分</small></dd><dt>电子警察扣分</dt></div>
      <div><dd>405<small>元</small></dd><dt>总金额</dt></div>
    </dl>
    <div class="version_fine"><b>罚￥200</b><span>中山路与人民路交叉口</span><em>办理</em></div>
  </div>
  <div class="version_badge">
    ${icon.check}缴款成功
  </div>`;

/** A piece of the town's map with its traffic. */
export const roads = html`<svg class="version_map" viewBox="0 0 300 220">
  <rect width="300" height="220" fill="#e8eef2" />
  <path d="M0 170C60 140 110 190 170 172S260 150 300 168V220H0Z" fill="#cfe6f5" />
  <rect x="14" y="14" width="62" height="44" rx="8" fill="#d5ebd9" />
  <rect x="222" y="84" width="58" height="44" rx="8" fill="#d5ebd9" />
  <g fill="none" stroke-linecap="round" stroke-linejoin="round">
    <path d="M0 74H300M96 0V220M204 0V220M0 140H96" stroke="#fff" stroke-width="16" />
    <g stroke-width="7">
      <path d="M40 140H96V74" stroke="#2f9e6e" />
      <path d="M96 74H150" stroke="#e09a2b" />
      <path d="M150 74H204V50" stroke="#cf3a36" />
      <path d="M204 50V20H290" stroke="#2f9e6e" />
    </g>
  </g>
  ${sign(150, 74, '#cf3a36', 'M-6 -6L6 6M6 -6L-6 6')}
  ${sign(96, 112, '#a66300', 'M-7 6H7M-4 1H4M-2 -5H2L5 6H-5Z')}
  ${sign(204, 140, '#5b46b5', 'M-7 -4H3V5H-7ZM3 -1L8 -4V5L3 2')}
  <circle cx="40" cy="140" r="11" fill="#008ad7" stroke="#fff" stroke-width="4" />
</svg>
<div class="version_badge">前方 300 米缓行</div>`;

function sign(x: number, y: number, colour: string, mark: string) {
  return svg`<g transform="translate(${x} ${y})">
    <circle r="17" fill="#fff" /><circle r="14" fill=${colour} />
    <path d=${mark} fill="none" stroke="#fff" stroke-width="2.2" stroke-linecap="round" stroke-linejoin="round" />
  </g>`;
}

/** A question to the police, and a reminder. */
export const chat = html`<div class="version_chat">
  <span class="mine">这笔违法可以在手机上缴款吗？</span>
  <span>可以。在“违法查询”中点“办理”，选择本人银行卡即可。</span>
  <div class="version_badge">
    ${icon.bell}距车辆年检 41 天
  </div>
</div>`;

export const skyline = html`<svg viewBox="0 0 390 150" preserveAspectRatio="xMidYMax slice">
  <g fill="#fff" opacity=".14">
    <rect x="8" y="70" width="46" height="80" rx="4" />
    <rect x="62" y="38" width="38" height="112" rx="4" />
    <rect x="108" y="88" width="60" height="62" rx="4" />
    <rect x="180" y="10" width="34" height="140" rx="4" />
    <rect x="224" y="64" width="52" height="86" rx="4" />
    <rect x="286" y="34" width="40" height="116" rx="4" />
    <rect x="334" y="80" width="48" height="70" rx="4" />
  </g>
</svg>`;

const wheel = (x: number) => svg`<g class="wheel" transform-origin="${x} 41">
  <circle cx=${x} cy="41" r="9.5" fill="#17222d" /><circle cx=${x} cy="41" r="5" fill="#dfe5ea" />
  <path d="M${x - 5} 41h10M${x} 36v10" stroke="#8d99a5" stroke-width="1.4" />
</g>`;

/** It stays where it is while the town passes behind it. */
export const car = html`<svg viewBox="0 0 120 52" width="120" height="52">
  <path d="M4 39V29Q4 25 9 24L22 21 36 7Q38 5 42 5H72Q76 5 79 8L92 21 107 24Q115 26 115 32V39Q115 42 112 42H7Q4 42 4 39Z" fill="#fff" />
  <path d="M29 21 39.5 10.5Q41 9 43 9H54V21ZM59 9H71Q74 9 76 11L86 21H59Z" fill="#8cc4e2" />
  <rect x="108" y="28" width="7" height="5" rx="2" fill="#ffd36b" />
  <rect x="4" y="28" width="5" height="5" rx="2" fill="#cf3a36" />
  ${wheel(28)} ${wheel(91)}
</svg>`;
