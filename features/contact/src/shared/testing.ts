import { vi } from 'vitest';

/**
 * Gives lists a size, because a test has no layout and they would draw no rows. Replaces `IntersectionObserver`, which
 * tests don't have.
 */
export function giveListsRoom(): void {
  for (const size of ['clientHeight', 'offsetHeight'] as const)
    vi.spyOn(HTMLElement.prototype, size, 'get').mockImplementation(function (this: HTMLElement) {
      return this.matches('cdk-virtual-scroll-viewport, .cdk-virtual-scroll-content-wrapper') ? 4000 : 0;
    });
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      observe() {}
      disconnect() {}
    },
  );
}

/** Simulates that another page covered this one, and that the customer comes back. */
export function comeBackTo(page: HTMLElement): void {
  for (const name of ['ionViewDidEnter', 'ionViewWillLeave', 'ionViewDidEnter'])
    page.dispatchEvent(new CustomEvent(name));
}
