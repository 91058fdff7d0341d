import { inject, Injectable } from '@angular/core';
import { amount, list, type Read, record, text, understand } from '@tx-q7700/corvelle-sdk';
import type { DynamicFormData, DynamicFormModel } from '@tx-q7700/forms';
import type { Observable } from 'rxjs';
import type { CategoryType, DestinationType } from '../destination';
import { DisputeGateway } from './dispute-gateway';
import type {
  Category,
  CategoryRequest,
  InitialDestination,
  IntroductionViewBundle,
  ListedTransaction,
  NextDestination,
  PreviousDestinationRequest,
  TransactionDetails,
  TransactionsBatch,
} from './models';

/** One that is newer than the app has a screen of its own. */
const destination = text as Read<DestinationType>;
const initialDestination = record<InitialDestination>({ initialDestination: destination });
const nextDestination = record<NextDestination>({ nextDestination: destination });
const previousDestination = record<{ previousDestination: DestinationType }>({ previousDestination: destination });
const details = record<{ transactionDetails: TransactionDetails }>({
  transactionDetails: record<TransactionDetails>({ transactionId: text, publicId: text, transactionAmount: amount }),
});
const categories = record<{ categories: readonly Category[] }>({
  categories: list(record<Category>({ categoryId: text, title: text })),
});
const transactions = record<TransactionsBatch>({
  transactions: list(record<ListedTransaction>({ transactionId: text, transactionAmount: amount })),
});

@Injectable({ providedIn: 'root' })
export class DisputeIntroductionViewService {
  private readonly gateway = inject(DisputeGateway);

  getIntroductionViewBundle(): Observable<IntroductionViewBundle> {
    return this.gateway.get('/introduction-view');
  }
}

@Injectable({ providedIn: 'root' })
export class DisputeTransactionDetailsService {
  private readonly gateway = inject(DisputeGateway);

  getTransactionDetails(
    publicId: string,
    transactionId: string,
  ): Observable<{ transactionDetails: TransactionDetails }> {
    const pathParams = { publicId, transactionId };
    return this.gateway
      .get('/accounts/{publicId}/transaction/{transactionId}/details', { pathParams }, '2.0')
      .pipe(understand(details));
  }
}

@Injectable({ providedIn: 'root' })
export class InitialDestinationService {
  private readonly gateway = inject(DisputeGateway);

  getInitialDestination(publicId: string, transactionId: string): Observable<InitialDestination> {
    const pathParams = { publicId, transactionId };
    return this.gateway
      .get('/{publicId}/{transactionId}/initialdestination', { pathParams }, '2.0')
      .pipe(understand(initialDestination));
  }
}

@Injectable({ providedIn: 'root' })
export class PreviousDestinationService {
  private readonly gateway = inject(DisputeGateway);

  getPreviousDestination(request: PreviousDestinationRequest): Observable<{ previousDestination: DestinationType }> {
    return this.gateway.post('/previousdestination', request).pipe(understand(previousDestination));
  }
}

@Injectable({ providedIn: 'root' })
export class DisputeCategoriesService {
  private readonly gateway = inject(DisputeGateway);

  getCategories(
    publicId: string,
    transactionId: string,
    categoryType: CategoryType,
  ): Observable<{ categories: readonly Category[] }> {
    const pathParams = { publicId, transactionId };
    return this.gateway
      .get(`/${categoryType}-list/{publicId}/{transactionId}`, { pathParams })
      .pipe(understand(categories));
  }

  postCategory(request: CategoryRequest, categoryType: CategoryType): Observable<NextDestination> {
    return this.gateway.post(`/${categoryType}`, request).pipe(understand(nextDestination));
  }
}

@Injectable({ providedIn: 'root' })
export class DisputeTransactionsService {
  private readonly gateway = inject(DisputeGateway);

  getTransactionsListView(publicId: string, transactionId: string, cardLogId: string): Observable<TransactionsBatch> {
    const pathParams = { publicId, transactionId };
    return this.gateway
      .get('/{publicId}/{transactionId}/transactionsview', { pathParams, params: { cardLogId } })
      .pipe(understand(transactions));
  }

  getTransactionsBatch(
    publicId: string,
    transactionId: string,
    cardLogId: string,
    nextBatchNo: number,
  ): Observable<TransactionsBatch> {
    const pathParams = { publicId, transactionId };
    const params = { cardLogId, nextBatchNo };
    return this.gateway
      .get('/{publicId}/{transactionId}/transactions', { pathParams, params })
      .pipe(understand(transactions));
  }

  postSelectedTransactionIds(
    publicId: string,
    transactionId: string,
    selectedTransactionIds: readonly string[],
  ): Observable<NextDestination> {
    const pathParams = { publicId, transactionId };
    return this.gateway
      .post('/{publicId}/{transactionId}/selectedtransactions', { selectedTransactionIds }, { pathParams })
      .pipe(understand(nextDestination));
  }
}

@Injectable({ providedIn: 'root' })
export class DisputeQuestionnaireService {
  private readonly gateway = inject(DisputeGateway);

  getQuestionnaire(publicId: string, transactionId: string): Observable<DynamicFormModel> {
    return this.gateway.get('/questionnaire/{publicId}/{transactionId}', { pathParams: { publicId, transactionId } });
  }

  /** The bank may name a view to go on with; else the questionnaire goes on. */
  submitAnswers(
    publicId: string,
    transactionId: string,
    questionnaireId: string,
    answers: DynamicFormData,
    currentPageId: string,
  ): Observable<Partial<NextDestination> | null> {
    return this.gateway.post(
      '/{publicId}/{transactionId}/questionnaire/{questionnaireId}/answers',
      { answers, currentPageId },
      { pathParams: { publicId, transactionId, questionnaireId } },
    );
  }
}
