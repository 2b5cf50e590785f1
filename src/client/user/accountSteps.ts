import { stepBar } from '../core/ui/form/stepBar';

/** The way of a new user, from the phone number to the licence. */
export const registerSteps = (current: number) =>
  stepBar(['验证手机号', '设置密码', '登记车辆', '登记驾驶证'], current);

/** The way to a new password. */
export const passwordSteps = (current: number) => stepBar(['验证手机号', '设置新密码'], current);
