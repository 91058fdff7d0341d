/*
 * Keeps the state of the guide and turns it into the list of questions to show. Only the tree and
 * a row of yes or no answers are stored; `toQuestions` walks the tree along those answers whenever
 * the state changes. Loading goes through the effect, which reports a tree or an error to the
 * reducer, and components read and dispatch through the facade.
 */
import { inject, Injectable } from '@angular/core';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { type Action, createReducer, createSelector, on, Store } from '@ngrx/store';
import { catchError, map, of, switchMap } from 'rxjs';
import { failedBehaviours, loadedBehaviours, loadingBehaviours } from '../base/contract';
import { QuestionTreeService } from '../base/requests/clients';
import {
  type GuideQuestion,
  loadQuestionGuide,
  loadQuestionGuideError,
  loadQuestionGuideSuccess,
  type ProductGuideState,
  selectProductGuide,
  updateQuestionGuide,
} from './contract';

/**
 * Starting a load, and its success or failure, all clear the answers, since these only make sense
 * for the tree they were given to.
 */
export const productGuideReducer = createReducer<ProductGuideState>(
  { answers: [], behaviours: loadedBehaviours() },
  on(loadQuestionGuide, () => ({ answers: [], behaviours: loadingBehaviours() })),
  on(loadQuestionGuideSuccess, (_, { tree }) => ({ tree, answers: [], behaviours: loadedBehaviours() })),
  on(loadQuestionGuideError, (_, { error }) => ({ answers: [], behaviours: failedBehaviours(error) })),
  // A new answer to an earlier question removes the answers after it.
  on(updateQuestionGuide, (state, { updateQuestion }) => {
    // The position in the list equals the position in `answers`. After no, yes, no, a new no to
    // the second question has index 1 and leaves no, no.
    const index = toQuestions(state).findIndex(({ id }) => id === updateQuestion.id);
    // An id that is not on the present path changes nothing.
    if (index < 0) return state;
    return { ...state, answers: [...state.answers.slice(0, index), updateQuestion.answer === true] };
  }),
);

/** Returns the questions that the customer has answered, followed by the next question or the advice. */
function toQuestions({ tree, answers }: ProductGuideState): GuideQuestion[] {
  // Its length doubles as the index of the next answer.
  const questions: GuideQuestion[] = [];
  let path = '';
  for (let entry = tree; entry;) {
    // The branches are left out, so components get a single question and not the rest of the tree.
    const { yes, no, ...question } = entry;
    const answer = answers[questions.length] as boolean | undefined;
    // The id is the path through the tree, because two questions can have the same text.
    questions.push({ ...question, id: `guide${path}`, ...(answer !== undefined && { answer }) });
    // The first entry without an answer is the last one shown, be it a question or an advice.
    if (answer === undefined) break;
    path += answer ? '-yes' : '-no';
    entry = answer ? yes : no;
  }
  return questions;
}

/**
 * Gives an empty list while the state of the guide does not exist.
 */
const selectQuestions = createSelector(selectProductGuide, (state) => (state ? toQuestions(state) : []));

@Injectable()
export class ProductGuideEffects {
  private readonly actions$ = inject(Actions);
  private readonly service = inject(QuestionTreeService);

  /**
   * A new load drops the one under way. The error is caught inside the inner stream, so a failed
   * call does not end the effect and the guide can be loaded again.
   */
  readonly load$ = createEffect(() =>
    this.actions$.pipe(
      ofType(loadQuestionGuide),
      switchMap(() =>
        this.service.getQuestiontree().pipe(
          map((tree) => loadQuestionGuideSuccess({ tree })),
          catchError((error: unknown) => of(loadQuestionGuideError({ error }))),
        ),
      ),
    ),
  );
}

/** Guide that recommends a loan type after a few questions. */
@Injectable({ providedIn: 'root' })
export class ProductGuideFacade {
  private readonly store = inject(Store);
  /**
   * Can be undefined before the state exists; the streams below then report neither loading nor an
   * error.
   */
  private readonly behaviours$ = this.store.select(selectProductGuide).pipe(map((state) => state?.behaviours));

  readonly selectQuestionGuide$ = this.store.select(selectQuestions);
  readonly selectQuestionGuideLoading$ = this.behaviours$.pipe(map((behaviours) => !!behaviours?.loading));
  readonly selectHasError$ = this.behaviours$.pipe(map((behaviours) => !!behaviours?.error));

  dispatch(action: Action): void {
    this.store.dispatch(action);
  }
}
