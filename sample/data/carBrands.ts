/*
 * Builds the sectioned pick lists for car brands, their models and cities. Brands and models are
 * computed once on loading from the same table, so their codes agree, while citySections works on
 * the names it is given. All of them go through section, which uses one text as both code and name
 * of a heading.
 */
import { CarBrandDetailInfo } from '../../src/shared/model/hljs/CarBrandDetailInfo';
import { CarBrandInfo } from '../../src/shared/model/hljs/CarBrandInfo';

/** Brands under their first letters, each with its models. */
const brands: Record<string, Record<string, readonly string[]>> = {
  A: { 'A01 安途': ['安途E3', '安途E5', '安途旅行版'], 'A02 澳岚': ['澳岚1.5L', '澳岚1.8T'] },
  H: { 'H01 海晟': ['海晟S', '海晟X', '海晟皮卡'], 'H02 虹野': ['虹野四驱版'] },
  K: { 'K01 科洛': ['科洛200', '科洛300'] },
  L: { 'L01 岭驰': ['岭驰小车', '岭驰商务车'], 'L02 澜风': ['澜风混动版', '澜风纯电版'] },
  S: { 'S01 顺驰': ['顺驰轻卡', '顺驰面包车'] },
  Y: { 'Y01 云度': ['云度城市版', '云度长途版'] },
};

/**
 * Only the first space may separate code and name; text after a second one would be lost.
 */
const entries = (brand: string) => brand.split(' ') as [code: string, name: string];
const section = (code: string, details: readonly (readonly [string, string])[]) =>
  new CarBrandInfo({
    code,
    name: code,
    details: details.map(([id, name]) => new CarBrandDetailInfo({ code: id, name })),
  });

export const brandSections = Object.entries(brands).map(([letter, group]) =>
  section(letter, Object.keys(group).map(entries)),
);

/** The code of a model begins with its brand's. */
export const modelSections = Object.values(brands).flatMap((group) =>
  Object.entries(group).map(([brand, models]) => {
    const [code, name] = entries(brand);
    // The third model of 'A01 安途' gets the code 'A0103'.
    return section(
      name,
      models.map((model, at) => [`${code}0${at + 1}`, model]),
    );
  }),
);

/** The cities under their first letters, after the ones that most users choose. */
export function citySections(cities: readonly string[]) {
  // The set leaves one section for each first letter. The first three cities appear twice, under 热
  // and under their own letter, and an empty name has no letter to sort by.
  const letters = [...new Set(cities.map((city) => city[0]!))].sort();
  const details = (names: readonly string[]) => names.map((name) => [name, name] as const);
  return [
    section('热', details(cities.slice(0, 3))),
    ...letters.map((letter) => section(letter, details(cities.filter((city) => city[0] === letter)))),
  ];
}
