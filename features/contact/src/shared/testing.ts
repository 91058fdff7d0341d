import { vi } from 'vitest';

/** Without a layout a list draws no rows, and nothing tells that its end is in sight. */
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

/** Another page has covered it meanwhile. */
export function comeBackTo(page: HTMLElement): void {
  for (const name of ['ionViewDidEnter', 'ionViewWillLeave', 'ionViewDidEnter'])
    page.dispatchEvent(new CustomEvent(name));
}
