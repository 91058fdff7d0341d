/*
 * Checks that the mock page gives a single result. It clicks the rendered buttons and records
 * through a spy what reaches the store.
 */
import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { provideKitTesting, provideModal } from '@tx-q7700/kit/testing';
import { expect, test, vi } from 'vitest';
import { SignActions } from '../contract';
import { SignMockComponent } from './sign-mock.component';

test('returns one result, even if several buttons are pressed while the page closes', () => {
  TestBed.configureTestingModule({ providers: [provideKitTesting(), provideModal({}), provideStore()] });
  const dispatch = vi.spyOn(TestBed.inject(Store), 'dispatch');
  const fixture = TestBed.createComponent(SignMockComponent);
  fixture.componentRef.setInput('signId', 'id');
  fixture.detectChanges();
  const [sign, fail] = fixture.nativeElement.querySelectorAll('button');
  // The second and third click must do nothing. The expected list has one call, so a further
  // dispatch would fail the test.
  for (const button of [sign, sign, fail]) button.click();
  expect(dispatch.mock.calls).toMatchObject([[{ type: SignActions.completed.type }]]);
});
