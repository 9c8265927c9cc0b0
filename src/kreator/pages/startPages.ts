export { AkordeonProperties } from './AkordeonProperties';
export { AktowkaDialog } from './AktowkaDialog';
export { InformacjeObliczPITY } from './InformacjeObliczPITY';
export { KreatorDanePodatnika } from './KreatorDanePodatnika';
export { KreatorKDRDialog } from './KreatorKDRDialog';
export { KreatorSposobOpodatkowania } from './KreatorSposobOpodatkowania';
export { KreatorSymulatorDialog } from './KreatorSymulatorDialog';
