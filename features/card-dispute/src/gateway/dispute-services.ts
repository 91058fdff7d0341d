import { inject, Injectable } from '@angular/core';
import type { DynamicFormData, DynamicFormModel } from '@tx-q7700/forms';
import type { Observable } from 'rxjs';
import type { CategoryType } from '../destination';
import { DisputeGateway } from './dispute-gateway';
import type {
  Category,
  CategoryRequest,
  InitialDestination,
  IntroductionViewBundle,
  NextDestination,
  PreviousDestinationRequest,
  TransactionDetails,
  TransactionsBatch,
} from './models';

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
    return this.gateway.get('/accounts/{publicId}/transaction/{transactionId}/details', { pathParams }, '2.0');
  }
}

@Injectable({ providedIn: 'root' })
export class InitialDestinationService {
  private readonly gateway = inject(DisputeGateway);

  getInitialDestination(publicId: string, transactionId: string): Observable<InitialDestination> {
    const pathParams = { publicId, transactionId };
    return this.gateway.get('/{publicId}/{transactionId}/initialdestination', { pathParams }, '2.0');
  }
}

@Injectable({ providedIn: 'root' })
export class PreviousDestinationService {
  private readonly gateway = inject(DisputeGateway);

  getPreviousDestination(
    request: PreviousDestinationRequest,
  ): Observable<{ previousDestination: PreviousDestinationRequest['currentDestination'] }> {
    return this.gateway.post('/previousdestination', request);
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
    return this.gateway.get(`/${categoryType}-list/{publicId}/{transactionId}`, { pathParams });
  }

  postCategory(request: CategoryRequest, categoryType: CategoryType): Observable<NextDestination> {
    return this.gateway.post(`/${categoryType}`, request);
  }
}

@Injectable({ providedIn: 'root' })
export class DisputeTransactionsService {
  private readonly gateway = inject(DisputeGateway);

  getTransactionsListView(publicId: string, transactionId: string, cardLogId: string): Observable<TransactionsBatch> {
    const pathParams = { publicId, transactionId };
    return this.gateway.get('/{publicId}/{transactionId}/transactionsview', { pathParams, params: { cardLogId } });
  }

  getTransactionsBatch(
    publicId: string,
    transactionId: string,
    cardLogId: string,
    nextBatchNo: number,
  ): Observable<TransactionsBatch> {
    const pathParams = { publicId, transactionId };
    const params = { cardLogId, nextBatchNo };
    return this.gateway.get('/{publicId}/{transactionId}/transactions', { pathParams, params });
  }

  postSelectedTransactionIds(
    publicId: string,
    transactionId: string,
    selectedTransactionIds: readonly string[],
  ): Observable<NextDestination> {
    const pathParams = { publicId, transactionId };
    return this.gateway.post(
      '/{publicId}/{transactionId}/selectedtransactions',
      { selectedTransactionIds },
      { pathParams },
    );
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
