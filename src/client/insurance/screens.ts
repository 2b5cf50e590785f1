/*
 * Gathers the insurance view classes into one object, keyed by class name. `satisfies` has the
 * compiler check keys and classes against what `InsurancePlace` demands, while the object keeps
 * its own exact type. The place is imported as a type only, so this import loads nothing at run
 * time.
 */
import type { InsurancePlace, ScreensOf } from '../places';
import { SetupAccountManagerDetailView } from './SetupAccountManagerDetailView';
import { SetupAutoInsuranceServeView } from './SetupAutoInsuranceServeView';
import { SetupInsuranceChatView } from './SetupInsuranceChatView';
import { SetupInsuranceEnquiryView } from './SetupInsuranceEnquiryView';
import { SetupInsuranceInfoView } from './SetupInsuranceInfoView';
import { SetupManagerNearbyView } from './SetupManagerNearbyView';
import { SetupManagerQueryView } from './SetupManagerQueryView';
import { SetupPreferentialActivityView } from './SetupPreferentialActivityView';
import { SetupQuotedHistoryView } from './SetupQuotedHistoryView';

export const screens = {
  SetupAutoInsuranceServeView,
  SetupInsuranceChatView,
  SetupManagerNearbyView,
  SetupPreferentialActivityView,
  SetupQuotedHistoryView,
  SetupManagerQueryView,
  SetupAccountManagerDetailView,
  SetupInsuranceEnquiryView,
  SetupInsuranceInfoView,
} satisfies ScreensOf<typeof InsurancePlace>;
