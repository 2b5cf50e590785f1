import { allnewsDesk } from './allnews';
import { analyseDesk } from './analyse';
import { mobilepayDesk } from './mobilepay';
import { traffDesk } from './traff';
import { userDesk } from './user';
import { versionDesk } from './version';

/** Who answers the calls, by the entry names of the services. */
export const desks = {
  allnews: allnewsDesk,
  analyse: analyseDesk,
  mobilepay: mobilepayDesk,
  traff: traffDesk,
  user: userDesk,
  version: versionDesk,
};
