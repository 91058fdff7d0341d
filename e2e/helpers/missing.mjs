const sentences = /noget gik galt/i;
const EMPTY = /^(Du har )?[Ii]ngen\b|^Ikke (givet|angivet|valgt|oprettet)|^Der er ingen\b/;
const NOTHING = /(^|[^\d.,])0(,0+)?( ?(kr\.?|DKK|%|mio\.?))*$/;
const RAW = /∞|\bNaN\b|\bundefined\b|\bnull\b|\[object|Invalid Date|^[a-z][\w-]*(\.[\w-]+){2,}$|UNHEARD_OF/;

/** The lines that `others` doesn't have. Counts repetitions: a line that is twice in `lines` and once in `others` stays once. */
export function without(lines, others) {
  const left = [...others];
  return lines.filter((line) => {
    const index = left.indexOf(line);
    if (index >= 0) left.splice(index, 1);
    return index < 0;
  });
}

const isCode = (text) => /^(https?:|data:|<|[A-Z_]+$|\d{4}-\d\d)|^\S{25,}$/.test(text);

/** The texts by which the app may show a value of an answer; none for codes, short texts and small numbers. */
function wordings(value) {
  if (typeof value === 'string') return /\p{L}{3}|\d{3}|\d,\d\d$/u.test(value) && !isCode(value) ? [value.trim()] : [];
  if (typeof value !== 'number' || Math.abs(value) < 100) return [];
  const write = (digits) =>
    Math.abs(value).toLocaleString('da-DK', { minimumFractionDigits: digits, maximumFractionDigits: digits });
  return Number.isInteger(value) ? [write(0), write(2)] : [write(2)];
}

export function valuesIn(thing) {
  if (thing === null || typeof thing !== 'object') return wordings(thing);
  return Object.values(thing).flatMap(valuesIn);
}

/** Whether an answer has numbers with decimals, as amounts of money are; categories, texts and settings have none. */
const hasFigures = (thing) =>
  typeof thing === 'number'
    ? !Number.isInteger(thing)
    : thing !== null && typeof thing === 'object' && Object.values(thing).some(hasFigures);

export function parse(text) {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

const escape = (text) => text.replace(/[.*+?^${}()|[\]\\]/g, '\\$&');
/** Returns a function that finds the first of the values in a line; part of a longer word or number doesn't count. */
export function findFirstOf(values) {
  const words = [...new Set(values)].map(escape);
  if (!words.length) return () => undefined;
  const any = new RegExp(`(?<![\\p{L}\\d.,])(${words.join('|')})(?![\\p{L}\\d]|[.,]\\d)`, 'u');
  return (line) => any.exec(line)?.[1];
}

/**
 * Compares what a place shows normally (`good`) with what it shows (`now`) after the answer to the request `altered` was
 * changed, and returns what is wrong.
 * - `taken`: the values that the changed answer lacks
 * - `isWhole`: it lacks all of its values
 * - `isEmpty`: it has a list that is empty now, so the page may say "none"
 * - `isPressed`: the place is reached by pressing something
 * - `isPart`: lists lack a row, so that sums may be "–"
 */
export function findFaults(good, now, altered, { taken, isWhole, isEmpty, isPressed, isPart }) {
  const faults = [...new Set(now.faults)].map((text) => `throws an error: ${text.slice(0, 200)}`);
  const lost = without(good.lines, now.lines);
  const fresh = without(now.lines, good.lines);
  // If the page behind a press does not open, the address stays the same, which is right.
  if (!isPressed && now.address.replace(/\?.*/, '') !== good.address.replace(/\?.*/, ''))
    faults.push(`opens ${now.address} instead`);
  else if (now.fatal.length || now.lines.length < 2)
    faults.push(`shows only ${quote(now.lines) || 'an empty page'}, and no longer ${quote(lost)}`);
  else if (now.lacks) faults.push(`has no "${now.lacks}" to press`);
  if (without(now.busy, good.busy).length && now.address === good.address) faults.push(`keeps loading: ${now.busy}`);
  if (faults.length) return faults;

  const excuses = without(now.excuses, good.excuses);
  const isTold = excuses.length > 0 || without(now.retries, good.retries).length > 0;
  const sources = [...now.asked]
    .filter(([name, { body }]) => name !== altered && hasFigures(parse(body)))
    .map(([name, { body }]) => [name, findFirstOf(valuesIn(parse(body)))]);
  const isTaken = findFirstOf(taken);
  const unknown = isPart ? fresh.filter((line) => line === '–').length : 0;
  for (const [name, tells] of sources) {
    const also = lost.filter((line) => {
      const value = !isTaken(line) && tells(line);
      return value && !now.lines.some((each) => each.includes(value));
    });
    if (also.length > unknown)
      faults.push(`no longer shows what another request has loaded, ${name.slice(0, 80)}: ${quote(also)}`);
  }
  const gone = lost.filter((line) => !fresh.some((each) => each.includes(line)));
  if (isWhole && gone.length && !isTold) {
    // A part without numbers may be a greeting or an advertisement, which the customer doesn't need. The developer has
    // to decide.
    const isNeeded = gone.some((line) => /\d/.test(line));
    const said = [...fresh, ...now.toasts].some((line) => /\b(kan|kunne) ikke\b|gik galt|prøv igen/i.test(line));
    const fault = said ? 'has no button to load this again:' : 'does not tell the customer that this is missing:';
    // If something did not open after a press, the customer can press again.
    if (!said || !isPressed) faults.push(`${isNeeded ? '' : '(maybe fine) '}${fault} ${quote(gone)}`);
  }
  const wrong = fresh.filter(
    (line) => RAW.test(line) || (NOTHING.test(line) && !isEmpty) || (EMPTY.test(line) && !isEmpty),
  );
  if (wrong.length) faults.push(`shows a missing value as if it were known: ${quote(wrong)}`);
  const alarms = now.toasts.filter((text) => sentences.test(text));
  if (alarms.length && !gone.length) faults.push(`reports an error though nothing is missing: ${quote(alarms)}`);
  else if (alarms.length && excuses.length) faults.push(`reports the same error twice: ${quote(alarms)}`);
  return faults;
}

const quote = (lines) =>
  `${[...new Set(lines)]
    .slice(0, 4)
    .map((line) => `"${line.slice(0, 60)}"`)
    .join(', ')}${lines.length > 4 ? ` and ${lines.length - 4} more` : ''}`;

/**
 * All ways to damage an answer: each list `null`, each field missing or `null`, each code unknown. In a list only the first
 * row is damaged.
 */
export function damage(answer) {
  const ways = [];
  const visit = (thing, path, row) => {
    if (thing === null || typeof thing !== 'object') return;
    if (Array.isArray(thing)) {
      if (thing.length) visit(thing[0], [...path, 0], thing[0]);
      return;
    }
    for (const [key, value] of Object.entries(thing)) {
      const at = [...path, key];
      const name = at
        .map((part) => (part === 0 ? '[]' : part))
        .join('.')
        .replaceAll('.[]', '[]');
      const add = (how, now, taken = row) => ways.push({ name: `${name} ${how}`, at, now, taken });
      if (Array.isArray(value)) add('is null', null, value);
      else {
        add('is missing', undefined);
        if (value !== null) add('is null', null);
        if (
          typeof value === 'string' &&
          !/^[A-Z]{3}$|\d{4}/.test(value) &&
          /^([A-Z][A-Z\d_-]{2,}|[a-z]+([A-Z_-][a-z]+)*)$/.test(value)
        )
          add('is unknown', 'UNHEARD_OF');
      }
      visit(value, at, row);
    }
  };
  if (Array.isArray(answer)) ways.push({ name: 'everything is null', at: [], now: null, taken: answer });
  visit(answer, [], answer);
  return ways;
}

export function change(answer, { at, now }) {
  if (!at.length) return now;
  const copy = structuredClone(answer);
  const parent = at.slice(0, -1).reduce((thing, key) => thing[key], copy);
  parent[at.at(-1)] = now;
  return copy;
}
