/*
 * Picks the Fines subclass for a list by its `of` tag, which also narrows the type, so that each
 * case can read the request or the violations that belong to it.
 */
import type { FinesOf } from '../params';
import type { Fines } from './Fines';
import { LicenceFines } from './LicenceFines';
import { OtherCarFines } from './OtherCarFines';
import { PastFines } from './PastFines';
import { StudyFines } from './StudyFines';
import { VehicleFines } from './VehicleFines';

/** Opened by its address, the screen lists those of the user's own vehicle. */
export function finesOf(about: FinesOf | null): Fines {
  switch (about?.of) {
    case 'otherCar':
      return new OtherCarFines(about.request);
    case 'licence':
      return new LicenceFines();
    case 'history':
      return new PastFines(about.violations);
    case 'study':
      return new StudyFines(about.request);
    // Takes 'ownCar' as well as null.
    default:
      return new VehicleFines();
  }
}
