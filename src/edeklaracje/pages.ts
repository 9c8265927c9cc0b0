export { KreatorEdeklaracjeSendPage } from './KreatorEdeklaracjeSendPage';
export { KreatorPrzychodyEmpty } from './KreatorPrzychodyEmpty';
export { SendEdeklaracjeDialog } from './signing/SendEdeklaracjeDialog';
