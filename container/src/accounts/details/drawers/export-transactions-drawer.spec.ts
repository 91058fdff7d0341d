import { TestBed } from '@angular/core/testing';
import { combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, it } from 'vitest';
import { GeneralErrorHandlerService } from '../../../core';
import { microKey, TransactionSearchActions } from '../../contract';
import { ExportTransactionsService } from '../../requests/export-transactions.service';
import { emptySearchInput } from '../../store/initial-state';
import { transactionsSearchReducer } from '../../store/transactions-search.reducer';
import { ExportTransactionsDrawerComponent } from './export-transactions-drawer.component';
import { FileHandoverService } from './file-handover.service';

it.each([
  ['only a last day', { periodTo: '2026-05-29' }, ['28.02.2026', '29.05.2026']],
  ['its days the wrong way round', { periodFrom: '2026-05-29', periodTo: '2026-03-02' }, ['02.03.2026', '29.05.2026']],
])('offers a period that has days after a search with %s', async (_, period, expected) => {
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideTranslateService(),
      provideStore({ [microKey]: combineReducers({ transactions: transactionsSearchReducer }) }),
      ...[ExportTransactionsService, FileHandoverService, GeneralErrorHandlerService].map((provide) => ({
        provide,
        useValue: {},
      })),
    ],
  });
  const searchInput = { ...emptySearchInput, ...period };
  TestBed.inject(Store).dispatch(
    TransactionSearchActions.searchTransactionsRequest({ searchInput, isLoadOnDemand: null }),
  );
  const fixture = TestBed.createComponent(ExportTransactionsDrawerComponent);
  await fixture.whenStable();
  const days = (fixture.nativeElement as HTMLElement).textContent!.match(/\d\d\.\d\d\.\d{4}/g);
  expect(days).toEqual(expected);
});
