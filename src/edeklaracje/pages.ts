export { KreatorEdeklaracjeSendPage } from './KreatorEdeklaracjeSendPage';
export { KreatorPrzychodyEmpty } from './KreatorPrzychodyEmpty';
