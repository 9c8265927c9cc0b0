/** The pages of this folder, by the names under which the wizard asks for them. */

// A page serves both persons; the wizard asks for the spouse's by a name of its own.
export { DUbezpieczenieSpolZdr, DUbezpieczenieSpolZdr as DUbezpieczenieSpolZdrMalzonek } from './advances/DUbezpieczenieSpolZdr';
export {
  DZaliczkiMiesiecznePodatek,
  DZaliczkiMiesiecznePodatek as DZaliczkiMiesiecznePodatekMalzonek,
} from './advances/DZaliczkiMiesiecznePodatek';
export {
  DZaliczkiNalezneSamodzielnePodatnik,
  DZaliczkiNalezneSamodzielnePodatnik as DZaliczkiNalezneSamodzielneMalzonek,
} from './advances/DZaliczkiNalezneSamodzielnePodatnik';
export {
  DZaplaconeZaliczkiMiesiecznePodatek,
  DZaplaconeZaliczkiMiesiecznePodatek as DZaplaconeZaliczkiMiesiecznePodatekMalzonek,
  DZaplaconeZaliczkiMiesiecznePodatekNajem,
  DZaplaconeZaliczkiMiesiecznePodatekNajem as DZaplaconeZaliczkiMiesiecznePodatekMalzonekNajem,
} from './advances/DZaplaconeZaliczkiMiesiecznePodatek';
export { DaneMalzonkaPITOD } from './DaneMalzonkaPITOD';
export { DNumerKonta } from './DNumerKonta';
export { DOptymalizator } from './DOptymalizator';
export { DUlgaAbolicyjna } from './DUlgaAbolicyjna';
export { DUlgaIKZE } from './DUlgaIKZE';
export { DUlgaZabytki } from './DUlgaZabytki';
export { KreatorUlga4PlusPodsumowanie } from './KreatorUlga4PlusPodsumowanie';
export { KreatorUlgaDarowiznyDane } from './KreatorUlgaDarowiznyDane';
export { KreatorUlgaDarowiznyPodsumowanie } from './KreatorUlgaDarowiznyPodsumowanie';
export { KreatorUlgaDzieciDane } from './KreatorUlgaDzieciDane';
export { KreatorUlgaDzieciPodsumowanie } from './KreatorUlgaDzieciPodsumowanie';
export { KreatorUlgaInternet } from './KreatorUlgaInternet';
export { KreatorUlgaOdliczenieNabycieTerminala } from './KreatorUlgaOdliczenieNabycieTerminala';
export { KreatorUlgaOdliczenieOdDochodu } from './KreatorUlgaOdliczenieOdDochodu';
export { KreatorUlgaOdliczenieSkladkiCzlonkowskie } from './KreatorUlgaOdliczenieSkladkiCzlonkowskie';
export { KreatorUlgaRehabilitacyjna } from './KreatorUlgaRehabilitacyjna';
export { KreatorUlgaRehabilitacyjnaDane } from './KreatorUlgaRehabilitacyjnaDane';
export { KreatorUlgaTermo } from './KreatorUlgaTermo';
export { KreatorUlgi } from './KreatorUlgi';
