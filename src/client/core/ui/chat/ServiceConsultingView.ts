/*
 * Keeps the state of a chat while the user is on another screen, so that it can be put back as it
 * was. The built rows, the start of the shown part and the scroll offset travel together as one
 * value under a single typed param.
 */
import './ServiceConsultingView.css';
import { html, nothing, type TemplateResult } from 'lit-html';
import { repeat } from 'lit-html/directives/repeat.js';
import { MobileConstants_ } from '../../../../settings';
import { ServiceConButton } from '../../../../shared/_enum/ServiceConEnum';
import { ServiceInfo } from '../../../../shared/_enum/ServiceInfo';
import { UadviseComment } from '../../../../shared/model/UadviseComment';
import { HomePlace, placeFromToken } from '../../../places';
import { AnalyticsUtil } from '../../AnalyticsUtil';
import { handleFailure } from '../../MyAsyncCallback';
import { MyRPC } from '../../MyRPC';
import { MySession } from '../../MySession';
import { MyShellEventManager } from '../../MyShellEventManager';
import { param, serviceCodeParam } from '../../params';
import { storeUadviseComments } from '../../session/advices';
import { getAppServicesByCity } from '../../session/appServices';
import { removeNewServiceEntry } from '../../session/badges';
import { fetchServiceMessages, loadServiceMessages, markPushMessagesRead } from '../../session/serviceMessages';
import { DateTimeUtil } from '../../util/DateTimeUtil';
import { StringUtil } from '../../util/StringUtil';
import { Dialogs } from '../Dialogs';
import { PhoneView } from '../PhoneView';
import { MiniMessageDialog } from '../specialDialogs';
import { Toast } from '../Toast';
import { ButtomBarWidget } from './ButtomBarWidget';
import { replyMsgPanel } from './chatBox';
import { adviceItem, type ChatItem, chatItems, oldestFirst } from './chatItems';
import { bubbleTime } from './chatTime';
import { prepareServiceButton } from './serviceButtons';

/**
 * Derived from the list of values itself, so the type follows when a button is added there.
 */
type ServiceButton = (typeof ServiceConButton.values)[number];

/** What a chat looks like when the user leaves it for one of the service's own screens. */
interface Chat {
  /** All that were built, oldest first. */
  rows: TemplateResult[];
  /** The oldest one that is shown. */
  first: number;
  /**
   * Only fits together with `first`: with 30 rows and `first` at 20, the offset counts over the
   * last ten, and over all 30 it would land on another message.
   */
  scrollTop: number;
}

/**
 * The rows are lit templates, which work only as the objects they are: a copy made through JSON
 * could not be rendered.
 */
const chatParam = param<Chat>('newsCardList', 'SetupHomeView');
