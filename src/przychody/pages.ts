/** The pages of this folder, by the names under which the wizard asks for them. */
export { DDzialalnoscGospodarcza, DDzialalnoscGospodarczaLiniowy } from './DDzialalnoscGospodarcza';
export { DPit11R2022 } from './DPit11R2022';
export { KreatorInnePITy } from './KreatorInnePITy';
export { KreatorPrzychodyPIT40A11ADane } from './KreatorPrzychodyPIT40A11ADane';
export { KreatorPrzychodyPodsumowanie } from './KreatorPrzychodyPodsumowanie';
