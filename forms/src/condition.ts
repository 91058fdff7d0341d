/*
 * Turns a condition into a function that can be called with different answers, without running the
 * text as code. The text is first cut into tokens, and then nested functions read them by
 * precedence: `either` calls `both`, which calls `comparison`, which calls `operand`. They share
 * `position`, which only moves forward, and each returns a function that reads the answers later.
 * Mistakes in the text therefore throw while parsing, not when the answers are checked.
 */
import { toDay } from '@tx-q7700/kit';
import type { DynamicFormData } from './models';

type Read = (data: DynamicFormData) => unknown;

/**
 * The `y` flag allows a match only at the current position, so an unknown character fails instead
 * of being skipped. Names may contain hyphens: `sent-at` is one name, not a subtraction.
 */
const TOKEN =
  /\s*(?:(?<text>"(?:[^"\\]|\\.)*"|'(?:[^'\\]|\\.)*')|(?<number>-?\d+(?:\.\d+)?)|(?<name>[\p{L}_$][\p{L}\p{N}_$-]*)|(?<sign>[=!]==?|[<>]=?|&&|\|\||[!()[\],]))/uy;
const CONSTANTS = new Map<string, unknown>([
  ['true', true],
  ['false', false],
  ['null', null],
]);

/**
 * Parses a condition such as `topic == "house" && !("car" in loans)`. Names refer to answers; a condition can't access
 * anything else. Missing and empty answers are equal, and count as false.
 */
export function parseCondition(condition: string): (data: DynamicFormData) => boolean {
  const tokens = tokensOf(condition);
  let position = 0;
  // Moves on only if the next token is one of the signs; otherwise it returns undefined and leaves
  // the token for others.
  const take = (...signs: string[]) =>
    signs.includes(tokens[position]?.sign ?? '') ? tokens[position++].sign : undefined;
  const expect = (sign: string) => {
    if (!take(sign)) throw unreadable(condition);
  };

  const either = (): Read => {
    let left = both();
    while (take('||')) {
      // The constants keep this round's functions. If the new function read `left` itself, it
      // would call itself forever.
      const [first, second] = [left, both()];
      left = (data) => isTrue(first(data)) || isTrue(second(data));
    }
    return left;
  };
  const both = (): Read => {
    // Operands of `||` are read here, so `&&` binds tighter: `true || true && false` is true.
    let left = comparison();
    while (take('&&')) {
      const [first, second] = [left, comparison()];
      left = (data) => isTrue(first(data)) && isTrue(second(data));
    }
    return left;
  };
  const comparison = (): Read => {
    const left = operand();
    // Takes one sign at most, so in `a == b == c` the second `==` is left over and refused.
    const sign = take(...Object.keys(comparisons));
    if (!sign) return left;
    const right = operand();
    return (data) => comparisons[sign](left(data), right(data));
  };
  const operand = (): Read => {
    if (take('!')) {
      // Covers just the next operand: `!a == b` means `(!a) == b`.
      const negated = operand();
      return (data) => !isTrue(negated(data));
    }
    if (take('(')) {
      const inner = either();
      expect(')');
      return inner;
    }
    if (take('[')) {
      const items: Read[] = [];
      while (!take(']')) {
        if (items.length > 0) expect(',');
        items.push(operand());
      }
      return (data) => items.map((item) => item(data));
    }
    const { name, value, sign } = tokens[position++] ?? { sign: 'end' };
    if (sign) throw unreadable(condition);
    // Only the answers' own keys count, so `constructor` is undefined and not an inherited
    // function.
    return name === undefined ? () => value : (data) => (Object.hasOwn(data, name) ? data[name] : undefined);
  };

  const result = either();
  if (position < tokens.length) throw unreadable(condition);
  return (data) => isTrue(result(data));
}

function tokensOf(condition: string): { sign?: string; name?: string; value?: unknown }[] {
  const tokens = [];
  const token = new RegExp(TOKEN);
  // Spaces at the end contain no token and would otherwise be refused.
  const end = condition.trimEnd().length;
  while (token.lastIndex < end) {
    const { text, number, name, sign } = token.exec(condition)?.groups ?? {};
    if (text) tokens.push({ value: text.slice(1, -1).replace(/\\(.)/gs, '$1') });
    else if (number) tokens.push({ value: Number(number) });
    else if (name === 'in' || sign) tokens.push({ sign: sign ?? name });
    else if (name) tokens.push(CONSTANTS.has(name) ? { value: CONSTANTS.get(name) } : { name });
    else throw unreadable(condition);
  }
  return tokens;
}

const unreadable = (condition: string) => new Error(`The condition can't be read: ${condition}`);

const isMissing = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && value.length === 0);
/**
 * Unlike in JavaScript, 0 counts as true.
 */
const isTrue = (value: unknown) => value !== false && !isMissing(value);
/** Dates are compared by their day, such as "2026-10-14". */
const textOf = (value: unknown) => (value instanceof Date ? toDay(value, 'local') : String(value));
const isSame = (left: unknown, right: unknown) =>
  isMissing(left) || isMissing(right) ? isMissing(left) && isMissing(right) : textOf(left) === textOf(right);
const isLess = (left: unknown, right: unknown) => {
  if (isMissing(left) || isMissing(right)) return false;
  // One number is enough: '9' < 18 compares 9 with 18. Two texts are compared as text, which also
  // orders days such as "2026-10-14" correctly.
  const areNumbers = typeof left === 'number' || typeof right === 'number';
  return areNumbers ? Number(left) < Number(right) : textOf(left) < textOf(right);
};

const comparisons: Record<string, (left: unknown, right: unknown) => boolean> = {
  '==': isSame,
  '===': isSame,
  '!=': (left, right) => !isSame(left, right),
  '!==': (left, right) => !isSame(left, right),
  '<': isLess,
  '>': (left, right) => isLess(right, left),
  '<=': (left, right) => isLess(left, right) || (isSame(left, right) && !isMissing(left)),
  '>=': (left, right) => isLess(right, left) || (isSame(left, right) && !isMissing(left)),
  in: (value, list) => Array.isArray(list) && list.some((item) => isSame(item, value)),
};
