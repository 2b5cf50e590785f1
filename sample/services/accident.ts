/*
 * Answers the app's question for insurance companies with the list from the sample data.
 */
import type { AccidentRemoteService } from '../../src/shared/AccidentRemoteService';
import type { Desk } from '../calls';
import { companies } from '../data/insurers';

export const accidentDesk: Desk<typeof AccidentRemoteService> = () => ({ getInsuranceCompany: () => companies });
