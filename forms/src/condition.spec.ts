/*
 * Checks conditions from text to result, against one set of answers that covers text, lists, a
 * date and empty values.
 */
import { expect, test } from 'vitest';
import { parseCondition } from './condition';

/**
 * `age` is text, yet `age < 18` must hold: as text, '9' would come after '18'. `day` is 14
 * October, as months count from 0, and half past midnight shows whether the local day is used.
 */
const data = {
  topic: 'house',
  age: '9',
  loans: ['car', 'house'],
  none: [],
  cleared: '',
  day: new Date(2026, 9, 14, 0, 30),
  'sent-at': 'no',
};

test.each([
  ['topic == "house"', true],
  [`topic === 'house' && age < 18`, true],
  ['age > 10 || age >= 9', true],
  ['topic != "house" || "boat" in loans', false],
  ['"car" in loans && topic in ["house", "car"]', true],
  ['!(topic == "house") || !age', false],
  ['true || true && false', true],
  ['day == "2026-10-14" && day < "2026-10-15"', true],
  ['sent-at == "no"', true],
  [String.raw`topic != "\"house\""`, true],
  // Questions without an answer.
  ['missing == "a" || missing < 5 || missing >= null || !!missing', false],
  ['cleared || none || cleared < 1', false],
  ['missing == null && cleared == missing && missing != "a"', true],
])('%s', (condition, expected) => {
  expect(parseCondition(condition)(data)).toBe(expected);
});

// Every object inherits some of these names, even an empty one.
test.each(['window', 'globalThis', 'constructor', '__proto__', 'toString'])('%s is no answer', (name) => {
  expect(parseCondition(name)({})).toBe(false);
});

test.each(['', 'a ==', 'a b', '(a', 'a = 1', 'alert(1)', 'window.location', 'a["b"]', '`${a}`', '"open', 'a; b', '[a'])(
  'refuses %s',
  (condition) => {
    expect(() => parseCondition(condition)).toThrow(`The condition can't be read: ${condition}`);
  },
);
