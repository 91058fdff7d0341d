/*
 * Renders two pages of toggles for testers against stubbed services and checks what each shows and
 * what it writes back. Both tests build their component through one helper, which waits for the
 * first render. The providers have to be configured before that helper runs, since the test module
 * is fixed once a component is created.
 */
import type { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, map, of } from 'rxjs';
import { expect, test, vi } from 'vitest';
import { CONTAINER_SDK_CONFIG, ContainerFeatureTogglingService, ContainerOpsToggleStrategy } from '../../host';
import { FeatureTogglesComponent } from './feature-toggles.component';
import { OpsTogglesComponent } from './ops-toggles.component';

async function show(component: Type<unknown>) {
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  return {
    page,
    settle: () => fixture.whenStable(),
    all: <T extends HTMLElement>(selector: string) => [...page.querySelectorAll<T>(selector)],
  };
}
/**
 * Only the event is sent; the control's own property stays as it was, so a later change of it must
 * come from the page.
 */
const change = (control: HTMLElement, detail: object) =>
  control.dispatchEvent(new CustomEvent('ionChange', { detail }));

test('a tester switches features on this device and resets them', async () => {
  const toggles = new BehaviorSubject<Record<string, boolean>>({ one: true });
  // Writes go back into the subject, so the page sees its own change the way it would see a stored
  // one.
  const toggling = {
    clearDeviceToggles: vi.fn(() => toggles.next({ one: true })),
    getFeatureToggles: () => toggles,
    getTogglableFeatures: () =>
      of(['one', 'two'].map((featureId) => ({ featureId, title: `Feature ${featureId}`, description: '' }))),
    // Only the first feature counts here: it starts as true, so false means that it was switched
    // on this device.
    hasDeviceToggles: () => toggles.pipe(map(({ one }) => !one)),
    toggleFeature: vi.fn((key: string, enabled: boolean) => toggles.next({ ...toggles.value, [key]: enabled })),
  };
  TestBed.configureTestingModule({ providers: [{ provide: ContainerFeatureTogglingService, useValue: toggling }] });
  const { all, page, settle } = await show(FeatureTogglesComponent);
  const reset = page.querySelector('button')!;
  const [one, two] = all<HTMLIonToggleElement>('ion-toggle');
  expect(all('h3').map((title) => title.textContent)).toEqual(['Feature one', 'Feature two']);
  // Nothing is stored for the second feature, so its property is undefined and not false.
  expect([one.checked, two.checked, reset.disabled]).toEqual([true, undefined, true]);

  change(one, { checked: true });
  // The feature is on already, so an event that says so again must not be written.
  expect(toggling.toggleFeature).not.toHaveBeenCalled();
  change(one, { checked: false });
  await settle();
  expect(toggling.toggleFeature.mock.calls).toEqual([['one', false]]);
  expect([one.checked, reset.disabled]).toEqual([false, false]);
  reset.click();
  await settle();
  expect([one.checked, reset.disabled]).toEqual([true, true]);
});

test('a tester can override each operations notice, and none is listed twice', async () => {
  const overrideChoices = [{ title: 'No override' }, { title: 'Closed', value: 'blocking' }];
  const setOverride = vi.fn();
  const notices = {
    // One notice has a known override, one has a value that is no choice, and the first has none.
    getFeatureStatusOverride: (key: string) => of({ b: 'blocking', c: 'unknown' }[key]),
    // The notice b is in the manifest and in the configuration below, so the merged, sorted list
    // is a, b, c.
    getManifestToggleConfiguration: () => of({ c: {}, b: {} }),
    overrideChoices,
    setOverride,
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: ContainerOpsToggleStrategy, useValue: notices },
      { provide: CONTAINER_SDK_CONFIG, useValue: of({ opsToggling: { toggles: { b: {}, a: {} } } }) },
    ],
  });
  const { all } = await show(OpsTogglesComponent);
  const selects = all<HTMLIonSelectElement>('ion-select');
  expect(all('h3').map((key) => key.textContent)).toEqual(['a', 'b', 'c']);
  // A missing override matches the choice without a value, while 'unknown' matches none and leaves
  // the select empty.
  expect(selects.map(({ value }) => value)).toEqual([...overrideChoices, undefined]);
  // The select holds the whole choice, but only its value goes to the service.
  change(selects[0], { value: overrideChoices[1] });
  expect(setOverride.mock.calls).toEqual([['a', 'blocking']]);
});
