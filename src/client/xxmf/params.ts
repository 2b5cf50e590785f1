import type { MultipleChoiceQuestion } from '../../shared/model/MultipleChoiceQuestion';
import { param } from '../core/params';
import { XxmfPlace } from '../places';

/** Plate, plate type and identification code. */
export type CarData = readonly [hphm: string, hpzl: string, clsbdh: string];
/** The vehicle that takes part in the study, unless it is the user's own. */
export const carDataParam = param<CarData>('CarData', 'SetupCheckPhoneView');
/** The user is inside the study: its lessons lead on to the quiz. */
export const studyGoesOnParam = param<boolean>(XxmfPlace.key, 'SetupXxmfVideoView');
/** The study's film counts as watched. */
export const nextStepParam = param<boolean>('nextStep', 'SetupXxmfVideoView');
/** What the quiz draws its questions from. */
export const questionsParam = param<readonly MultipleChoiceQuestion[]>(XxmfPlace.key, 'SetupXxmfQuestionsView');
/** The question that was shown last when the quiz was passed. */
export const questionParam = param<MultipleChoiceQuestion>('question', 'SetupXxmfQuestionsView');
