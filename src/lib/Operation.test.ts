import { expect, test, vi } from 'vitest';
import { FaultVO } from './FaultVO';
import { Operation } from './Operation';
import { OperationEvent } from './OperationEvent';

/** Notes every way in which the end of an operation is told. */
function watch(operation: Operation): string[] {
  const told: string[] = [];
  operation.resultFunction = (result) => told.push(`result function ${result}`);
  operation.faultFunction = (fault) => told.push(`fault function ${fault.status}`);
  operation.addEventListener(OperationEvent.OPERATION_RESULT, (event: OperationEvent) => told.push(`event ${event.result}`));
  operation.addEventListener(OperationEvent.OPERATION_FAULT, (event: OperationEvent) =>
    told.push(`event ${event.fault?.status}`),
  );
  return told;
}

class Work extends Operation {
  constructor(private readonly work: (operation: Operation) => void | Promise<void>) {
    super();
  }

  override execute() {
    return this.work(this);
  }
}

test('only the first end counts', async () => {
  const operation = new Work(({ applyResult, applyFault }) => {
    applyResult('done');
    applyFault('too late');
    applyResult('again');
  });
  const told = watch(operation);
  expect(await operation.asyncExecute()).toBe('done');
  expect(told).toEqual(['result function done', 'event done']);
  expect(operation.fault).toBeUndefined();
});

test.each([
  ['throws at once', () => raise(new Error('broken')), 501],
  ['rejects', () => Promise.reject(new Error('broken')), 501],
  ['cannot fetch a part of the application', () => import(/* @vite-ignore */ `${location.origin}/nowhere.js`), 503],
  ['is cancelled', (operation: Operation) => operation.applyCancel(), FaultVO.STATUS_CANCELLED],
  ['fails without a value', (operation: Operation) => operation.applyFault(null), FaultVO.STATUS_INTERNAL_SERVER_ERROR],
  ['throws a fault', () => raise(new FaultVO(404)), FaultVO.STATUS_NOT_FOUND],
])('an operation that %s ends with a fault', async (_, work, status) => {
  const operation = new Work(work);
  const told = watch(operation);
  await expect(operation.asyncExecute()).rejects.toMatchObject({ status });
  expect(told).toEqual([`fault function ${status}`, `event ${status}`]);
});

test('an owner who fails on the result hears of a fault', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const operation = new Work(({ applyResult }) => applyResult('done'));
  const told = watch(operation);
  operation.resultFunction = () => raise(new Error('broken'));
  await expect(operation.asyncExecute()).rejects.toMatchObject({ status: 501 });
  expect(told).toEqual(['fault function 501', 'event 501']);
});

test('nobody hears of an interrupted operation', () => {
  const operation = new Operation();
  const told = watch(operation);
  operation.interrupt();
  operation.applyResult('done');
  operation.applyFault();
  expect(told).toEqual([]);
});

test('a fault takes the usual message of its status and reads errors', () => {
  expect(new FaultVO(404).message).toBe('Nie znaleziono elementu');
  expect(new FaultVO(404, 'Brak pliku').message).toBe('Brak pliku');
  expect(new FaultVO(FaultVO.STATUS_CANCELLED).message).toBe('');
  expect(new FaultVO(500, 'Błąd', { a: 1 }).getInfo()).toBe('500, Błąd, {"a":1}');

  expect(FaultVO.parseError(Object.assign(new Error('x'), { status: 403 }))).toMatchObject({ status: 403, message: 'x' });
  expect(FaultVO.parseError(new Error('x'))).toMatchObject({ status: 400 });
  expect(FaultVO.parseError('x')).toBeNull();
});

function raise(error: unknown): never {
  throw error;
}
