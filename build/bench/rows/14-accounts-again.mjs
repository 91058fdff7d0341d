import { accountsRow } from '../see-accounts.mjs';

export default accountsRow('Accounts in sight on a slow line, in a new tab', { hasCache: true });
