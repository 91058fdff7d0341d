const sentences = /noget gik galt/i;
const EMPTY = /^(Du har )?[Ii]ngen\b|^Ikke (givet|angivet|valgt|oprettet)|^Der er ingen\b/;
const NOTHING = /(^|[^\d.,])0(,0+)?( ?(kr\.?|DKK|%|mio\.?))*$/;
const RAW = /∞|\bNaN\b|\bundefined\b|\bnull\b|\[object|Invalid Date|^[a-z][\w-]*(\.[\w-]+){2,}$|UNHEARD_OF/;

/** The lines that the others lack; what stands twice in one and once in the other is lacking once. */
export function without(lines, others) {
  const left = [...others];
  return lines.filter((line) => {
    const index = left.indexOf(line);
    if (index >= 0) left.splice(index, 1);
    return index < 0;
  });
}

const isCode = (text) => /^(https?:|data:|<|[A-Z_]+$|\d{4}-\d\d)|^\S{25,}$/.test(text);

/** How the app may write a value of an answer. */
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

/** Whether an answer holds money, which is written with decimals; categories, texts and settings have none. */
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
/** Finds the first of the values that stands in a line, by itself. */
export function tellsOf(values) {
  const words = [...new Set(values)].map(escape);
  if (!words.length) return () => undefined;
  const any = new RegExp(`(?<![\\p{L}\\d.,])(${words.join('|')})(?![\\p{L}\\d]|[.,]\\d)`, 'u');
  return (line) => any.exec(line)?.[1];
}

/**
 * What is wrong with a place when `altered`, one of its requests, was answered otherwise. `taken` holds the values that the
 * altered answer lacks; `isWhole` when it lacks all. With `isPart` lists lack a row, so that sums may be "–".
 */
export function findFaults(good, now, altered, { taken, isWhole, isEmpty, isPressed, isPart }) {
  const faults = [...new Set(now.faults)].map((text) => `error: ${text.slice(0, 200)}`);
  const lost = without(good.lines, now.lines);
  const fresh = without(now.lines, good.lines);
  // A press that leads nowhere leaves the address as it is, which is no fault.
  if (!isPressed && now.address.replace(/\?.*/, '') !== good.address.replace(/\?.*/, ''))
    faults.push(`leads to ${now.address}`);
  else if (now.fatal.length || now.lines.length < 2) faults.push(`dies: ${now.lines.slice(0, 3).join(' / ')}`);
  else if (now.lacks) faults.push(`has no "${now.lacks}"`);
  if (without(now.busy, good.busy).length && now.address === good.address)
    faults.push(`never ends loading: ${now.busy}`);
  if (faults.length) return faults;

  const excuses = without(now.excuses, good.excuses);
  const isTold = excuses.length > 0 || without(now.retries, good.retries).length > 0;
  const sources = [...now.asked]
    .filter(([name, { body }]) => name !== altered && hasFigures(parse(body)))
    .map(([name, { body }]) => [name, tellsOf(valuesIn(parse(body)))]);
  const isTaken = tellsOf(taken);
  const unknown = isPart ? fresh.filter((line) => line === '–').length : 0;
  for (const [name, tells] of sources) {
    const also = lost.filter((line) => {
      const value = !isTaken(line) && tells(line);
      return value && !now.lines.some((each) => each.includes(value));
    });
    if (also.length > unknown) faults.push(`loses what ${name.slice(0, 80)} has brought: ${quote(also)}`);
  }
  const gone = lost.filter((line) => !fresh.some((each) => each.includes(line)));
  if (isWhole && gone.length && !isTold) {
    // A greeting, an advertisement: whether anybody misses it only a reader can tell.
    const isNeeded = gone.some((line) => /\d/.test(line));
    const said = [...fresh, ...now.toasts].some((line) => /\b(kan|kunne) ikke\b|gik galt|prøv igen/i.test(line));
    const fault = said ? 'offers no way to try again for' : 'does not say that this is missing:';
    // What did not open after a press can be pressed again.
    if (!said || !isPressed) faults.push(`${isNeeded ? '' : '(look) '}${fault} ${quote(gone)}`);
  }
  const wrong = fresh.filter(
    (line) => RAW.test(line) || (NOTHING.test(line) && !isEmpty) || (EMPTY.test(line) && !isEmpty),
  );
  if (wrong.length) faults.push(`tells as a fact: ${quote(wrong)}`);
  const alarms = now.toasts.filter((text) => sentences.test(text));
  if (alarms.length && !gone.length) faults.push(`alarms though nothing is missing: ${quote(alarms)}`);
  else if (alarms.length && excuses.length) faults.push(`says it twice: ${quote(alarms)}`);
  return faults;
}

const quote = (lines) =>
  `${[...new Set(lines)]
    .slice(0, 4)
    .map((line) => `"${line.slice(0, 60)}"`)
    .join(', ')}${lines.length > 4 ? ` and ${lines.length - 4} more` : ''}`;

/**
 * Ways in which an answer may be less than it should: each list `null`, each field missing, `null` or unknown. Of a list the
 * first row stands for all.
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
      if (Array.isArray(value)) add('null', null, value);
      else {
        add('missing', undefined);
        if (value !== null) add('null', null);
        if (
          typeof value === 'string' &&
          !/^[A-Z]{3}$|\d{4}/.test(value) &&
          /^([A-Z][A-Z\d_-]{2,}|[a-z]+([A-Z_-][a-z]+)*)$/.test(value)
        )
          add('unknown', 'UNHEARD_OF');
      }
      visit(value, at, row);
    }
  };
  if (Array.isArray(answer)) ways.push({ name: 'null', at: [], now: null, taken: answer });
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
