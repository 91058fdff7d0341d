/**
 * Returns when `visit` first saw text on a visible page, counted from navigation.
 */
export default {
  title: 'First screen',
  unit: 'ms',
  async measure(visit) {
    const { firstScreen, close } = await visit();
    await close();
    return firstScreen;
  },
};
