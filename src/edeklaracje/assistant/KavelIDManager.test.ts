import { strFromU8, unzipSync } from 'fflate';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { KavelIDManager } from './KavelIDManager';

/** A line to an assistant that the test plays. */
class Line {
  static readonly OPEN = 1;
  static all: Line[] = [];
  readyState = 0;
  sent: any[] = [];
  onopen?: () => void;
  onclose?: () => void;
  onmessage?: (event: { data: string }) => void;

  constructor() {
    Line.all.push(this);
    setTimeout(() => {
      this.readyState = Line.OPEN;
      this.onopen?.();
    });
  }

  send(message: any): void {
    this.sent.push(message);
  }

  close(): void {
    this.readyState = 3;
    this.onclose?.();
  }

  answer(index: number, reply: object): void {
    const answer = { ExitCode: 0, OutData: null, OutFileContent: null, RequestId: idOf(this.sent[index]), ...reply };
    this.onmessage?.({ data: JSON.stringify(answer) });
  }
}

const idOf = (message: string) => JSON.parse(message).RequestId;
let manager: KavelIDManager;

beforeEach(async () => {
  Line.all = [];
  vi.stubGlobal('WebSocket', Line);
  vi.spyOn(KavelIDManager, 'RETRY_AFTER', 'get').mockReturnValue(10);
  manager = new KavelIDManager();
  expect(await manager.connect()).toBe(true);
});

afterEach(() => vi.unstubAllGlobals());

test('each reply reaches whoever has asked, in any order; what is none, or comes too late, reaches nobody', async () => {
  const log = vi.spyOn(console, 'log').mockReturnValue();
  const error = vi.spyOn(console, 'error').mockReturnValue();
  const [line] = Line.all;
  const end = new AbortController();
  const [first, second, third] = [manager.ask('a'), manager.ask('b'), manager.ask('c', undefined, end.signal)];
  line.onmessage!({ data: 'oj' });
  line.onmessage!({ data: JSON.stringify({ ExitCode: 0, OutData: 'OK', RequestId: idOf(line.sent[0]) }) });
  line.answer(1, { OutFileContent: 'PESEL 90010112349' });
  line.answer(0, { ExitCode: 7 });
  expect(await Promise.all([first, second])).toMatchObject([{ exitCode: 7 }, { outFileContent: 'PESEL 90010112349' }]);
  end.abort();
  await expect(third).rejects.toMatchObject({ status: 0, message: 'Operacja anulowana przez użytkownika' });
  line.answer(2, {});
  expect(JSON.stringify([log.mock.calls, error.mock.calls])).not.toContain('90010112349');
});

test('what the assistant had no time for while it brings itself up to date is asked again; all else goes with the line', async () => {
  const [line] = Line.all;
  const [again, lost] = [manager.ask('a'), manager.ask('b')];
  line.answer(0, { ExitCode: 426 });
  line.close();
  await expect(lost).rejects.toMatchObject({ status: 400, message: expect.stringContaining('zostało przerwane') });
  await expect.poll(() => Line.all[1]?.sent).toEqual([line.sent[0]]);
  Line.all[1].answer(0, { OutData: 'OK' });
  expect(await again).toMatchObject({ outData: 'OK' });
});

test('an assistant that never gets up to date is not asked for ever', async () => {
  const refused = expect(manager.ask('a')).rejects.toMatchObject({ message: expect.stringContaining('Zainstaluj ją ponownie') });
  for (let time = 0; time < 4; time++) {
    await expect.poll(() => Line.all[time]?.sent.length).toBe(1);
    Line.all[time].answer(0, { ExitCode: 426 });
  }
  await refused;
  expect(Line.all).toHaveLength(4);
});

test('a file goes along in an archive, and what cannot be sent fails at once', async () => {
  void manager.ask('abc', '<a>żółć</a>');
  const message: Uint8Array = Line.all[0].sent[0];
  const head = strFromU8(message.subarray(0, 65), true);
  const id = /^YWJj!request_id!([\dA-F-]{36})_KONIEC_ARGS_$/.exec(head)![1];
  expect(strFromU8(unzipSync(message.subarray(65))[`${id}.xml`])).toBe('<a>żółć</a>');
  await expect(manager.ask('ż')).rejects.toMatchObject({ status: 400 });
});
