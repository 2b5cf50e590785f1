/*
 * Maps a button's name to the changes in the client factory's parameters that must be made before
 * its screen opens. Entries remove what an earlier visit left, set what the screen starts with, or
 * do both.
 */
import { PanelType } from '../../../shared/_enum/PanelType';
import { accidentPhotoParams, companiesParam } from '../../location/params';
import {
  isJszParam,
  isOtherCarParam,
  otherCarKey,
  panelTypeParam,
  punishBookPanelParam,
  savedListParam,
  studyGoesOnParam,
  updateTimeParam,
  violationDetailParam,
} from '../../violations/params';
import { getNewParam } from '../../xcjl/params';
import { clientFactory } from '../MyFactoryImpl';

/** What the screen behind a service's button has to find, by the button's name: most begin anew. */
const preparations: Readonly<Record<string, () => void>> = {
  违法查询() {
    clientFactory.removeParams(otherCarKey, isOtherCarParam, savedListParam, violationDetailParam, updateTimeParam);
    clientFactory.putParam(isJszParam, false);
    clientFactory.putParam(panelTypeParam, PanelType.车辆违章.code);
  },
  违法查询1() {
    // Unlike the entry without the 1, this leaves the other car's parameters and the update time
    // as they are.
    clientFactory.removeParams(savedListParam, violationDetailParam);
    clientFactory.putParam(isJszParam, true);
    clientFactory.putParam(panelTypeParam, PanelType.驾驶证违章.code);
  },
  历史违法() {
    clientFactory.removeParams(savedListParam);
    clientFactory.putParam(panelTypeParam, PanelType.违章历史.code);
  },
  决定书缴款: () => clientFactory.putParam(punishBookPanelParam, PanelType.驾驶证违章.code),
  随手拍: () => clientFactory.putParam(getNewParam, true),
  事故报案: () => clientFactory.removeParams(...accidentPhotoParams, companiesParam),
  // Puts null as the value instead of removing the parameter.
  快撤快赔学习: () => clientFactory.putParam(studyGoesOnParam, null),
};

/**
 * A name without an entry changes nothing, so buttons that need no preparation can be passed as
 * well.
 */
export const prepareServiceButton = (name: string) => preparations[name]?.();
