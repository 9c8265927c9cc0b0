/** The pages of this folder, by the names under which the wizard asks for them. */
export { DOptymalizator } from './DOptymalizator';
export { KreatorUlga4PlusPodsumowanie } from './KreatorUlga4PlusPodsumowanie';
export { KreatorUlgaDzieciDane } from './KreatorUlgaDzieciDane';
export { KreatorUlgaDzieciPodsumowanie } from './KreatorUlgaDzieciPodsumowanie';
export { KreatorUlgaInternet } from './KreatorUlgaInternet';
export { KreatorUlgi } from './KreatorUlgi';
