/*
 * Builds three parallel lists from one array of names, so an insurer's id, code and place agree
 * across them: the first name gets id 1 and code BX01.
 */
import { DictData } from '../../src/shared/model/DictData';
import { HljsInsurance } from '../../src/shared/model/HljsInsurance';
import { InsuranceCompany } from '../../src/shared/model/InsuranceCompany';

/** The insurers of the sample city, as each service lists them. */
export const insurers = ['人保财险', '行安财险', '江左财险', '众和财险', '海晟车险'];
const codeOf = (at: number) => `BX0${at + 1}`;

export const companies = insurers.map((name, at) => new InsuranceCompany({ id: at + 1, name }));
export const mirrorInsurers = insurers.map((name, at) => new HljsInsurance({ name, code: codeOf(at) }));
export const insurerEntries = insurers.map((name, at) => new DictData({ name, value: codeOf(at) }));
