import { accidentDesk } from './accident';
import { allnewsDesk } from './allnews';
import { analyseDesk } from './analyse';
import { clnjDesk } from './clnj';
import { comptDesk } from './compt';
import { etcDesk } from './etc';
import { fastclaimDesk } from './fastclaim';
import { hljsDesk } from './hljs';
import { insuranceDesk } from './insurance';
import { knowledgeDesk } from './knowledge';
import { mobilepayDesk } from './mobilepay';
import { preorderDesk } from './preorder';
import { roadDesk } from './road';
import { routeDesk } from './route';
import { rrespyDesk } from './rrespy';
import { ruwrgDesk } from './ruwrg';
import { sspDesk } from './ssp';
import { traffDesk } from './traff';
import { userDesk } from './user';
import { versionDesk } from './version';
import { xcjlDesk } from './xcjl';

/** Who answers the calls, by the entry names of the services. */
export const desks = {
  accident: accidentDesk,
  allnews: allnewsDesk,
  analyse: analyseDesk,
  clnj: clnjDesk,
  compt: comptDesk,
  etc: etcDesk,
  fastclaim: fastclaimDesk,
  hljs: hljsDesk,
  insurance: insuranceDesk,
  knowledge: knowledgeDesk,
  mobilepay: mobilepayDesk,
  preorder: preorderDesk,
  road: roadDesk,
  route: routeDesk,
  rrespy: rrespyDesk,
  ruwrg: ruwrgDesk,
  ssp: sspDesk,
  traff: traffDesk,
  user: userDesk,
  version: versionDesk,
  xcjl: xcjlDesk,
};
