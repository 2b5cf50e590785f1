/*
 * Finds the entries that contain the given words anywhere in their problem or answer, respecting
 * upper and lower case.
 */
import type { KnowledgeRemoteService } from '../../src/shared/KnowledgeRemoteService';
import type { Desk } from '../calls';
import { knowledge } from '../data/knowledge';

export const knowledgeDesk: Desk<typeof KnowledgeRemoteService> = () => ({
  queryProblem: (words) => knowledge.filter(({ problem, answer }) => `${problem}${answer}`.includes(words ?? '')),
});
