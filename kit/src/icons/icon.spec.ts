/*
 * Tests `kit-icon` together with the registry, the loading of the kit's icons and the parsing of
 * SVG, by looking at the elements that end up in the host. Network requests are replaced by a
 * stubbed `fetch`. The caches for drawings and addresses belong to their module, not to `TestBed`,
 * so they can outlive a single test.
 */
import { TestBed } from '@angular/core/testing';
import { afterEach, expect, it, vi } from 'vitest';
import { KitIcon } from './icon';
import { IconRegistryService } from './icon-registry.service';
import { loadOwnIcons } from './own-icons';

const square = '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 24 24"><path d="M4 4h16v16H4z"/></svg>';

/**
 * Inputs left out stay undefined. A drawing that has to be fetched may still be missing on return,
 * so such tests go on with `vi.waitFor`.
 */
async function draw(inputs: { name?: string; customName?: string }) {
  const fixture = TestBed.createComponent(KitIcon);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  return { fixture, host: fixture.nativeElement as HTMLElement };
}

afterEach(() => vi.unstubAllGlobals());

it.each([
  ['markup', square],
  ['a data address', `data:image/svg+xml;utf8,${square}`],
  ['an encoded data address', `data:image/svg+xml,${encodeURIComponent(square)}`],
  ['a base64 data address', `data:image/svg+xml;base64,${btoa(square)}`],
  ['an address', 'assets/icons/square.svg'],
])('draws a registered icon given as %s', async (_, svg) => {
  // Just the last case, the plain address, gets as far as `fetch`; the others are decoded locally.
  vi.stubGlobal('fetch', async () => new Response(square));
  TestBed.inject(IconRegistryService).addIcons([{ name: 'square', svg }]);
  const { host } = await draw({ customName: 'square' });
  await vi.waitFor(() => expect(host.querySelector('path')?.getAttribute('d')).toBe('M4 4h16v16H4z'));
});

it('shows a registered icon instead of a built-in one, and nothing for unknown names', async () => {
  // Loaded first, so that `home` has its drawing at once and an empty host below can't merely mean
  // that loading is unfinished.
  await loadOwnIcons();
  const registry = TestBed.inject(IconRegistryService);
  const { host: home } = await draw({ name: 'home', customName: 'late' });
  const own = home.innerHTML;
  expect(own).toContain('<svg');
  registry.addIcons([{ name: 'late', svg: square }]);
  await vi.waitFor(() => expect(home.innerHTML).not.toBe(own));
  // `constructor` exists on every plain object's prototype, and `home` is a kit icon but not a
  // registered one.
  for (const inputs of [{ name: 'none' }, { name: 'constructor' }, { customName: 'home' }, {}])
    expect((await draw(inputs)).host.childElementCount).toBe(0);
});

it('removes scripts, styles and event handlers from an icon', async () => {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" onload="x()"><style>p{}</style><script>x()</script><g onclick="x()"/></svg>`;
  TestBed.inject(IconRegistryService).addIcons([{ name: 'loud', svg }]);
  const { host } = await draw({ customName: 'loud' });
  expect(host.innerHTML).toBe('<svg xmlns="http://www.w3.org/2000/svg"><g></g></svg>');
});

it('shows the icon that was set last, even if an earlier one is loaded later', async () => {
  // Keeps the resolver of each request by address, so the test decides the order of the replies.
  const answers: Record<string, (response: Response) => void> = {};
  vi.stubGlobal('fetch', (address: string) => new Promise((resolve) => (answers[address] = resolve)));
  TestBed.inject(IconRegistryService).addIcons([
    { name: 'slow', svg: 'slow.svg' },
    { name: 'quick', svg: 'quick.svg' },
  ]);
  const { fixture, host } = await draw({ customName: 'slow' });
  fixture.componentRef.setInput('customName', 'quick');
  await fixture.whenStable();
  answers['quick.svg']!(new Response(square));
  await vi.waitFor(() => expect(host.innerHTML).toContain('M4 4'));
  answers['slow.svg']!(new Response(square.replace('M4 4', 'M9 9')));
  // Lets the late reply pass through its promise chain; without this wait the check would run
  // before it could replace the picture.
  await new Promise((resolve) => setTimeout(resolve));
  expect(host.innerHTML).toContain('M4 4');
});
