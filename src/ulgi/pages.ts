/** The pages of this folder, by the names under which the wizard asks for them. */
export { DUbezpieczenieSpolZdr } from './advances/DUbezpieczenieSpolZdr';
export { DZaliczkiMiesiecznePodatek } from './advances/DZaliczkiMiesiecznePodatek';
export { DZaliczkiNalezneSamodzielnePodatnik } from './advances/DZaliczkiNalezneSamodzielnePodatnik';
export {
  DZaliczkiMiesiecznePodatekNajem,
  DZaplaconeZaliczkiMiesiecznePodatek,
  DZaplaconeZaliczkiMiesiecznePodatekNajem,
} from './advances/DZaplaconeZaliczkiMiesiecznePodatek';
export { KreatorPITWZDane } from './badDebts/KreatorPITWZDane';
export { KreatorPITWZPodsumowanie } from './badDebts/KreatorPITWZPodsumowanie';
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
export { PitTPPodatnika } from './relatedParties/PitTPPodatnika';
export { PitTPPodatnika2 } from './relatedParties/PitTPPodatnika2';
export { PitBRPodatnik2 } from './research/PitBRPodatnik2';
export { PitBRPodatnika } from './research/PitBRPodatnika';
export { DDodatkoweInformacje } from './sections/DDodatkoweInformacje';
export { DInneUlgiIOdliczenia } from './sections/DInneUlgiIOdliczenia';
export { DOdliczeniaPodatnika } from './sections/DOdliczeniaPodatnika';
export { DPit28ObliczenieZobowiazania } from './sections/DPit28ObliczenieZobowiazania';
export { DPit36DodatkoweZalaczniki } from './sections/DPit36DodatkoweZalaczniki';
export { DPit36InneInformacje } from './sections/DPit36InneInformacje';
export { DPit36ObliczenieZobowiazania } from './sections/DPit36ObliczenieZobowiazania';
export { DPit36OdsetkiNaliczone } from './sections/DPit36OdsetkiNaliczone';
export { DPit36ZryczaltowanyDochodowy } from './sections/DPit36ZryczaltowanyDochodowy';
export { DPit36ZwiekszeniePodstawy } from './sections/DPit36ZwiekszeniePodstawy';
export { DPit38ObliczenieZobowiazania } from './sections/DPit38ObliczenieZobowiazania';
export { DPit39 } from './sections/DPit39';
export { DPitD } from './sections/DPitD';
export { DPitK } from './sections/DPitK';
export { DPitZ } from './sections/DPitZ';
export { DZwolnienieZPodatkuDochodowego } from './sections/DZwolnienieZPodatkuDochodowego';
export { KreatorOdliczeniaIpBox } from './sections/KreatorOdliczeniaIpBox';
export { KreatorKalkulatorZmianyFormyOpodatkowania } from './taxForm/KreatorKalkulatorZmianyFormyOpodatkowania';
export { KreatorZmianyFormyOpodatkowania } from './taxForm/KreatorZmianyFormyOpodatkowania';
