/*
 * Checks that the operation keeps what it has read in the model, and that bad text leaves the
 * model empty. Each test gets a fresh `ZelvoModel`, since the rows live there from one operation
 * to the next.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { AppService } from '#data/AppService';
import { ZelvoModel } from '#settings/ZelvoModel';
import { LoadModelsCSVOperation } from './LoadModelsCSVOperation';

beforeEach(() => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  new ZelvoModel();
});

afterEach(() => {
  ZelvoModel.instance = null;
});

test('reads the file once', async () => {
  const read = vi.spyOn(AppService, 'typesModels').mockResolvedValue('t;table;osoba;osoba;;');
  expect(await new LoadModelsCSVOperation().asyncExecute()).toMatchObject([{ id: 'osoba' }]);
  expect(await new LoadModelsCSVOperation().asyncExecute()).toBe(ZelvoModel.instance!.modelsCSV);
  expect(read).toHaveBeenCalledOnce();
});

test('ends with a fault when the file is damaged', async () => {
  // Without a semicolon the text is a row of one field, hence the 1 in the message.
  vi.spyOn(AppService, 'typesModels').mockResolvedValue('<html>');
  await expect(new LoadModelsCSVOperation().asyncExecute()).rejects.toMatchObject({
    errorMessage: expect.stringContaining('nieprawidłowa liczba kolumn: 1'),
  });
  expect(ZelvoModel.instance!.modelsCSV).toBeNull();
});
