import type { MultipleChoiceQuestion } from '../../shared/model/MultipleChoiceQuestion';
import { param } from '../core/params';
import { XxmfPlace } from '../places';

/** The study's film counts as watched. */
export const nextStepParam = param<boolean>('nextStep', 'SetupXxmfVideoView');
/** What the quiz draws its questions from. */
export const questionsParam = param<readonly MultipleChoiceQuestion[]>(XxmfPlace.key, 'SetupXxmfQuestionsView');
/** The question that was shown last when the quiz was passed. */
export const questionParam = param<MultipleChoiceQuestion>('question', 'SetupXxmfQuestionsView');
