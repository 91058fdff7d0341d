/**
 * Passes `slowdown: 4` to `visit`, which throttles the processor before the page loads.
 */
export default {
  title: 'First screen, processor 4 times slower',
  unit: 'ms',
  async measure(visit) {
    const { firstScreen, close } = await visit({ slowdown: 4 });
    await close();
    return firstScreen;
  },
};
