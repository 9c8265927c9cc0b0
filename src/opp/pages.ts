/** The pages of this folder, by the names under which the wizard asks for them. */
export { KreatorOPP } from './KreatorOPP';
