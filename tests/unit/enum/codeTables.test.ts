/*
 * Guards the built-in code tables against slips in their data. One test looks up single codes,
 * above all those at the edges and those that are missing; another follows the buttons of a
 * service to the screens that their tokens open. The last compares the built-in sites and outlets
 * with the cities, centre and districts of the settings, so a change there can make it fail
 * without any change to the tables.
 */
import { expect, test } from 'vitest';
import { placeFromToken } from '../../../src/client/places';
import { MobileConstants_ } from '../../../src/settings';
import { AppEnum } from '../../../src/shared/_enum/AppEnum';
import { BusinessPicType } from '../../../src/shared/_enum/BusinessPicType';
import { CalWeekEnum } from '../../../src/shared/_enum/CalWeekEnum';
import { ETCYywdEnum } from '../../../src/shared/_enum/ETCYywdEnum';
import { EtcPayType } from '../../../src/shared/_enum/EtcPayType';
import { HphmCity } from '../../../src/shared/_enum/HphmCity';
import { Hpzl, PlainHpzl } from '../../../src/shared/_enum/Hpzl';
import { InspectionSiteEnum } from '../../../src/shared/_enum/InspectionSiteEnum';
import { JszhzSiteEnum } from '../../../src/shared/_enum/JszhzSiteEnum';
import { AC_Responsibility } from '../../../src/shared/_enum/MyEnum';
import { PicMark } from '../../../src/shared/_enum/PicMark';
import { PushType } from '../../../src/shared/_enum/PushType';
import { ServiceConButton } from '../../../src/shared/_enum/ServiceConEnum';
import { PushMsgGroup } from '../../../src/shared/_enum/ServiceInfo';
import { UPushType } from '../../../src/shared/model/UPushType';

/**
 * The first code is also built in, under another name, and the built-in name wins. The second is
 * known from this list alone.
 */
const own = [new UPushType({ code: 'JSZ_DQSY', name: '别名' }), new UPushType({ code: 'NEW', name: '新提醒' })];

// A miss doesn't look the same in all tables: Hpzl gives back the code, the weekday an empty text,
// PushType 其他, and others undefined. The kind 0 has to be found although 0 is falsy.
test.each([
  ['a plate type', Hpzl.getTextByCode('02'), '小型汽车(蓝牌)'],
  ['a plate type that only forms know', Hpzl.getTextByCode('16'), '16'],
  ['the same by its plain name', PlainHpzl.fromCode('16')?.text, '教练汽车'],
  ['a foreign plate', HphmCity.cityByPrefix('奥Z'), undefined],
  ['an unknown fault', AC_Responsibility.textByCode(0), undefined],
  ['Sunday', CalWeekEnum.shortNameByDay(0), '周日'],
  ['an eighth day', CalWeekEnum.shortNameByDay(7), ''],
  ['a kind of business', BusinessPicType.fromTitle('车辆违法')?.style, 'user_myBusiness_info_clwz'],
  ['an unknown business', BusinessPicType.fromTitle('其他'), undefined],
  ['a seventh photo', PicMark.textByNumber(7), undefined],
  ['a payment of kind 0', EtcPayType.fromCode(0)?.name, '按次缴纳预存'],
  ['the messages of a closed service', PushMsgGroup.fromServiceCode('etc')?.groupId, 9],
  ['its other code', PushMsgGroup.fromServiceCode('etc_close'), undefined],
  ['a reminder', PushType.nameByCode('JSZ_DQSY', own), '驾驶证到期审验'],
  ["a reminder of the user's own list", PushType.nameByCode('NEW', own), '新提醒'],
  ['the same without a user', PushType.nameByCode('NEW'), '其他'],
  ['a city without an app', AppEnum.fromCityName('Vessa'), undefined],
  ['nothing', PlainHpzl.fromCode(null), undefined],
])('looks up %s', (_case, found, expected) => {
  expect(found).toBe(expected);
});

test('a service has its buttons in order, and each opens a screen', () => {
  const names = (code: string) => ServiceConButton.listByServiceCode(code).map((button) => button.name);
  expect(names('clwz')).toEqual(['违法查询', '历史违法', '决定书缴款1', '违法代码']);
  expect(names('jgxw')).toEqual([]);

  // Buttons without a place are left out here.
  const tokens = ServiceConButton.values.flatMap(({ place }) => place ?? []);
  // A token reads "place:view", and the place made from it must have that view. Keeping the token
  // in both lists lets a failure show which one is broken.
  expect(tokens.map((token) => [token, placeFromToken(token)?.view])).toEqual(
    tokens.map((token) => [token, token.split(':')[1]]),
  );
});

test('the built-in sites lie where the settings say', () => {
  const cities = MobileConstants_.inspectionCities.split(',');
  const countByCity = (sites: readonly { city: string }[]) =>
    cities.map((city) => sites.filter((site) => site.city === city).length);
  // The counts follow the order of the cities in the settings. A site whose city is spelled
  // differently there would be missing from both numbers.
  expect(countByCity(InspectionSiteEnum.values)).toEqual([25, 52]);
  expect(countByCity(JszhzSiteEnum.values)).toEqual([19, 6]);

  for (const { name, city, position } of [...InspectionSiteEnum.values, ...JszhzSiteEnum.values]) {
    const [lng, lat] = position.split(',').map(Number);
    // A plain distance in degrees, not in kilometres. It is enough to catch a mistyped coordinate:
    // sites of the first city must lie within 0.2 of the centre, the others within 0.9.
    const far = Math.hypot(lng - Number(MobileConstants_.centerLng), lat - Number(MobileConstants_.centerLat));
    expect(far, name).toBeLessThan(city === cities[0] ? 0.2 : 0.9);
  }
  const districts = MobileConstants_.districts.split(',');
  // Compares the offending outlets with an empty list, so that a failure shows them.
  expect(ETCYywdEnum.values.filter((outlet) => !districts.includes(outlet.district))).toEqual([]);
});
