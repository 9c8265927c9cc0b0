import { FaultVO } from '#lib/FaultVO';
import { BaseService } from '#net/BaseService';
import { Config } from '#settings/Config';
import { features } from '#settings/features';
import { Version } from '#settings/Version';
import { MD5Util } from '#util/MD5Util';
import { answerKey, findAnswer, keepAnswer } from './answerCache';

/** What a relay says when the portal refuses for good, such as for wrong data of the taxpayer. */
const FINAL_REFUSALS = [2, 4, 11, 12];

interface PortalFault {
  status: number;
  errorMessage?: string;
}

/** What the tax administration's portal knows of a return, asked through a relay. */
export async function loadFromPortal(input: unknown): Promise<any> {
  const args = [input];
  const text = JSON.stringify(args);
  const key = answerKey('pfrLoad', text);
  const answer = findAnswer<string>(key) ?? (await askRelay(args, text));
  const outcome = findOutcome(answer);
  const { fault } = outcome ?? {};
  if (outcome && (!fault || FINAL_REFUSALS.includes(fault.status))) keepAnswer(key, answer);
  if (fault) throw new FaultVO(fault.status, fault.errorMessage, fault);
  if (!outcome) throw new FaultVO(100, 'Nieznany błąd wczytywania danych z Portalu Podatkowego (PFR)');
  return outcome.args[0];
}

function askRelay(args: unknown[], text: string): Promise<string> {
  const command = {
    type: 'cmd',
    name: 'loadData',
    args,
    hash: MD5Util.getMD5(text + features.keys.portalRelay),
    engineVersion: Version.currentEngineVersion,
    version: Version.getFullVersion(),
  };
  const relays = features.portalRelays;
  return BaseService.load(relays[Config.PFR_INDEX++ % relays.length], {
    data: JSON.stringify(command),
    absoluteUrl: true,
    responseType: 'text',
    retriedCount: 1,
    autoWaitTime: 1000,
    waitTitle: [
      'Wczytywanie Portalu Podatkowego (PFR)',
      'Przekazywanie danych autoryzacyjnych',
      'Wczytywanie danych deklaracji z PFR 1/2',
      'Wczytywanie danych deklaracji z PFR 2/2',
    ],
  });
}

/** The message that ends an answer: the data or a refusal. Each stands on a line of its own, among others. */
function findOutcome(answer: string): { args: any[]; fault?: PortalFault } | undefined {
  for (const line of answer.split(/[\r\n]+/)) {
    try {
      const message = JSON.parse(line);
      if (message.type === 'cmd' && message.name === 'loadDataResponse') return { args: message.args };
      if (message.type === 'err' && message.fault) return message;
    } catch {
      // Lines between are no messages.
    }
  }
}
