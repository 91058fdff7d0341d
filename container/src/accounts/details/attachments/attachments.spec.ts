import { Component, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { PdfViewerService, ScreenOrientationService } from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { BehaviorSubject } from 'rxjs';
import { afterEach, expect, it, vi } from 'vitest';
import { microKey, type TransactionEntity, TransactionKind } from '../../contract';
import { TransactionDetailsActions } from '../contract';
import { transactionDetailsReducer } from '../transaction-details.reducer';
import { AttachmentRotation } from './attachment-rotation';
import { TransactionAttachmentMessageComponent } from './transaction-attachment-message.component';

afterEach(() => vi.restoreAllMocks());

it.each([
  ['grows to a readable size only', 10, 700, 16, 10],
  ['shrinks to the width', 40, 330, 13.6, 40],
  ['breaks its lines when it would get too small', 80, 300, 8, 61],
])('an attached text %s', async (_name, length, width, fontSize, longestLine) => {
  TestBed.configureTestingModule({ providers: [provideKitTesting(), provideTranslateService()] });
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(width);
  const fixture = TestBed.createComponent(TransactionAttachmentMessageComponent);
  const sizes: number[] = [];
  fixture.componentInstance.fontSizeChange.subscribe((size) => sizes.push(size));
  fixture.componentRef.setInput('message', 'x'.repeat(length));
  await fixture.whenStable();
  const block: HTMLElement = fixture.nativeElement.querySelector('pre');
  expect(sizes).toEqual([fontSize]);
  expect(Math.max(...block.textContent.split('\n').map((line) => line.length))).toBe(longestLine);
});

@Component({ template: '', providers: [AttachmentRotation] })
class PageComponent {
  readonly rotation = inject(AttachmentRotation);
}

it('shows the attached text over the whole screen while the phone is turned', () => {
  const orientation$ = new BehaviorSubject('portrait-primary');
  const orientationLocked$ = new BehaviorSubject(true);
  const orientation = {
    isOrientationLockSupported: true,
    orientation$,
    orientationLocked$,
    lock: () => orientationLocked$.next(true),
    unlock: () => orientationLocked$.next(false),
  };
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms: ['hybrid'] }),
      provideTranslateService(),
      provideStore({ [microKey]: combineReducers({ transactions: transactionDetailsReducer }) }),
      { provide: ScreenOrientationService, useValue: orientation },
      { provide: PdfViewerService, useValue: { isPdfShown: () => new BehaviorSubject(false) } },
    ],
  });
  const store = TestBed.inject(Store);
  TestBed.createComponent(PageComponent);
  const isShown = () => !!document.querySelector('tmq-transaction-attachment-message-landscape');
  orientation$.next('landscape-primary');
  expect(isShown()).toBe(false);

  const transaction: TransactionEntity = {
    id: 'bill',
    postingId: 'bill',
    type: TransactionKind.booked,
    text: '',
    date: { epoch: 0, utc: '' },
    amount: { amount: 1, currencyCode: 'DKK' },
  };
  store.dispatch(TransactionDetailsActions.initializeInternal({ transactionId: 'bill' }));
  const details = { ...transaction, detailLines: [], attachment: { message: 'Text' } };
  store.dispatch(TransactionDetailsActions.transactionDetailsResponse({ details }));
  expect(isShown()).toBe(true);
  orientation$.next('portrait-primary');
  expect(isShown()).toBe(false);
});
