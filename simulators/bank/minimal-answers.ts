import { optional } from './optional';
import { toRegExp } from './patterns';

/**
 * Ways in which the bank's answers may differ from the mock answers: optional fields are absent or `null`, ids are
 * numbers, or each list of records begins with a row that can't be read.
 */
export type MinimalAnswers = 'absent' | 'null' | 'numbers' | 'odd rows';

const ways = Object.entries(optional).map(([pattern, fields]) => ({
  pattern: toRegExp(pattern),
  fields: fields.map((field) => field.replaceAll('[]', '.[]').split('.').filter(Boolean)),
}));

/**
 * Whether a text is an id that the bank may also send as a number, such as "order-1" or "500100". Shorter numbers are
 * categories, which have a fixed type.
 */
const isId = (name: string, value: unknown): value is string =>
  /^id$|I[dD]$/.test(name) && typeof value === 'string' && /^([a-z]+-\d+|\d{4,})$/.test(value);
const FIRST_NUMBER = 2_041_000_000;

/** Changes the mock answers on their way to the app, and translates the ids in the app's requests back. */
export class MinimalBank {
  minimalAnswers?: MinimalAnswers;
  /** Names of fields that are never left out. */
  readonly kept = new Set<string>();
  /** Ids of the mock answers that were sent as numbers: `FIRST_NUMBER` plus the position in this list. */
  private readonly ids: string[] = [];

  /** Replaces the ids in an address of the app by the numbers that the bank sends now. */
  addressOf(page: string): string {
    if (this.minimalAnswers !== 'numbers') return page;
    return page.replace(/(?<=\/|%2F)[a-z]+-\d+(?![^/&? ])/g, (id) => `${this.toNumber(id)}`);
  }

  /** Returns undefined if the body contains an id as text although the bank sent it as a number. */
  async read(request: Request): Promise<Request | undefined> {
    if (!this.minimalAnswers && !this.ids.length) return request;
    const url = request.url.replace(/\b2041\d{6}\b/g, (number) => this.findId(number) ?? number);
    const { method, headers } = request;
    const text = (await request.text()) || null;
    if (!text || !headers.get('content-type')?.includes('json'))
      return new Request(url, { method, headers, body: text });
    let isStrict = true;
    const body: unknown = JSON.parse(text, (_name, value: unknown) => {
      // The app has sent back a list whose first row was made unreadable. Remove that row.
      if (Array.isArray(value) && value[0] === null) return value.slice(1);
      const id = this.findId(value);
      if (id !== undefined && typeof value === 'string') isStrict = false;
      return id ?? value;
    });
    return isStrict ? new Request(url, { method, headers, body: JSON.stringify(body) }) : undefined;
  }

  /** `asked` is the method and path of the request. */
  async write(response: Response, asked: string): Promise<Response> {
    const text = this.minimalAnswers && (await response.clone().text());
    if (!text || !/^\s*[[{]/.test(text)) return response;
    const answer: unknown = JSON.parse(text, (name, value: unknown) => {
      if (this.minimalAnswers === 'numbers' && isId(name, value)) return this.toNumber(value);
      if (this.minimalAnswers === 'odd rows' && Array.isArray(value) && value[0] instanceof Object)
        return [null, ...value];
      return value;
    });
    if (this.minimalAnswers === 'absent' || this.minimalAnswers === 'null')
      for (const { pattern, fields } of ways)
        if (pattern.test(asked))
          for (const field of fields)
            if (!this.kept.has(field.at(-1)!)) empty(answer, field, this.minimalAnswers === 'null' ? null : undefined);
    return Response.json(answer, response);
  }

  private toNumber(id: string): number {
    if (!this.ids.includes(id)) this.ids.push(id);
    return FIRST_NUMBER + this.ids.indexOf(id);
  }

  private findId(number: unknown): string | undefined {
    return this.ids[Number(number) - FIRST_NUMBER];
  }
}

function empty(thing: unknown, [name = '', ...rest]: readonly string[], nothing: null | undefined): void {
  if (!(thing instanceof Object)) return;
  const record = thing as Record<string, unknown>;
  if (name === '[]') for (const row of Object.values(record)) empty(row, rest, nothing);
  else if (rest.length) empty(record[name], rest, nothing);
  else record[name] = nothing;
}
