import type { MultipleChoiceQuestion } from '../../shared/model/MultipleChoiceQuestion';
import { param } from '../core/params';

/** The study's film counts as watched. */
export const nextStepParam = param<boolean>('nextStep', 'SetupXxmfVideoView');
/** The question that was shown last when the quiz was passed. */
export const questionParam = param<MultipleChoiceQuestion>('question', 'SetupXxmfQuestionsView');
