/** Where JPK files are made and sent: the values of the setting `JPK_ONLINE_DESKTOP`. */
export class AvailableJPKApps {
  static readonly DESKTOP = 'desktop';
  static readonly ONLINE = 'online';
}
