import { expect, test, vi } from 'vitest';
import { FaultVO } from '#lib/FaultVO';
import { BaseService } from '#net/BaseService';
import { DriveBaseOperation } from './DriveBaseOperation';

test.each([
  [
    { message: 'Nie założono konta.', errors: { email: ['Zajęty.', 'Za długi.'], pass: 'Za krótkie.' } },
    'Nie założono konta (zajęty,za długi, za krótkie).',
  ],
  [{ message: 'Konto jest zablokowane.', errors: null }, 'Konto jest zablokowane.'],
  [{ message: null, errors: null }, 'Brak uprawnień do wykonania tej czynności'],
])('of the refusal %j the user reads what it says', async (response, message) => {
  vi.spyOn(BaseService, 'load').mockRejectedValue(new FaultVO(403, '', { response }));
  await expect(new DriveBaseOperation('/api/x').asyncExecute()).rejects.toMatchObject({ status: 403, message });
});
