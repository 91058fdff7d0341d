import { TestBed } from '@angular/core/testing';
import { provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { Subject } from 'rxjs';
import { expect, it, vi } from 'vitest';
import { GeneralErrorHandlerService } from '../../../core';
import { TransactionSearchActions, type TransactionSearchInput, TransactionsListActions } from '../../contract';
import { type ExportRequest, ExportTransactionsService } from '../../requests/export-transactions.service';
import { emptySearchInput } from '../../store/initial-state';
import { provideMicro } from '../../store/micro-store';
import { transactionsListReducer } from '../../store/transactions-list.reducer';
import { transactionsSearchReducer } from '../../store/transactions-search.reducer';
import { ExportTransactionsDrawerComponent } from './export-transactions-drawer.component';
import { FileHandoverService } from './file-handover.service';

const generatePdf = vi.fn((_: ExportRequest) => file);
const handOver = vi.fn();
let file: Subject<Blob>;

async function openAfterSearch(search: Partial<TransactionSearchInput>) {
  file = new Subject();
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideTranslateService(),
      provideStore(),
      provideMicro({ transactions: [transactionsListReducer, transactionsSearchReducer] }),
      { provide: ExportTransactionsService, useValue: { generatePdf } },
      { provide: FileHandoverService, useValue: { handOver } },
      { provide: GeneralErrorHandlerService, useValue: {} },
    ],
  });
  const searchInput = { ...emptySearchInput, ...search };
  const account = { publicId: 'account', name: 'Konto', balance: { amount: 0, currencyCode: 'DKK' } };
  const store = TestBed.inject(Store);
  store.dispatch(TransactionsListActions.transactionsInitialize({ account }));
  store.dispatch(TransactionSearchActions.searchTransactionsRequest({ searchInput, isLoadOnDemand: null }));
  const fixture = TestBed.createComponent(ExportTransactionsDrawerComponent);
  await fixture.whenStable();
  return { fixture, element: fixture.nativeElement as HTMLElement };
}

it.each([
  ['only a last day', { periodTo: '2026-05-29' }, ['28.02.2026', '29.05.2026']],
  ['its days the wrong way round', { periodFrom: '2026-05-29', periodTo: '2026-03-02' }, ['02.03.2026', '29.05.2026']],
])('offers a valid period after a search with %s', async (_, period, expected) => {
  const { element } = await openAfterSearch(period);
  expect(element.textContent.match(/\d\d\.\d\d\.\d{4}/g)).toEqual(expected);
  expect(element.textContent).not.toContain('only-found');
});

it('says that only found transactions are exported, and cancels when the customer closes the drawer', async () => {
  const { element, fixture } = await openAfterSearch({ query: 'rent', amountRange: { min: 500, max: 100 } });
  expect(element.textContent).toContain('only-found');
  element.querySelector<HTMLElement>('kit-footer button')!.click();
  expect(generatePdf.mock.lastCall![0].searchInput).toMatchObject({
    query: 'rent',
    amountRange: { min: 100, max: 500 },
  });
  expect(file.observed).toBe(true);
  fixture.destroy();
  expect(file.observed).toBe(false);
  await new Promise((resolve) => setTimeout(resolve));
  expect(handOver).not.toHaveBeenCalled();
});
