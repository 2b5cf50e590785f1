import type { Knowledge } from '../../shared/model/Knowledge';
import { richText } from '../core/ui/richText';
import { QuestionWidget } from './common/QuestionWidget';

/** An entry of the knowledge base. The desk writes both of its texts as markup. */
export const knowledgeWidget = ({ problem, answer }: Knowledge, onTap?: () => void) =>
  new QuestionWidget(richText(problem), () => richText(answer), { wraps: true, closesAnywhere: true, onTap });
