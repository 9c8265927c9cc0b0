import { driveServer } from './drive/driveServer';
import { accountServer } from './drive/userRoutes';
import { preparedReturns } from './epit/preparedReturns';
import { gateway } from './gateway/gateway';
import { logServer } from './log/logServer';
import { formDescriptions } from './product/formDescriptions';
import { packages, pagePictures } from './product/packages';
import { businessRegister, courtRegister } from './registers/businessRegister';
import { employersForms } from './registers/employersForms';
import { centralBank, rateTables } from './registers/exchangeRates';
import { organisationDirectory, organisationLogo, organisations } from './registers/organisations';
import { postCodes } from './registers/postCodes';
import { whiteList } from './registers/whiteList';
import { consents } from './secure/consents';
import { mails } from './secure/mails';
import { serviceFiles, unpublishedForms } from './secure/serviceFiles';
import type { Service } from './server/createServer';
import { pages } from './site/pages';
import { payments } from './site/payments';

/** The outside servers that this machine answers for, by the address they are mounted at. The product server has threads of its own. */
export const services: Record<string, Service> = {
  '/': pages,
  '/api/epit': preparedReturns,
  '/api/utils': businessRegister,
  '/api/zelvo': organisations,
  '/dorvik': employersForms,
  '/drive': driveServer,
  '/gateway': gateway,
  '/konto/api/getFormDesc': formDescriptions,
  '/konto/api/nbp': rateTables,
  '/konto/api/user': accountServer,
  '/log': logServer,
  '/nbp': centralBank,
  '/opp': organisationDirectory,
  '/platnosci': payments,
  '/secure/brisko': mails,
  '/secure/brisko_pobierz_online': unpublishedForms,
  '/secure/files/brisko': serviceFiles,
  '/secure/files/imagecache': pagePictures,
  '/secure/gusapi': courtRegister,
  '/secure/online': organisationLogo,
  '/secure/online/proxy.php': gateway,
  '/secure/services.php': packages,
  '/secure/services/Kody_pocztowe': postCodes,
  '/secure/services/rodo.php': consents,
  '/wl': whiteList,
};
