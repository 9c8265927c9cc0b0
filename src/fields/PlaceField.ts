import { FieldTypes } from './FieldTypes';
import { TerritoryField } from './TerritoryField';

/** A town or a village. */
export class PlaceField extends TerritoryField {
  /** The one that has given its name to the commune before it in the form comes first: of the others nobody knows where they lie. */
  override arrangeChoices(places: any[]): any[] {
    // "Augustów (gm. wiejska)"
    const name = this._findBefore(FieldTypes.GMINA)?.replace(/ \(.*/, '');
    const seat = places.find(({ title }) => title === name);
    return seat ? [seat, ...places.filter((place) => place !== seat)] : places;
  }
}
