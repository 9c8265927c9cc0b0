import { host } from '#settings/host';

// The pages of the tests stand below paths of their own.
host.installation = { services: location.origin };
