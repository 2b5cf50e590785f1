/*
 * Builds one place class for each feature from its list of views, and keeps the classes in a map
 * by prefix. A history token is split into prefix and view name; the prefix finds the class, the
 * class makes the place, and the place derives its level from its view's position. The same lists
 * give the types that a `screens.ts` is checked against. The map fills while this module loads,
 * since each `place` call registers its class.
 */
import { SimplePlace } from '../sdk/SimplePlace';
import type { SimpleView } from '../sdk/SimpleView';

/**
 * The floor plan: every feature with its views. The order of the views counts, since a view's
 * position gives its level, and the name of a view is the name of its screen.
 */
interface Plan<V extends string, Away extends V> {
  /** A view's level: deeper screens slide in from the right. */
  level: (position: number, view: V) => number;
  /** Whose key the feature files its parameters under; its own unless said. */
  key?: string;
  /** The view of a place that is made without one; the first unless said. */
  home?: V;
  /** Views whose screens lie in another folder than the package's own. */
  away?: { folder: string; views: readonly Away[] };
}

/**
 * The static side of a class made by `place`: what can be asked of a feature before a place of it
 * exists. `V` is the union of its view names, `Away` those whose screens lie in another folder, so
 * a misspelt view doesn't compile.
 */
interface PlaceClass<V extends string = string, Away extends V = V> {
  new (view?: V): SimplePlace<V>;
  /**
   * Stands before the colon in a history token and is the key in `placeClasses`, so no two
   * features may share it.
   */
  readonly prefix: string;
  /** The key under which the feature's screens file what they hand to each other. */
  readonly key: string;
  readonly views: readonly V[];
  readonly awayViews: readonly Away[];
  /** Whose `screens.ts` has the view's screen. */
  folderOf(view: V): string;
  /** An unknown name gives the first view. */
  fromToken(viewName: string): SimplePlace<V>;
}

type Screens<V extends string> = { readonly [View in V]: new () => SimpleView };

/** What a feature's `screens.ts` gives: a screen for each of its views, and no other. */
export type ScreensOf<P> = P extends PlaceClass<infer V, infer Away> ? Screens<Exclude<V, Away>> : never;
/**
 * The counterpart for the folder that takes views in: for `TraffPlace` these are the six that
 * `ScreensOf` leaves out.
 */
export type AwayScreensOf<P extends { awayViews: readonly string[] }> = Screens<P['awayViews'][number]>;

const packageOf = (folder: string, name: string) => `com.kavru.mobile.client.${folder}.${name}`;
/**
 * `PayPlace` arrives at the same string by default. Features that give it as their `key` share one
 * namespace with it, so a parameter name taken in one is taken in all.
 */
const payKey = packageOf('pay', 'PayPlace');
/**
 * Has to stand above the first `place` call, which writes to it while the module loads.
 */
const placeClasses = new Map<string, PlaceClass>();

/**
 * Makes a feature's place class and registers it. `prefix` goes into tokens, `folder` into the
 * full name and, for views that aren't away, into the answer of `folderOf`. The full name is also
 * the key when the plan gives none.
 */
function place<const V extends string, const Away extends V = never>(
  prefix: string,
  folder: string,
  views: readonly V[],
  plan: Plan<V, Away>,
) {
  const fullName = packageOf(folder, prefix);
  const placeClass: PlaceClass<V, Away> = class extends SimplePlace<V> {
    static readonly prefix = prefix;
    static readonly key = plan.key ?? fullName;
    static readonly views = views;
    static readonly awayViews = plan.away?.views ?? [];
    static folderOf(view: V) {
      // In `TraffPlace`, `SetupQueryViolationsView` gives `violations` and `SetupJszView` gives
      // `traff`.
      return plan.away?.views.some((away) => away === view) ? plan.away.folder : folder;
    }
    static fromToken(viewName: string) {
      // The fallback is the first view, not the plan's `home`: an unknown name in `PayPlace` gives
      // `SetupPayTestView`, whereas `new PayPlace()` gives `SetupPayConfirmView`.
      return new placeClass(views.find((view) => view === viewName) ?? views[0]);
    }

    readonly prefix = prefix;
    constructor(view: V = plan.home ?? (views[0] as V)) {
      super(view);
    }
    get level() {
      // Positions count from 0, so a view inserted into a list shifts the level of all later ones
      // that are counted by position.
      return plan.level(views.indexOf(this.view), this.view);
    }
    override toString() {
      // The long name, such as `com.kavru.mobile.client.user.UserPlace:SetupLoginView`.
      // `placeFromToken` finds nothing for it, as the map knows only short prefixes.
      return `${fullName}:${this.view}`;
    }
  };
  // The cast drops the exact view names, since one map holds the classes of all features. A second
  // class with the same prefix would silently replace the first.
  placeClasses.set(prefix, placeClass as unknown as PlaceClass);
  return placeClass;
}

/** The place of a history token such as `UserPlace:SetupLoginView`; none when no feature has its prefix. */
export function placeFromToken(token: string): SimplePlace | undefined {
  // Only the first colon separates; later ones are joined back into the view name. A bare
  // `UserPlace` leaves an empty name, for which `fromToken` gives the first view,
  // `SetupRealNameUserView`.
  const [prefix = '', ...view] = token.split(':');
  return placeClasses.get(prefix)?.fromToken(view.join(':'));
}

export function placeClassOf(place: SimplePlace): PlaceClass | undefined {
  return placeClasses.get(place.prefix);
}

/**
 * A new array in the order of the declarations below; changing it leaves the map as it is.
 */
export function allPlaceClasses(): readonly PlaceClass[] {
  return [...placeClasses.values()];
}

/**
 * Levels that count on from `first`: `from(101)` gives the first view 101 and the third 103.
 */
const from = (first: number) => (position: number) => first + position;

/**
 * News details lie at 200 and all other views at -1, so here the order doesn't affect the level.
 */
export const HomePlace = place(
  'HomePlace',
  'home',
  [
    'SetupHomeView',
    'SetupChooseCityView',
    'SetupNewsCardView',
    'SetupNewsDetailView',
    'SetupRemindView',
    'SetupSearchTermialMapView',
    'SetupTerminalMapView',
    'SetupRemindDetailView',
    'SetupPreLoginView',
    'SetupProvinceDetailView',
  ],
  { level: (_, view) => (view === 'SetupNewsDetailView' ? 200 : -1), key: payKey },
);
/**
 * Away views keep their position, their level and this feature's key; just their screens come from
 * `violations`. `SetupViolationListView` stands twelfth and gets 112, `SetupSurveilDetailView`
 * after it 113.
 */
export const TraffPlace = place(
  'TraffPlace',
  'traff',
  [
    'SetupClwzServingMainView',
    'SetupClwzServiceView',
    'SetupJszServingMainView',
    'SetupJszServiceView',
    'SetupJszView',
    'SetupJdcView',
    'SetupVehListView',
    'SetupAddVehView',
    'SetupQuerySurveilView',
    'SetupLawStateView',
    'SetupSurveilListView',
    'SetupViolationListView',
    'SetupSurveilDetailView',
    'SetupInputDriverlicenseView',
    'SetupQueryDriverlicenseView',
    'SetupExaminedAddrView',
    'SetupRateStandardView',
    'SetupInputJszView',
    'SetupExaminedAddrMap',
    'SetupOtherJszView',
    'SetupServiceGuideView',
    'SetupQueryJszInfoView',
    'SetupViolationsHistoryView',
    'SetupQueryViolationsView',
    'SetupSurveilPhotoView',
    'SetupWfdzView',
    'SetupQueryOtherCarView',
    'SetupViolationsPayView',
    'SetupPunishBookView',
    'SetupQueryPunishBookView',
    'SetupPunishBookPayView',
    'SetupTraffSelectCardView',
    'SetupQueryWfdmView',
  ],
  {
    level: from(101),
    away: {
      folder: 'violations',
      views: [
        'SetupQueryViolationsView',
        'SetupQueryOtherCarView',
        'SetupViolationsHistoryView',
        'SetupViolationsPayView',
        'SetupQueryPunishBookView',
        'SetupPunishBookPayView',
      ],
    },
  },
);
/**
 * Levels fall along this list: 499 for the first view, 498 for `SetupPayConfirmView`, 497 for
 * `SetupPaySucceedView`. The result therefore counts as shallower than the confirmation.
 */
export const PayPlace = place(
  'PayPlace',
  'pay',
  [
    'SetupPayTestView',
    'SetupPayConfirmView',
    'SetupPaySucceedView',
    'SetupTraffPayConfirmView',
    'SetupTraffPaySucceedView',
  ],
  { level: (position) => 499 - position, home: 'SetupPayConfirmView' },
);
/**
 * `SetupServeProtocolView` is set to 300 because the others run from 101 to 147: it is the deeper
 * one from wherever in this feature it opens.
 */
export const UserPlace = place(
  'UserPlace',
  'user',
  [
    'SetupRealNameUserView',
    'SetupLoginView',
    'SetupUserRegisterView',
    'SetupCheckUserPhoneNoView',
    'SetupServeProtocolView',
    'SetupUserRegisterPasswordView',
    'SetupRegisterCarView',
    'SetupSelectRegisterCarView',
    'SetupRegisterJszView',
    'SetupJszExistView',
    'SetupUserSettingView',
    'SetupCancelAccountView',
    'SetupUserModifyPhoneNoView',
    'SetupModifyPhoneNoSuccessView',
    'SetupRetrievePasswordView',
    'SetupNewPasswordView',
    'SetupRegisterSuccessView',
    'SetupModifyPasswordView',
    'SetupModifyPwSuccessView',
    'SetupSignInUserView',
    'SetupCheckLoginView',
    'SetupCarPlateListView',
    'SetupCollectionVehListView',
    'SetupReminderSettingView',
    'SetupUserPicView',
    'SetupModifyUserNameView',
    'SetupDriveLicenseView',
    'SetupJszRemindView',
    'SetupClbxRemindView',
    'SetupMyLicenseView',
    'SetupModifyLicenseAndArchivesView',
    'SetupModifyDabmView',
    'SetupAddCarView',
    'SetupEditRegisterCarView',
    'SetupCardListView',
    'SetupAddCardView',
    'SetupModifyGesturePasswordView',
    'SetupGesturePasswordView',
    'SetupCarPlateDetailView',
    'SetupClwzRemindView',
    'SetupMybusinessView',
    'SetupMybusinessDetailView',
    'SetupRealNameMessageView',
    'SetupRuwRecordView',
    'SetupRuwRecordDetailView',
    'InsuranceSelectComponentView',
    'SetupMvrhsjView',
  ],
  { level: (position, view) => (view === 'SetupServeProtocolView' ? 300 : 101 + position) },
);
/**
 * Home has 200 and the next two views get 202 and 203; 201 stays unused.
 */
export const SettingPlace = place(
  'SettingPlace',
  'setting',
  ['SetupSettingHomeView', 'SetupAdviseView', 'SetupAboutView'],
  { level: (position, view) => (view === 'SetupSettingHomeView' ? 200 : 201 + position) },
);
/**
 * Two views are set by hand, to -1 and 400; the other three keep their bare positions 0, 3 and 4.
 */
export const HelpPlace = place(
  'HelpPlace',
  'help',
  [
    'SetupKnowSearchView',
    'SetupHelpHomeView',
    'SetupQuestionView',
    'SetupKnowSearchResultView',
    'SetupKnowServiceView',
  ],
  { level: (position, view) => (view === 'SetupHelpHomeView' ? -1 : view === 'SetupQuestionView' ? 400 : position) },
);
/**
 * Lower than every other level here, so each other screen counts as deeper.
 */
export const VersionPlace = place('VersionPlace', 'version', ['SetupVersionView'], { level: () => -100 });
export const AnalysePlace = place(
  'AnalysePlace',
  'analyse',
  [
    'SetupAnalyseHomeView',
    'HighOccurViolation',
    'SetupAnalyseVecListView',
    'SetupJdcAnalyseView',
    'SetupHistoricalDataAnalyseView',
    'HighOccurMap',
    'DrunkDrivingView',
    'SetupWfxwListView',
    'SetupVecDetailView',
    'LawRegulation',
    'SetupPhotoView',
    'SetupAnalyseErrorView',
  ],
  { level: (position, view) => (view === 'SetupHistoricalDataAnalyseView' ? 8 : 1 + position) },
);
/**
 * `SetupETCSelectCardView` has 306 instead of 106, which makes it deeper than all else in this
 * list.
 */
export const EtcPlace = place(
  'EtcPlace',
  'etc',
  [
    'SetupEtcServiceView',
    'SetupEtcVecListView',
    'SetupQueryContributeView',
    'SetupEtcStanderView',
    'SetupEtcPayView',
    'SetupETCSelectCardView',
    'SetupEtcPayInfoView',
    'SetupEtcAddVehView',
    'SetupEtcPaySuccessdView',
    'SetupEtcYywdView',
  ],
  { level: (position, view) => (view === 'SetupETCSelectCardView' ? 306 : 101 + position) },
);
export const RoadVideoPlace = place(
  'RoadVideoPlace',
  'roadvideo',
  [
    'SetupRoadVideoHomeView',
    'SetupRoadPicInfoView',
    'SetupSaveRoadInfoView',
    'SetupMyRoadVideoView',
    'SetupRoadVideoView',
    'SetupShareRoadView',
  ],
  { level: from(1) },
);
export const LocationPlace = place(
  'LocationPlace',
  'location',
  [
    'SetupRoadSpeedView',
    'SetupJlxcExplainView',
    'SetupMyRoadLineView',
    'SetupRoadLineDetailView',
    'SetupStatusTucaoView',
    'SetupRoadRescueView',
    'SetupAccidentReportView',
    'SetupAccidentDealView',
    'SetupAccidentMessageView',
    'SetupSelectResponseBilityView',
    'SetupPicEvidenceView',
    'SetupPicDetailView',
    'SetupSelectInsuranceView',
    'SetupUploadResultView',
    'SetupSampleView',
  ],
  { level: from(101), key: payKey },
);
export const InsurancePlace = place(
  'InsurancePlace',
  'insurance',
  [
    'SetupAutoInsuranceServeView',
    'SetupInsuranceChatView',
    'SetupManagerNearbyView',
    'SetupPreferentialActivityView',
    'SetupQuotedHistoryView',
    'SetupManagerQueryView',
    'SetupAccountManagerDetailView',
    'SetupInsuranceEnquiryView',
    'SetupInsuranceInfoView',
  ],
  { level: from(101) },
);
export const XcjlPlace = place(
  'XcjlPlace',
  'xcjl',
  [
    'SetupXcjlServingMainView',
    'SetupXcjlServiceView',
    'SetupBaspMainView',
    'SetupBaspNewMainView',
    'SetupSczpMainView',
    'SetupSczpResult',
    'SetupSczpShowCase',
    'SetupXcjlPicView',
    'SetupMvrSspListView',
    'SetupMvrSspView',
    'SetupMvrSspListDetailView',
    'SetupMvrSspPictureView',
    'SetupMvrStartUpLocationView',
    'SetupShareVideoView',
  ],
  { level: from(1), key: payKey },
);
export const ClaimPlace = place('ClaimPlace', 'claim', ['SetupFastClaimView', 'SetupFastClaimAddressView'], {
  level: from(1),
  key: payKey,
});
/**
 * The full name and the key contain the folder `ssp`, while tokens begin with `CameraPlace`.
 * `LocationPlace` has a `SetupSampleView` too; the prefix tells them apart.
 */
export const CameraPlace = place(
  'CameraPlace',
  'ssp',
  [
    'SetupPwtServiceView',
    'SetupSspHomeView',
    'SetupPwtView',
    'SetupJBListView',
    'SetupChooseLkldView',
    'SetupPicturesView',
    'SetupSspSubmitSuccessView',
    'SetupSampleView',
  ],
  { level: from(101) },
);
export const YcdzPlace = place(
  'YcdzPlace',
  'ycdz',
  [
    'SetupYcdzServiceView',
    'SetupYcdzServingMainView',
    'RemoteResponsibilityQueryView',
    'RemoteResponsibilityView',
    'SetupAccidentSuccessView',
    'RemoteResponsibilityPhotoView',
  ],
  { level: from(1), key: payKey },
);
export const PreOrderPlace = place(
  'PreOrderPlace',
  'preorder',
  ['SetupPreOrderQueryView', 'SetupPreOrderPayView', 'SetupPreOrderPaySuccessdView', 'SetupPreOrderConfirmView'],
  { level: (position, view) => (view === 'SetupPreOrderQueryView' ? 300 : 301 + position) },
);
/**
 * `SetupHljsInsuranceView` has 210 instead of 110; the others end at 114.
 */
export const HljsPlace = place(
  'HljsPlace',
  'hljs',
  [
    'SetupHljsServiceView',
    'SetupHljsCardMessage',
    'OrderListView',
    'OrderDetailAZView',
    'SetupMountPointView',
    'SetupHljsSampleView',
    'SetupHljsBugMessageView',
    'SetupHljsActiveView',
    'SetupHljsRegisterInfoView',
    'SetupHljsInsuranceView',
    'SetupHljsTakePicView',
    'SetupHljsPicView',
    'SetupActiveCodeView',
    'SetupHljsCommentView',
  ],
  { level: (position, view) => (view === 'SetupHljsInsuranceView' ? 210 : 101 + position) },
);
export const XxgzPlace = place(
  'XxgzPlace',
  'xxgz',
  ['SetupXxgzServiceView', 'SetupLimit2View', 'SetupLimitView', 'SetupQueryLimitByAreaView', 'SetupLimitDetailView'],
  { level: from(101) },
);
/**
 * 1001 and 1002 exceed the levels of all other features, whose highest is 499, so these views are
 * deeper than whatever screen opens them.
 */
export const ComponetPlace = place('ComponetPlace', 'componets', ['CarBrandConcartSelectView', 'CitySelectView'], {
  level: from(1001),
});
/**
 * `SetupXxmfKckpxx5View` stands before `SetupXxmfKckpxx4View` and gets 112 against 113: the level
 * follows the list, not the number in the name.
 */
export const XxmfPlace = place(
  'XxmfPlace',
  'xxmf',
  [
    'SetupXxmfServiceView',
    'SetupXxmfView',
    'SetupConfirmLicenseView',
    'SetupHowTobeRealNameView',
    'SetupXxmfSelectCarView',
    'SetupXxmfOtherCarView',
    'SetupCheckPhoneView',
    'SetupXxmfVideoView',
    'SetupXxmfKckpxx1View',
    'SetupXxmfKckpxx2View',
    'SetupXxmfKckpxx3View',
    'SetupXxmfKckpxx5View',
    'SetupXxmfKckpxx4View',
    'SetupXxmfQuestionsView',
  ],
  { level: from(101) },
);
export const JhhsjlPlace = place('JhhsjlPlace', 'jhhsj', ['SetupJhhsjActiveResultView'], { level: from(1) });
export const JtzxPlace = place('JtzxPlace', 'jtzx', ['SetupJtzxServiceView'], { level: from(101) });
export const WzcxPlace = place('WzcxPlace', 'wzcx', ['SetupWzcxServiceView', 'SetupWzcxDetailView'], {
  level: from(1),
});
export const ClnjPlace = place(
  'ClnjPlace',
  'clnj',
  ['SetupClnjServiceView', 'SetupVehicleInspectionSiteView', 'SetupNoteMatterView', 'SetupClnjCityView'],
  { level: from(1) },
);
export const GjhfPlace = place('GjhfPlace', 'gjhf', ['SetupGjhfServiceView'], { level: from(1) });
export const JszhzPlace = place(
  'JszhzPlace',
  'jszhz',
  ['SetupJszhzServiceView', 'SetupManagementSiteView', 'SetupManagementProcessView'],
  { level: from(1) },
);
/**
 * The view is spelt with `Cjp`, the feature with `Cjg`. The screen has to carry the view's
 * spelling, a token both.
 */
export const CjgPlace = place('CjgPlace', 'cjg', ['SetupCjpServiceView'], { level: from(101) });
