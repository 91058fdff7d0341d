import { accountsRow } from '../see-accounts.mjs';

export default accountsRow('Accounts in sight on a slow line, with an empty cache', { hasCache: false });
