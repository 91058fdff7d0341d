/** A row of the bench: flings through 5,000 transactions in the page that `transaction-list.ts` makes. */
export const title = 'longest task while 5,000 rows scroll';
export const unit = 'ms';
export const limit = 50;

/** The longest task in ms; 0 when none was long enough to be told of. */
export async function measure(page) {
  await page.setViewportSize({ width: 390, height: 844 });
  await page.locator('kit-item').first().waitFor();
  await page.waitForTimeout(500);
  return page.evaluate(async () => {
    const tasks = [0];
    const watch = new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration)));
    watch.observe({ type: 'longtask' });
    const list = document.querySelector('cdk-virtual-scroll-viewport');
    const end = list.scrollHeight - list.clientHeight;
    for (let frame = 0; frame <= 300; frame++) {
      list.scrollTop = (end * frame) / 300;
      await new Promise(requestAnimationFrame);
    }
    await new Promise((done) => setTimeout(done, 200)); // they are told of late
    return Math.round(Math.max(...tasks));
  });
}
