import { AccidentRemoteService } from '../AccidentRemoteService';
import { AllNewsRemoteService } from '../AllNewsRemoteService';
import { AnalyseRemoteService } from '../AnalyseRemoteService';
import { ClnjRemoteService } from '../ClnjRemoteService';
import { ComponentRemoteService } from '../ComponentRemoteService';
import { EtcRemoteService } from '../EtcRemoteService';
import { FastClaimRemoteService } from '../FastClaimRemoteService';
import { HljsRemoteService } from '../HljsRemoteService';
import { InsuranceRemoteServer } from '../InsuranceRemoteServer';
import { KnowledgeRemoteService } from '../KnowledgeRemoteService';
import { MobilePayRemoteService } from '../MobilePayRemoteService';
import { PreOrdersService } from '../PreOrdersService';
import { RemoteResponsibilityRemoteService } from '../RemoteResponsibilityRemoteService';
import { RoadRemoteService } from '../RoadRemoteService';
import { RouteRemoteService } from '../RouteRemoteService';
import { RuwRegisterRemoteService } from '../RuwRegisterRemoteService';
import { SspRemoteService } from '../SspRemoteService';
import { TraffRemoteService } from '../TraffRemoteService';
import { UserRemoteService } from '../UserRemoteService';
import { VersionRemoteService } from '../VersionRemoteService';
import { XcjlRemoteService } from '../XcjlRemoteService';

/** All services by their entry names. */
export const services = {
  accident: AccidentRemoteService,
  allnews: AllNewsRemoteService,
  analyse: AnalyseRemoteService,
  clnj: ClnjRemoteService,
  compt: ComponentRemoteService,
  etc: EtcRemoteService,
  fastclaim: FastClaimRemoteService,
  hljs: HljsRemoteService,
  insurance: InsuranceRemoteServer,
  knowledge: KnowledgeRemoteService,
  mobilepay: MobilePayRemoteService,
  preorder: PreOrdersService,
  road: RoadRemoteService,
  route: RouteRemoteService,
  rrespy: RemoteResponsibilityRemoteService,
  ruwrg: RuwRegisterRemoteService,
  ssp: SspRemoteService,
  traff: TraffRemoteService,
  user: UserRemoteService,
  version: VersionRemoteService,
  xcjl: XcjlRemoteService,
};
