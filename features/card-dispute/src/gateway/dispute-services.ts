/*
 * Turns calls about a dispute into gateway requests and passes the answers through readers before
 * callers get them. Names of views travel both ways: the `destination` reader maps the bank's name
 * to an enum value and records the spelling in a module-level map, and requests that name a view
 * take the spelling from there. The services share that map, so an answer read by one can change
 * what another sends. The questionnaire model is the one answer that goes through without a
 * reader.
 */
import { inject, Injectable } from '@angular/core';
import { amount, id, list, maybe, orEmpty, type Read, record, text, understand } from '@tx-q7700/corvelle-sdk';
import type { DynamicFormData, DynamicFormModel } from '@tx-q7700/forms';
import { map, type Observable } from 'rxjs';
import { type CategoryType, DestinationType } from '../destination';
import { DisputeGateway } from './dispute-gateway';
import type {
  CardTransactionDetails,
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

/**
 * A string enum has no reverse mapping, so its values are just the names of the views.
 */
const VIEWS = Object.values(DestinationType);
/**
 * Reduces a name to its letters, so "DISPUTE_COMPLETED", "disputeCompleted" and
 * "dispute-completed" all become "disputecompleted". Digits are dropped too, so two views must
 * differ in their letters to stay distinct.
 */
const lettersOf = (name: string) => name.replace(/[^a-z]/gi, '').toLowerCase();
/**
 * The spelling that the bank used for each view, such as "DISPUTE_COMPLETED" or "disputeCompleted". Requests use the
 * same spelling.
 */
const spellings = new Map<DestinationType, string>();
/**
 * Until an answer has named the view, the enum's own value is sent.
 */
const toBankSpelling = (view: DestinationType) => spellings.get(view) ?? view;
/** Reads the name of a view. Unknown names are kept: the app shows its own page for them. */
const destination: Read<DestinationType> = (value, place) => {
  const name = text(value, place);
  // The cast lets a value outside the enum through, so code that chooses by view needs a default
  // case.
  const view = VIEWS.find((each) => lettersOf(each) === lettersOf(name)) ?? (name as DestinationType);
  // The latest spelling wins. An unknown name is stored under itself and so is sent back
  // unchanged.
  spellings.set(view, name);
  return view;
};

const initialDestination = record<InitialDestination>({ initialDestination: destination });
const nextDestination = record<NextDestination>({ nextDestination: destination });
const previousDestination = record<{ previousDestination: DestinationType }>({ previousDestination: destination });
/**
 * `cardTransactionDetails` is optional because the model allows it to be null or missing; `logId`
 * is read only as part of it.
 */
const details = record<{ transactionDetails: TransactionDetails }>({
  transactionDetails: record<TransactionDetails>({
    transactionId: id,
    publicId: id,
    transactionAmount: amount,
    cardTransactionDetails: maybe(record<CardTransactionDetails>({ logId: id })),
  }),
});
/** Reads the list in an answer, whatever its field is called. The answer may also be the list itself. */
const onlyList =
  <T>(row: Read<T>): Read<T[]> =>
  (answer, place) =>
    list(row)(Array.isArray(answer) ? answer : Object.values(answer ?? {}).find(Array.isArray), place);
/**
 * `{ categories: [a, b] }` and `[a, b]` give the same result. If an answer has several lists, the
 * first one counts.
 */
const categories = onlyList(record<Category>({ categoryId: id, title: text }));
const transactions = onlyList(record<ListedTransaction>({ transactionId: id, transactionAmount: amount }));
/**
 * `transactions` is set after the spread, so the list that was read replaces a field of that name
 * in the answer.
 */
const batch: Read<TransactionsBatch> = (answer, place) => ({
  ...record<Omit<TransactionsBatch, 'transactions'>>({})(answer, place),
  transactions: transactions(answer, place),
});

@Injectable({ providedIn: 'root' })
export class DisputeIntroductionViewService {
  private readonly gateway = inject(DisputeGateway);

  getIntroductionViewBundle(): Observable<IntroductionViewBundle> {
    return this.gateway.get('/introduction-view').pipe(understand(record<IntroductionViewBundle>({})));
  }
}

@Injectable({ providedIn: 'root' })
export class DisputeTransactionDetailsService {
  private readonly gateway = inject(DisputeGateway);

  /**
   * The details and the initial destination are requested in version 2.0, the other requests here
   * in 1.0.
   */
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

  /**
   * The spelling is looked up when the method is called, not when the caller subscribes. After an
   * answer with "DISPUTE_COMPLETED", the body carries that text in place of "dispute-completed".
   */
  getPreviousDestination(request: PreviousDestinationRequest): Observable<{ previousDestination: DestinationType }> {
    const currentDestination = toBankSpelling(request.currentDestination);
    return this.gateway
      .post('/previousdestination', { ...request, currentDestination })
      .pipe(understand(previousDestination));
  }
}

@Injectable({ providedIn: 'root' })
export class DisputeCategoriesService {
  private readonly gateway = inject(DisputeGateway);

  /**
   * The view is part of the address: "/category-list/…" by default, or "/CATEGORY-list/…" once the
   * bank has written it that way.
   */
  getCategories(
    publicId: string,
    transactionId: string,
    categoryType: CategoryType,
  ): Observable<{ categories: readonly Category[] }> {
    const pathParams = { publicId, transactionId };
    return this.gateway.get(`/${toBankSpelling(categoryType)}-list/{publicId}/{transactionId}`, { pathParams }).pipe(
      understand(categories),
      map((categories) => ({ categories })),
    );
  }

  /**
   * The ids and the chosen category go in the body; only the kind of category is in the address.
   * The answer tells which view follows.
   */
  postCategory(request: CategoryRequest, categoryType: CategoryType): Observable<NextDestination> {
    return this.gateway.post(`/${toBankSpelling(categoryType)}`, request).pipe(understand(nextDestination));
  }
}

@Injectable({ providedIn: 'root' })
export class DisputeTransactionsService {
  private readonly gateway = inject(DisputeGateway);

  /**
   * Gets the first part of the list, so it takes no batch number. Both this and
   * `getTransactionsBatch` use the `batch` reader, so callers can treat the parts alike.
   */
  getTransactionsListView(publicId: string, transactionId: string, cardLogId: string): Observable<TransactionsBatch> {
    const pathParams = { publicId, transactionId };
    return this.gateway
      .get('/{publicId}/{transactionId}/transactionsview', { pathParams, params: { cardLogId } })
      .pipe(understand(batch));
  }

  getTransactionsBatch(
    publicId: string,
    transactionId: string,
    cardLogId: string,
    nextBatchNo: number,
  ): Observable<TransactionsBatch> {
    const pathParams = { publicId, transactionId };
    const params = { cardLogId, nextBatchNo };
    return this.gateway.get('/{publicId}/{transactionId}/transactions', { pathParams, params }).pipe(understand(batch));
  }

  /**
   * Only the selected ids are in the body; the dispute itself is identified by the path
   * parameters.
   */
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
    // The type parameter is inferred from the return type and has no effect at run time: the model
    // reaches the form code as the gateway delivers it.
    return this.gateway.get('/questionnaire/{publicId}/{transactionId}', { pathParams: { publicId, transactionId } });
  }

  /** Sends the answers of a page. If the bank returns no next view, the questionnaire continues. */
  submitAnswers(
    publicId: string,
    transactionId: string,
    questionnaireId: string,
    answers: DynamicFormData,
    currentPageId: string,
  ): Observable<Partial<NextDestination>> {
    // Both an empty answer and one without `nextDestination` are accepted, so callers must check
    // the field before they navigate.
    return this.gateway
      .post(
        '/{publicId}/{transactionId}/questionnaire/{questionnaireId}/answers',
        { answers, currentPageId },
        { pathParams: { publicId, transactionId, questionnaireId } },
      )
      .pipe(understand(orEmpty(record<Partial<NextDestination>>({ nextDestination: maybe(destination) }))));
  }
}
