import type { CarBrandDetailInfo } from '../../shared/model/hljs/CarBrandDetailInfo';
import { param } from '../core/params';

const carParam = <T>(name: string) => param<T>(`CarBrandConcartSelectView_${name}`, 'CarBrandConcartSelectView');

/** 1 offers brands, any other number models. It stays, so that the caller can tell what was chosen. */
export const carTypeParam = carParam<number>('type');
/** Only what has a code that begins so is offered: the models of one brand. */
export const carCodeParam = carParam<string>('carp_code');
export const carBackNameParam = carParam<string>('back_name');
/** The caller removes it, together with the type and the code. */
export const carResultParam = carParam<CarBrandDetailInfo>('result');
