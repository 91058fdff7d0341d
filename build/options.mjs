import { parseArgs } from 'node:util';

/**
 * The options of `npm start`, `npm run dev` and `npm run build`. The build reads them from environment variables while
 * it loads, so import this file first.
 */
function readOptions() {
  const options = {
    bank: { type: 'string' },
    environment: { type: 'string' },
    phone: { type: 'boolean' },
    port: { type: 'string' },
  };
  try {
    const { values } = parseArgs({ options });
    if (values.port && !Number(values.port)) throw new Error(`"${values.port}" is not a port number`);
    return values;
  } catch ({ message }) {
    console.error(`${message.split('. ')[0]}. The options are --${Object.keys(options).join(', --')}.`);
    process.exit(1);
  }
}

const { bank, environment, phone, port: portText } = readOptions();
// Passes an empty name on as well, for example from an unset variable of a script: the build then reports it as
// unknown.
if (bank !== undefined) process.env.BANK = bank;
if (environment !== undefined) process.env.ENVIRONMENT = environment;
if (phone) process.env.PHONE = '1';
export const port = portText && Number(portText);
