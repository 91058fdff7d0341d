/*
 * Tests a row that gets its checkbox only after the first render. The host's signal adds the
 * checkbox, the row's next content check has to find it, and the assertions then cover its name,
 * the row's class and its clicks.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonCheckbox } from '@ionic/angular';
import { expect, it, vi } from 'vitest';
import { KitItem } from './item';

@Component({
  imports: [IonCheckbox, KitItem],
  template: `
    <kit-item>
      <h3>Dagligvarer</h3>
      @if (isChoosing()) {
        <ion-checkbox slot="end" />
      }
    </kit-item>
  `,
})
class Host {
  readonly isChoosing = signal(false);
}

it("uses the row's text as the name of a checkbox that is added later, and clicks it by a press on the row or by Space", async () => {
  const fixture = TestBed.createComponent(Host);
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  fixture.componentInstance.isChoosing.set(true);
  await fixture.whenStable();
  const checkbox = page.querySelector('ion-checkbox')!;
  // The row sets `aria-labelledby` only once the checkbox has the class `hydrated`, which can come
  // after the fixture is stable, so the name is polled.
  await vi.waitFor(() => {
    const name = page.querySelector(`[id="${checkbox.getAttribute('aria-labelledby')}"]`);
    expect(name?.textContent.trim()).toBe('Dagligvarer');
  });
  expect(page.querySelector('kit-item')!.className).toContain('has-control');
  const pressed = vi.spyOn(checkbox as HTMLElement, 'click');
  page.querySelector('h3')!.click();
  expect(pressed).toHaveBeenCalledOnce();
  // Sent to the checkbox itself, because the row turns Space into a click only if the event's
  // target is an `ion-checkbox`.
  checkbox.dispatchEvent(new KeyboardEvent('keydown', { key: ' ', bubbles: true, cancelable: true }));
  expect(pressed).toHaveBeenCalledTimes(2);
});
