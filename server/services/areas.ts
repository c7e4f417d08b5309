import { Dice } from '../frame/dice';
import { lazy } from '../frame/lazy';
import { readTable } from '../frame/tables';

/** A province, a city or a district. */
interface Area {
  /** The number of its row. */
  id: number;
  adCode: string;
  provinceCode: string;
  cityCode: string;
  province: string;
  /** Empty for a province that has cities. */
  city: string;
}

/** Beijing, which is a municipality, Hangzhou, Wuhan, Guangzhou, Chengdu and Xi'an. */
const bigCities = ['110000', '330100', '420100', '440100', '510100', '610100'];

/** All areas by code; "0" stands for no area. */
export const areas = lazy(() => new Map(readTable<Area>('data/gd_area_data').map((area) => [area.adCode, area])));

/** The areas where players can live: those that aren't divided further. */
export const homes = lazy(() => {
  const all = [...areas().values()];
  const above = ({ adCode, provinceCode, cityCode }: Area) =>
    [provinceCode, cityCode].filter((code) => code !== adCode);
  const divided = new Set(['0', ...all.flatMap(above)]);
  return all.filter(({ adCode }) => !divided.has(adCode));
});

/** The districts of the six cities where a third of the town lives, so that a ranking there is lively. */
export const busyHomes = lazy(() => homes().filter(({ cityCode }) => bigCities.includes(cityCode)));

/** The first home of a new player, who may choose another one later. */
export const firstHome = (uid: number): string => new Dice('home', uid).pick(busyHomes()).adCode;
