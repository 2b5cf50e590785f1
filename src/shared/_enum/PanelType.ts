import { codeTable } from './codeTable';

/** What the violation screens are opened for. */
export const PanelType = codeTable((code: string) => ({ code }), {
  车辆违章: ['0'],
  驾驶证违章: ['1'],
  违章历史: ['2'],
  学习减分: ['3'],
});
