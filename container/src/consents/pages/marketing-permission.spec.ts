/*
 * Runs the marketing page against the real reducer, with faked overlays and no effects, so the
 * tests dispatch the results of loading and saving themselves. `open` builds the page and returns
 * helpers that tick boxes, press buttons and answer alerts. The tests then compare which questions
 * were asked and which answers would be saved, and check the dirty flag, the guard and the visible
 * buttons.
 */
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, provideRouter } from '@angular/router';
import { type Action, combineReducers, provideStore, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { LinkingService } from '@tx-q7700/corvelle-sdk';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { describe, expect, test } from 'vitest';
import { ENVIRONMENT, generalKey } from '../../core/contract';
import {
  isMarketingDirty,
  MarketingLoaded,
  MarketingSaveFailure,
  type PermissionV2,
  SaveMarketing,
  SetMarketingDirty,
} from '../contract';
import { enrollmentReducer } from '../permissions.reducer';
import { MarketingDirtyGuard } from './marketing-dirty.guards';
import { MarketingPermissionV2Component } from './marketing-permission.component';

const TEXTS = 'enrollment.permissions.marketing';
const NO_CHANNEL = `${TEXTS}.no-channel.title`;
const PAYMENTS = `${TEXTS}.warn-payments.title`;
const ELECTRONIC = `${TEXTS}.warn-electronic.title`;

/**
 * `on` is the stored answer; left out, the question has not been answered yet.
 */
interface Question {
  type: string;
  on?: boolean;
  serialNumber?: number;
  implicit?: boolean | null;
}
/**
 * The defaults replace undefined but not null. That lets a test pass `implicit: null` for a bank
 * that doesn't say whether a question is implicit.
 */
const toPermission = ({ type, on, serialNumber = 1, implicit = false }: Question): PermissionV2 =>
  ({
    id: type,
    type,
    serialNumber,
    implicit,
    title: type,
    body: '',
    displayType: 'card',
    answer: { number: 7, answer: on },
  }) as PermissionV2;

async function open(bankNumber: number, questions: Question[], settingsMode = true) {
  let saved: ReturnType<typeof SaveMarketing> | undefined;
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting(),
      provideRouter([]),
      provideTranslateService(),
      provideStore({
        [generalKey]: combineReducers({ enrollment: enrollmentReducer }),
        // Sees the actions of the store and keeps the last save, without holding any state. The
        // real reducer runs beside it.
        record: (state = null, action: Action) => {
          if (action.type === SaveMarketing.type) saved = action as typeof saved;
          return state;
        },
      }),
      { provide: ActivatedRoute, useValue: { snapshot: { data: { settingsMode } } } },
      { provide: ENVIRONMENT, useValue: { bank: { bankNumber, name: 'Mirenta' } } },
      { provide: LinkingService, useValue: {} },
    ],
  });
  const store = TestBed.inject(Store);
  const overlays = TestBed.inject(Overlays) as FakeOverlays;
  const fixture = TestBed.createComponent(MarketingPermissionV2Component);
  const sections = [{ title: 'Kanaler', body: '', permissions: questions.map(toPermission) }];
  // Plays the part of the successful load. The page has no form and no checkboxes before this
  // record is in the store.
  store.dispatch(MarketingLoaded({ group: 'marketing', record: { page: { body: '' }, sections, footnotes: [] } }));
  await fixture.whenStable();
  const page: HTMLElement = fixture.nativeElement;
  // No translations are provided, so the page shows the keys and a button is found by its key.
  // Undefined if the button isn't shown.
  const button = (name: string) =>
    [...page.querySelectorAll('button')].find(({ textContent }) => textContent.includes(`${TEXTS}.${name}`));
  return {
    store,
    overlays,
    fixture,
    button,
    check: async (index: number, checked: boolean) => {
      // The index counts the checkboxes on the page, which follow the order of the questions.
      const box = page.querySelectorAll('ion-checkbox')[index];
      box.dispatchEvent(new CustomEvent('ionChange', { detail: { checked } }));
      await fixture.whenStable();
    },
    /** Presses the button and answers the questions. Returns these questions and the answers that were saved. */
    submit: async (name: string, answers: boolean[]) => {
      button(name)!.click();
      for (const answer of answers) {
        // The next alert opens only after the page has handled the previous answer, so each round
        // waits before it answers the latest one.
        await fixture.whenStable();
        overlays.alerts.at(-1)?.answer(answer);
      }
      await fixture.whenStable();
      // `asked` holds the titles of the alerts since the page was opened. `saved` is undefined if
      // no save was dispatched, which differs from a save without a yes.
      return {
        asked: overlays.alerts.map(({ config }) => config.title),
        saved: saved?.permissionsV2.filter(({ answer }) => answer?.answer).map(({ type }) => type),
      };
    },
  };
}

describe('giving the consent', () => {
  const phone = { type: 'TELEFON' };
  // Number 3 matters twice: bank 1 accepts an electronic question only with it, and at bank 51 it
  // doesn't count as a channel next to a payments question.
  const electronic = { type: 'ELEKTRONISK', serialNumber: 3 };
  const payments = { type: 'KONCERN' };
  // The columns are the name, the bank number, the questions, the boxes to tick, the answers to
  // the alerts, the titles expected and the types saved with a yes. Undefined at the end means
  // that nothing may be saved.
  test.each<[string, number, Question[], number[], boolean[], string[], string[] | undefined]>([
    ['nothing chosen', 1, [phone], [], [true], [NO_CHANNEL], undefined],
    ['only what has no choice', 1, [{ ...phone, implicit: true }], [0], [true], [NO_CHANNEL], undefined],
    ['electronic messages chosen', 1, [phone, electronic], [1], [], [], ['ELEKTRONISK']],
    ['electronic messages accepted', 1, [phone, electronic], [0], [true], [ELECTRONIC], ['TELEFON', 'ELEKTRONISK']],
    [
      'others than those that count',
      1,
      [phone, { ...electronic, serialNumber: 2 }],
      [0],
      [true],
      [ELECTRONIC],
      ['TELEFON'],
    ],
    ['no electronic messages to have', 1, [phone], [0], [], [], ['TELEFON']],
    ['both refused', 51, [phone, payments, electronic], [0], [false, false], [PAYMENTS, ELECTRONIC], ['TELEFON']],
    [
      'payments accepted',
      51,
      [phone, payments, electronic],
      [0],
      [true, false],
      [PAYMENTS, ELECTRONIC],
      ['TELEFON', 'KONCERN'],
    ],
    ['a number that is no channel', 51, [payments, electronic], [1], [true], [NO_CHANNEL], undefined],
    ['a box left empty is no yes', 1, [phone, { type: 'POST', implicit: null }], [0], [], [], ['TELEFON']],
    ['implied answers are yes', 51, [phone, { ...payments, implicit: true }], [0], [], [], ['TELEFON', 'KONCERN']],
  ])('%s (bank %i)', async (_, bank, questions, chosen, answers, asked, saved) => {
    const { check, submit } = await open(bank, questions);
    for (const index of chosen) await check(index, true);
    expect(await submit('accept-button', answers)).toEqual({ asked, saved });
  });
});

test('unsaved choices can be saved, also after a failure, and the customer is asked before they are lost', async () => {
  const { store, overlays, fixture, button, check, submit } = await open(1, [
    { type: 'TELEFON', on: true },
    { type: 'POST' },
  ]);
  // One answer is already a yes, but nothing has changed, so there is nothing to update. The
  // button comes with a change and goes when the box is set back.
  expect(button('update-button')).toBeUndefined();
  await check(1, true);
  expect(button('update-button')).toBeDefined();
  await check(1, false);
  expect(button('update-button')).toBeUndefined();

  await check(1, true);
  // The save carries the whole form: TELEFON, which was not touched, is sent along with the new
  // POST.
  expect((await submit('update-button', [])).saved).toEqual(['TELEFON', 'POST']);
  // The submit has reset the dirty flag. The failure must set it again, or the button would be
  // gone and the guard below would not ask.
  store.dispatch(MarketingSaveFailure({ group: 'marketing', isWithdrawal: false, isUnknown: false, error: 'refused' }));
  await fixture.whenStable();
  expect(button('update-button')).toBeDefined();

  const leave = (settingsMode = true) =>
    firstValueFrom(TestBed.inject(MarketingDirtyGuard).canDeactivate({ settingsMode }));
  // Outside the settings the guard lets the customer go although the choices are unsaved, and no
  // alert opens.
  expect(await leave(false)).toBe(true);
  // The no has to come first: it keeps the flag, so the second attempt asks again. The yes then
  // resets it.
  for (const answer of [false, true]) {
    const leaving = leave();
    // Works without waiting, because `leave` subscribes at once and the store delivers its current
    // flag in the same step.
    overlays.alerts.at(-1)!.answer(answer);
    expect(await leaving).toBe(answer);
    expect(await firstValueFrom(store.select(isMarketingDirty))).toBe(!answer);
  }
  store.dispatch(SetMarketingDirty({ isDirty: false }));
  expect(await leave()).toBe(true);
  // The two alerts are those of the loop. Neither the login case nor the clean form has added one.
  expect(overlays.alerts).toHaveLength(2);
});

// A consent given earlier hides the two buttons in the settings, but not during the login. The
// update button is missing in all four cases, as no box has been changed.
test.each([
  [true, true, []],
  [true, false, ['skip-button', 'accept-button']],
  [false, true, ['skip-button', 'accept-button']],
  [false, false, ['skip-button', 'accept-button']],
])('buttons in the settings: %s, consent given: %s', async (settingsMode, on, expected) => {
  const { button } = await open(1, [{ type: 'TELEFON', on }], settingsMode);
  expect(['skip-button', 'accept-button', 'update-button'].filter(button)).toEqual(expected);
});
