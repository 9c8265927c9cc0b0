export { DorvikPage } from './DorvikPage';
export { KreatorTwojEpitAutoryzacja } from './KreatorTwojEpitAutoryzacja';
export { KreatorTwojEpitDanePodatnika } from './KreatorTwojEpitDanePodatnika';
export { KreatorTwojEpitHome } from './KreatorTwojEpitHome';
export { KreatorTwojEpitPodsumowanie } from './KreatorTwojEpitPodsumowanie';
export { KreatorTwojEpitPrzychody } from './KreatorTwojEpitPrzychody';
