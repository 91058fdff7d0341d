import { parseArgs } from 'node:util';

/**
 * The options that `npm start` and `npm run dev` share. They become environment variables, which the build reads
 * as it loads: import this file first.
 */
const { values } = parseArgs({
  options: { bank: { type: 'string' }, phone: { type: 'boolean' }, port: { type: 'string' } },
});
if (values.bank) process.env.BANK = values.bank;
if (values.phone) process.env.PHONE = '1';
export const port = values.port && Number(values.port);
