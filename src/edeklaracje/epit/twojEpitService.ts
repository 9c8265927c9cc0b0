import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';
import { base64encode } from '#util/conversions';
import type { ImportRequest, PreparedReturnService, ServiceEntry } from './PreparedReturnService';

/** The server itself reads the prepared return. */
export const twojEpitService: PreparedReturnService = {
  twojEpitInit({ malzonek, podatnik, ...manner }: ImportRequest, token: string) {
    const request = { ...manner, podatnikInput: podatnik.serialize(), malzonekInput: malzonek.serialize(), extraData: null };
    const data = new FormData();
    data.append('data', base64encode(JSON.stringify(request)));
    data.append('token', token);
    return load<{ id: string }>('/epit/init', data);
  },
  // Whoever tries again asks for the same job.
  twojEpitUpdate: (id: string, token: string) => load<ServiceEntry[]>(`/epit/update?id=${id}&token=${token}`),
};

function load<R>(path: string, data?: FormData): Promise<R> {
  // Only the import asks whether to begin again.
  const silentFail = data !== undefined;
  return BaseService.load(Config.BRISKO_SERVER_URL + path, { data, absoluteUrl: true, autoWaitTime: 0, silentFail });
}
