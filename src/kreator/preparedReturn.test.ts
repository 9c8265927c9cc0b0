import { expect, test, vi } from 'vitest';
import { FaultVO } from '#lib/FaultVO';
import { fetchPart } from '#lib/late';
import { DaneKreatora } from '#pit/DaneKreatora';
import { ports } from './ports';
import { load } from './preparedReturn';

test('an import that cannot be fetched is a fault that the user is told of', async () => {
  vi.spyOn(window, 'fetch').mockRejectedValue(new TypeError('Failed to fetch'));
  const isGone = () => fetchPart<null>(() => Promise.reject(new TypeError('Failed to fetch')));
  vi.spyOn(ports, 'preparedReturnOperation').mockImplementation(isGone);
  const fault = await load({ dane: new DaneKreatora('2023', 1, true) } as never).catch((reason) => reason);
  expect(fault).toMatchObject({ status: FaultVO.STATUS_SERVICE_UNAVAILABLE, showError: true });
});
