import { BindableObject } from '#data/BindableObject';

/** What work in a country is allowed for a day and a night, in the country's currency. */
export class KrajDieta extends BindableObject {
  constructor(
    public title = '',
    public id = '',
    public waluta = '',
    public dieta = 0,
    public nocleg = 0,
  ) {
    super();
    this._xmlType = 'com.kavel.importer.KrajDieta';
  }
}
