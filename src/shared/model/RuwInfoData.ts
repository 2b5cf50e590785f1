import { RuwMsg } from './RuwMsg';

/** What the registration form of a mirror holds while the user fills it in: a `RuwMsg` that never travels. */
export class RuwInfoData extends RuwMsg {}
