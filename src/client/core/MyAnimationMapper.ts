/*
 * Derives the transition between two places from their levels; undefined means none. Tab switches,
 * slow systems, quick successions and equal levels are sorted out first, then moves between tab
 * level and the personal screens.
 */
import type { SimplePlace } from '../../sdk/SimplePlace';
import type { Transition } from '../../sdk/SimpleView';
import { HelpPlace, HomePlace, LocationPlace, UserPlace } from '../places';

/**
 * Compared as text, because equal places may be different objects.
 */
const texts = (...places: SimplePlace[]) => new Set(places.map(String));
const tabScreens = texts(
  new HomePlace('SetupHomeView'),
  new LocationPlace('SetupRoadSpeedView'),
  new UserPlace('SetupRealNameUserView'),
  new HelpPlace('SetupKnowSearchView'),
);
const personalScreens = texts(
  new UserPlace('SetupLoginView'),
  new UserPlace('SetupSignInUserView'),
  new UserPlace('SetupRealNameUserView'),
);
const tabLevel = -1;
const guideLevel = -100;
const shortestPause = 500;

/** Chooses how the next screen comes in. */
export class MyAnimationMapper {
  private readonly disabled: boolean;
  private lastCallTime = -1;

  /** Systems before 2.3 are too slow to slide. */
  constructor(systemVersion: string | undefined) {
    // "2.2.1" disables sliding and "4.4.2" doesn't; a version that doesn't match, such as
    // "10.0.1", leaves it on.
    const [, major, minor] = /^(\d).(\d).\d$/.exec(systemVersion ?? '') ?? [];
    this.disabled = major !== undefined && (Number(major) < 2 || (major === '2' && Number(minor) < 3));
  }

  getAnimation(from: SimplePlace | undefined, to: SimplePlace): Transition | undefined {
    if (from && MyAnimationMapper.isTabPlace(from) && MyAnimationMapper.isTabPlace(to)) return undefined;
    if (this.disabled) return undefined;
    const previous = this.lastCallTime;
    // Recorded even if no transition follows, so each quick change restarts the 500 ms: one after
    // 300 ms gets none. Tab switches don't count.
    this.lastCallTime = Date.now();
    if (previous !== -1 && this.lastCallTime - previous < shortestPause) return undefined;
    if (!from || from.level === to.level) return undefined;
    if (from.level <= tabLevel && personalScreens.has(String(to))) return undefined;
    if (to.level <= tabLevel && personalScreens.has(String(from))) return undefined;
    // The guide level must be tested before the general comparison, which would slide sideways
    // from -100 to -1.
    if (from.level <= guideLevel) return 'SLIDE_UP_REVERSE';
    if (to.level <= guideLevel) return 'SLIDE_UP';
    return to.level > from.level ? 'SLIDE' : 'SLIDE_REVERSE';
  }

  static isTabPlace(place: SimplePlace): boolean {
    return tabScreens.has(String(place));
  }
}
