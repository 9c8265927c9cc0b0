/** The pages and dialogs of this folder, by the names under which the wizard asks for them. */
export { KreatorOPP } from './KreatorOPP';
export { KreatorOPPCustomDialog } from './KreatorOPPCustomDialog';
