/*
 * Checks how answers are validated, converted for the gateway, compared with alert rules and
 * described in telemetry. The validation and alert tests are tables, where a row holds the input
 * and the expected result. Only the telemetry test needs Angular's `TestBed`; the others call the
 * functions or create the validator service directly.
 */
import { TestBed } from '@angular/core/testing';
import { UntypedFormArray, UntypedFormControl } from '@angular/forms';
import { TELEMETRY_STRATEGY } from '@tx-q7700/corvelle-sdk';
import { expect, test, vi } from 'vitest';
import { FLOW_SLICE, initialFlowState, type Question, QuestionTypeEnum, TypeEnum } from '../contract';
import { provideProfilingTesting } from '../testing';
import { toLocalDate, toSavedAnswers } from './answer-dates';
import { ProfilingTelemetryService } from './profiling-telemetry.service';
import { ProfilingValidatorService } from './profiling-validator.service';
import { triggerAlert } from './question-alerts';

/**
 * The error message is the limit itself as text, so an expected message in the table shows which
 * limit was broken: '0' means the minimum of 0 and '9' the maximum of 9.
 */
const rule = (value: number | string) => ({ value, errorMessage: `${value}` });
const between = (from: number | string, to: number | string) => ({ minValue: rule(from), maxValue: rule(to) });

// Both limits are inclusive, for dates as well as numbers: local midnight on 24 August 2023 passes
// a minimum of that day, and the day before fails. The `Date` type takes a plain number here, so
// 31 breaks the maximum of 30. A `required` rule accepts the number 0, but treats an invalid date
// as missing.
test.each<[QuestionTypeEnum, object, unknown, string | null | undefined]>([
  [QuestionTypeEnum.Number, between(0, 9), '-1', '0'],
  [QuestionTypeEnum.Number, between(0, 9), '0', null],
  [QuestionTypeEnum.Number, between(0, 9), '9', null],
  [QuestionTypeEnum.Number, between(0, 9), '10', '9'],
  [QuestionTypeEnum.Number, between(1, 9), '', null],
  [QuestionTypeEnum.Number, { required: { value: true, errorMessage: 'Mangler' } }, '', 'Mangler'],
  [QuestionTypeEnum.Number, { required: { value: true, errorMessage: 'Mangler' } }, 0, null],
  [QuestionTypeEnum.Text, between(0, 4), 12345, '4'],
  [QuestionTypeEnum.Text, between(2, 4), 'a', '2'],
  [QuestionTypeEnum.Date, between(1, 30), 31, '30'],
  [QuestionTypeEnum.DateSpecific, between('2023-08-24T00:00:00Z', '2052-08-24T00:00:00Z'), new Date(2023, 7, 24), null],
  [
    QuestionTypeEnum.DateSpecific,
    between('2023-08-24T00:00:00Z', '2052-08-24T00:00:00Z'),
    new Date(2023, 7, 23),
    '2023-08-24T00:00:00Z',
  ],
  [QuestionTypeEnum.DateSpecific, between('2023-08-24', '2052-08-24'), new Date(2052, 7, 24), null],
  [QuestionTypeEnum.DateSpecific, between('2023-08-24', '2052-08-24'), new Date(2052, 7, 25), '2052-08-24'],
  [QuestionTypeEnum.DateSpecific, { required: { value: true, errorMessage: 'Dato' } }, new Date(NaN), 'Dato'],
])('%s with the rules %o and the answer %o shows the message %s', (type, validation, value, message) => {
  // The control runs its validators when it is created, so the errors can be read at once.
  const control = new UntypedFormControl(value, new ProfilingValidatorService().validators(validation, type));
  expect(control.errors?.['errorMessage'] ?? null).toBe(message);
});

test('MULTIPLE_SELECT limits the number of choices', () => {
  const validators = new ProfilingValidatorService().validators(between(1, 2), QuestionTypeEnum.MultipleSelect);
  const isValid = (count: number) =>
    new UntypedFormArray(
      Array.from({ length: count }, () => new UntypedFormControl(1)),
      validators,
    ).valid;
  // The positions stand for zero to three choices: with the limits 1 and 2, zero is too few and
  // three is too many.
  expect([0, 1, 2, 3].map(isValid)).toEqual([false, true, true, false]);
});

test('a date is the same day after it was sent to the gateway and read again', () => {
  const day = new Date(2030, 5, 15);
  // With this mock, a conversion that reads the UTC day gives the 14th in whatever time zone the
  // test runs, and the next expectation fails.
  vi.spyOn(day, 'getUTCDate').mockReturnValue(14); // in Denmark, midnight is still the previous day in UTC
  const value = toSavedAnswers({ followUp: { value: day } })[0]!.value;
  expect(value).toBe('2030-06-15T00:00:00Z');
  expect(toLocalDate(value)).toEqual(day);
  // In Denmark this text is 2030-06-14T22:00:00.000Z. It isn't midnight in UTC, so `toLocalDate`
  // must read it as a point in time and not cut out the 14th as the day.
  expect(toLocalDate(day.toISOString())).toEqual(day);
});

// The answer is on the left of the comparison: `Less` with value 3 and answer 2 means 2 < 3. A
// missing answer and an unknown type don't trigger the alert. `DifferentFrom` keeps the types
// apart, so '5' differs from 5, while `LessOrEqual` must be able to compare a date text with a
// `Date`.
test.each([
  [TypeEnum.Less, 3, 2, true],
  [TypeEnum.Less, 3, null, false],
  [TypeEnum.More, 9, '10', true],
  [TypeEnum.MoreOrEqual, 3, 2, false],
  [TypeEnum.DifferentFrom, 5, '5', true],
  [TypeEnum.DifferentFrom, 5, 5, false],
  [TypeEnum.LessOrEqual, '2040-12-31T00:00:00Z', new Date(2040, 2, 1), true],
  ['NEWER' as TypeEnum, 3, 3, false],
])('an alert of type %s and value %s, with the answer %s, is shown: %s', (type, triggerValue, answer, isTriggered) => {
  expect(triggerAlert({ alert: { type, triggerValue } } as Question, answer)).toBe(isTriggered);
});

test('telemetry contains the flow, the module and the page', async () => {
  const trackUserAction = vi.fn();
  const flow = { ...initialFlowState, flowId: '', flowModule: { id: 'plan', pages: [{ pageTag: 'activation' }] } };
  TestBed.configureTestingModule({
    providers: [
      provideProfilingTesting({ state: { [FLOW_SLICE]: flow } }),
      { provide: TELEMETRY_STRATEGY, useValue: { trackUserAction } },
    ],
  });
  TestBed.inject(ProfilingTelemetryService).trackUserAction('inp_open_text_drawer');
  // Repeats the expectation until it holds or time runs out, so the strategy may be called after
  // `trackUserAction` has returned.
  await vi.waitFor(() =>
    expect(trackUserAction).toHaveBeenCalledWith({
      type: 'inp_open_text_drawer',
      inpFlowId: '',
      inpFlowModuleId: 'plan',
      inpPageTag: 'activation',
      inpInvestmentProfileId: 'unknown-investment-profile-id',
    }),
  );
});
