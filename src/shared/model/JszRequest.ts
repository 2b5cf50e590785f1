import { enumeration, record, text } from '../rpc/record';

/** Which flow asks. */
const JszFlow = enumeration('com.kavru.mobile.shared.model.JszRequest$JszFlow/1447316537', ['surveil', 'jsz']);
/** Whose licence it is. */
const JszType = enumeration('com.kavru.mobile.shared.model.JszRequest$JszType/3864138828', ['me', 'other']);

/** Asks for a driving licence or for its violations. */
export class JszRequest extends record('com.kavru.mobile.shared.model.JszRequest/1309548123', {
  unset1: text,
  /** The licence's archive number: 12 characters. */
  dabh: text,
  jszFlow: JszFlow,
  jszType: JszType,
  /** The licence number. */
  jszh: text,
  /** The code that the user typed from a picture. */
  validatecode: text,
}) {
  constructor(values?: Partial<JszRequest>) {
    super({ jszFlow: 'surveil', ...values });
  }
}
