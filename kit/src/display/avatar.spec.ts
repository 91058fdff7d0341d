/*
 * Checks what ends up in the DOM and not the signals behind it. The table takes
 * `AdvisorAvatarComponent` through its choices of picture, initial and logo, and the last test
 * covers a failed load in `KitAvatar` itself. Inputs are set first and `whenStable` is awaited
 * before reading, since the view is rendered only then.
 */
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { AdvisorAvatarComponent } from './advisor-avatar';
import { KitAvatar } from './avatar';

it.each([
  ['a picture', { imageUrl: 'mette.jpg', name: 'Mette' }, 'img:mette.jpg'],
  ['an initial without a picture', { imageUrl: ' about:blank ', name: 'mette' }, 'M'],
  ['an initial for a customer too', { isCustomer: true, name: 'øjvind' }, 'Ø'],
  ['the logo of an organisation', { isOrganization: true, imageUrl: 'x.jpg', name: 'Mirenta' }, 'logo'],
  ['the logo when nothing is known', { imageUrl: null, name: null }, 'logo'],
  ['a picture for an unknown customer', { isCustomer: true }, 'img:assets/images/camera-logo.jpg'],
])('shows %s', async (_, inputs, shown) => {
  const fixture = TestBed.createComponent(AdvisorAvatarComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  const picture = host.querySelector('img')?.getAttribute('src');
  // Folds the three outcomes into one string: a picture gets the prefix `img:`, otherwise text
  // counts, and the logo is looked for only if there is no text.
  expect(picture ? `img:${picture}` : host.textContent.trim() || (host.querySelector('.is-logo') && 'logo')).toBe(
    shown,
  );
});

it("shows the text if the picture can't be loaded, until it gets another picture", async () => {
  const fixture = TestBed.createComponent(KitAvatar);
  fixture.componentRef.setInput('imageSrc', 'gone.jpg');
  fixture.componentRef.setInput('text', 'ML');
  await fixture.whenStable();
  const host = fixture.nativeElement as HTMLElement;
  // Sent by hand, so no real request has to fail. The handler stores 'gone.jpg' in `missing`, and
  // the template moves on to the text.
  host.querySelector('img')!.dispatchEvent(new Event('error'));
  await fixture.whenStable();
  expect(host.textContent.trim()).toBe('ML');
  // `missing` still holds 'gone.jpg', but the new address differs from it, so the picture is shown
  // without a reset.
  fixture.componentRef.setInput('imageSrc', 'new.jpg');
  await fixture.whenStable();
  expect(host.querySelector('img')!.getAttribute('src')).toBe('new.jpg');
});
