/**
 * Returns the transferred script bytes that `visit` counted, in units of 1,000 bytes.
 */
export default {
  title: 'Script until the first screen (gzip)',
  unit: 'kB',
  async measure(visit) {
    const { scriptBytes, close } = await visit();
    await close();
    return scriptBytes / 1000;
  },
};
