import { expect, test, vi } from 'vitest';
import { FaultVO } from '#lib/FaultVO';
import { DaneKreatora } from '#pit/DaneKreatora';
import { ports } from './ports';
import { load } from './preparedReturn';

test('an import that cannot be fetched is a fault that the user is told of', async () => {
  vi.spyOn(ports, 'preparedReturnOperation').mockRejectedValue(new TypeError('Failed to fetch'));
  const fault = await load({ dane: new DaneKreatora('2023', 1, true) } as never).catch((reason) => reason);
  expect(fault).toMatchObject({ status: FaultVO.STATUS_SERVICE_UNAVAILABLE, showError: true });
});
