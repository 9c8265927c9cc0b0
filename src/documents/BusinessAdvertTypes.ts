/** The adverts for businesses. */
export class BusinessAdvertTypes {
  static readonly FAKTURY_ONLINE = 'faktury_online';
  static readonly LOTWEN = 'lotwen';
  static readonly KSEF = 'ksef';
  static readonly JPK = 'jpk';
  static readonly PATRONITE = 'patronite';
}
