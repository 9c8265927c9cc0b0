import { onTestFinished, vi } from 'vitest';
import { ActionCommands } from '#actions/ActionCommands';
import { DataService } from '#data/DataService';
import { DBUser } from '#data/DBUser';
import { DriveManager } from '#data/DriveManager';
import { Config } from '#settings/Config';
import { DriveDataService } from './DriveDataService';

type Answer = unknown | ((fields: Record<string, any>) => unknown);

/** The forms edition with somebody signed in to a drive, which answers by path, and notes what it is asked; all until the test ends. */
export function openDrive(answers: Record<string, Answer>) {
  const { APP_TYPE } = Config;
  const { CURRENT_SERVICE, CURRENT_SERVICE_TYPE, SERVICES } = DataService;
  const { i: manager } = DriveManager;
  onTestFinished(() => {
    Config.APP_TYPE = APP_TYPE;
    Object.assign(DataService, { CURRENT_SERVICE, CURRENT_SERVICE_TYPE, SERVICES });
    DriveManager.i = manager;
  });
  DataService.SERVICES = { ...SERVICES };
  Config.APP_TYPE = Config.APP_TYPE_BRISKO;
  new DriveManager().user = Object.assign(new DBUser(), { email: 'szef@a.pl' });
  const service = new DriveDataService();
  DataService.addService(service, DataService.DB_DRIVE, true);
  vi.spyOn(ActionCommands, 'handleServiceFault').mockReturnValue();
  const asked: [path: string, fields: Record<string, any>][] = [];
  vi.spyOn(window, 'fetch').mockImplementation(async (url, { body } = {}) => {
    const path = new URL(String(url), location.href).pathname.replace(/^.*(?=\/api\/)/, '');
    const fields: Record<string, any> = body instanceof FormData ? Object.fromEntries(body) : JSON.parse(String(body ?? '{}'));
    for (const name of ['data', 'params']) if (fields[name]) fields[name] = JSON.parse(fields[name]);
    asked.push([path, fields]);
    const answer = answers[path];
    const given = typeof answer === 'function' ? await answer(fields) : answer;
    return given instanceof Response ? given : Response.json(given ?? {});
  });
  return { asked, service };
}
