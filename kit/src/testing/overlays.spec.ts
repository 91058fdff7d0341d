/*
 * Tests the fakes for overlays from both sides. First, code that calls Overlays is recorded by
 * FakeOverlays, and the test answers in place of the customer. Then a component inside a modal
 * gets a FakeModalRef, which the test tries to close.
 */
import { Component, inject, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular';
import { expect, it } from 'vitest';
import { ModalRef, Overlays } from '../overlays';
import { type FakeModalRef, FakeOverlays, provideKitTesting, provideModal } from './overlays';

@Component({ template: '' })
class Picker {
  readonly accounts = input<string[]>();
  readonly modal = inject(ModalRef);
}

it('records what was shown, and the test can answer', async () => {
  TestBed.configureTestingModule({ providers: provideKitTesting({ platforms: ['hybrid'], width: 390 }) });
  const overlays = TestBed.inject(Overlays);
  const fake = TestBed.inject(FakeOverlays);
  // Both tokens must give the same instance, or the calls made through one wouldn't appear in the
  // records of the other.
  expect(fake).toBe(overlays);

  const chosen = overlays.showModal<string>({ component: Picker }).closed;
  await fake.modals[0].ref.close('salary');
  expect(await chosen).toBe('salary');

  const confirmed = overlays.showAlert({ okBtn: 'Slet' });
  const action = overlays.showActionSheet({ items: [{ id: 'block', text: 'Spær' }], cancelBtn: 'Fortryd' });
  // Each call is recorded at once, so it can be answered before its promise is awaited. The sheet
  // is answered by id but resolves to the whole item.
  fake.alerts[0].answer(true);
  fake.actionSheets[0].choose('block');
  expect([await confirmed, (await action)?.text]).toEqual([true, 'Spær']);

  expect(TestBed.inject(Platform).is('hybrid')).toBe(true);
  // The width of 390 px is below the minimum of 768 px in the query.
  expect(matchMedia('(min-width: 768px)').matches).toBe(false);
});

it('provides a modal to the content, and the test can try to close it', async () => {
  TestBed.configureTestingModule({ providers: provideModal({ accounts: ['a'] }) });
  const modal = TestBed.createComponent(Picker).componentInstance.modal as FakeModalRef;
  expect(modal.componentProps).toEqual({ accounts: ['a'] });
  // Anything but true keeps the modal open, here the texts of a question.
  modal.canDismiss = () => ({ title: 'Kassér?', okBtn: 'Kassér' });
  expect(await modal.dismiss()).toEqual({ title: 'Kassér?', okBtn: 'Kassér' });
  expect(modal.isClosed).toBe(false);
  // Without canDismiss the answer counts as true, so the modal closes.
  modal.canDismiss = undefined;
  await modal.dismiss();
  expect(modal.isClosed).toBe(true);
});
