/*
 * Sets the shared params right before a service's screen opens, since they outlive the screen that
 * put them there. The button's name picks the preparation, which removes leftovers, puts new
 * values or does both.
 */
import { PanelType } from '../../../../shared/_enum/PanelType';
import { clientFactory } from '../../MyFactoryImpl';
import { getNewParam, isJszParam, panelTypeParam, punishBookPanelParam } from '../../params';

const forget = (...keys: string[]) => {
  for (const key of keys) clientFactory.removeParams(key);
};

/** What the screen behind a service's button has to find, by the button's name: most begin anew. */
const preparations: Readonly<Record<string, () => void>> = {
  违法查询() {
    forget('carNo', 'SetupQueryOtherCarView', 'ViolationJszInfo', 'VilationsSp', 'violationDetail', 'updateTime');
    clientFactory.putParam(isJszParam, false);
    clientFactory.putParam(panelTypeParam, PanelType.车辆违章.code);
  },
  // Unlike 违法查询, this leaves `carNo` and `updateTime` alone and sets the flag to true.
  违法查询1() {
    forget('ViolationJszInfo', 'VilationsSp', 'violationDetail');
    clientFactory.putParam(isJszParam, true);
    clientFactory.putParam(panelTypeParam, PanelType.驾驶证违章.code);
  },
  历史违法() {
    forget('ViolationJszInfo', 'VilationsSp');
    clientFactory.putParam(panelTypeParam, PanelType.违章历史.code);
  },
  // Same code as in 违法查询1 but under a param of its own, so `panelTypeParam` keeps its value.
  决定书缴款: () => clientFactory.putParam(punishBookPanelParam, PanelType.驾驶证违章.code),
  随手拍: () => clientFactory.putParam(getNewParam, true),
  事故报案: () => forget('pic1', 'pic2', 'pic3', 'pic4', 'pic5', 'pic6', 'companies'),
};

/**
 * A button without an entry needs no preparation: the call then does nothing.
 */
export const prepareServiceButton = (name: string) => preparations[name]?.();
