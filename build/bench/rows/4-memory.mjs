/**
 * Reads the used script heap half a second after the first screen, collecting garbage first so
 * that unreachable objects don't count.
 */
export default {
  title: 'Memory after start',
  unit: 'MB',
  async measure(visit) {
    const { page, session, close } = await visit();
    await page.waitForTimeout(500);
    await session.send('HeapProfiler.collectGarbage');
    const { usedSize } = await session.send('Runtime.getHeapUsage');
    await close();
    return usedSize / 1e6;
  },
};
