/** The pages of this folder, by the names under which the steps ask for them. */
export { KreatorDanePodatnika } from './KreatorDanePodatnika';
export { KreatorSposobOpodatkowania } from './KreatorSposobOpodatkowania';
