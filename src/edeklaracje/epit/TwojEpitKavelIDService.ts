import type { EdeklaracjeSettings } from '#model/EdeklaracjeSettings';
import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';
import { RecordTree } from '#util/RecordTree';
import { ArgsObject } from '../assistant/ArgsObject';
import { KavelID } from '../assistant/KavelID';
import { argsOf } from './inputsOf';
import type { ImportRequest, PreparedReturnService, ServiceEntry } from './PreparedReturnService';

/**
 * Has the assistant read the prepared return without a line to it: an address starts it, and the server tells how it gets on.
 */
export class TwojEpitKavelIDService implements PreparedReturnService {
  private _args: ArgsObject | null = null;
  private _request: ImportRequest | null = null;

  constructor(private readonly _settings: EdeklaracjeSettings | null = null) {}

  async twojEpitInit(request: ImportRequest): Promise<{ id: string }> {
    this._request = request;
    this._args = ArgsObject.ofPortal(...argsOf(request.podatnik), ...argsOf(request.malzonek), '', '');
    await KavelID.launchURLProtocol(this._args);
    return { id: this._args.onlineID };
  }

  twojEpitUpdate(id: string, token: string): Promise<ServiceEntry[]> {
    const { malzonek, malzonekOnly, podatnik, sposobOpodatowania } = this._request!;
    const { functionArg, onlineCryptKey } = this._args!;
    const query = new URLSearchParams({
      id,
      token,
      action: functionArg,
      onlineCryptKey,
      malzonekOnly: String(malzonekOnly),
      typAutoryzacjiPodatnik: String(podatnik.typAutoryzacji),
      typAutoryzacjiMalzonek: String(malzonek.typAutoryzacji),
      sposobOpodatowania: String(sposobOpodatowania),
    });
    const data = this._settings && new FormData();
    data?.append(
      'extraData',
      RecordTree.printXML(RecordTree.buildXML(this._settings!.serializeToXML(['form', 'actualRecord']), 'extraData')),
    );
    const options = { absoluteUrl: true, autoWaitTime: 0, ...(data && { data }) };
    return BaseService.load(`${Config.BRISKO_SERVER_URL}/epit/updatekavelid?${query}`, options);
  }
}
