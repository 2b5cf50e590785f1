import { AppService, groupByCity } from '../../../shared/model/AppService';
import { AppServiceInfo, appServiceStore, LocalAppService } from '../../../store/LocalAppService';
import { MySession } from '../MySession';

type AppServices = typeof MySession.appServicesByCity;

/** The services of each city by its name: those that this run has fetched, else those of an earlier one. */
export function getAppServicesByCity(): AppServices {
  return MySession.appServicesByCity.size ? MySession.appServicesByCity : loadAppServices();
}

/** What the current city calls a service. */
export function findServiceName(code: string): string | undefined {
  const services = getAppServicesByCity().get(MySession.getCurrentCity() ?? '');
  return services?.find(({ serviceCode }) => serviceCode === code)?.serviceName ?? undefined;
}

/** Keeps the server's answer for one city, or for all when it was asked for none. */
export function saveAppServices(city: string | null, services: readonly AppService[]): void {
  const fresh = groupByCity(services);
  const renew = (known: AppServices): AppServices =>
    city === null ? fresh : new Map([...[...known].filter(([name]) => name !== city), ...fresh]);
  MySession.appServicesByCity = renew(MySession.appServicesByCity);
  const appServiceList = [...renew(loadAppServices()).values()]
    .flat()
    .map(
      ({ cityName, cityValue, serviceName, serviceCode }) =>
        new AppServiceInfo({ cityName, cityValue, serviceName, serviceValue: serviceCode }),
    );
  appServiceStore.save(new LocalAppService({ lastModified: new Date(), appServiceList }));
}

function loadAppServices(): AppServices {
  const stored = appServiceStore.load()?.appServiceList ?? [];
  return groupByCity(
    stored.map(
      ({ cityName, cityValue, serviceName, serviceValue }) =>
        new AppService({ cityName, cityValue, serviceName, serviceCode: serviceValue }),
    ),
  );
}
