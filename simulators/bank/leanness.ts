import { optional } from './optional';
import { toRegExp } from './patterns';

/**
 * What the bank does where it has a choice: it leaves out all that it may leave out, or gives it as `null`; its ids are
 * numbers; each list of records begins with a row that can't be read.
 */
export type Leanness = 'absent' | 'null' | 'numbers' | 'odd rows';

const ways = Object.entries(optional).map(([pattern, fields]) => ({
  pattern: toRegExp(pattern),
  fields: fields.map((field) => field.replaceAll('[]', '.[]').split('.').filter(Boolean)),
}));

/**
 * "order-1" and "500100" may as well be numbers; public ids, and words that the app knows, are text for certain. Shorter
 * numbers name categories, here as text and there as numbers in any case.
 */
const isId = (name: string, value: unknown): value is string =>
  /^id$|I[dD]$/.test(name) && typeof value === 'string' && /^([a-z]+-\d+|\d{4,})$/.test(value);
const FIRST_NUMBER = 2_041_000_000;

/** Makes the answers of mock mode leaner, and gives mock mode its own ids back. */
export class LeanBank {
  leanness?: Leanness;
  /** Names of fields that are never left out. */
  readonly kept = new Set<string>();
  /** Those of mock mode; each stands for a number, counted from the first one. */
  private readonly ids: string[] = [];

  /** An address of the app as it is with the ids that the bank gives now; numbers may be something else there. */
  addressOf(page: string): string {
    if (this.leanness !== 'numbers') return page;
    return page.replace(/(?<=\/|%2F)[a-z]+-\d+(?![^/&? ])/g, (id) => `${this.toNumber(id)}`);
  }

  /** Nothing when the body has as text what the bank has given as a number. */
  async read(request: Request): Promise<Request | undefined> {
    if (!this.leanness && !this.ids.length) return request;
    const url = request.url.replace(/\b2041\d{6}\b/g, (number) => this.findId(number) ?? number);
    const { method, headers } = request;
    const text = (await request.text()) || null;
    if (!text || !headers.get('content-type')?.includes('json'))
      return new Request(url, { method, headers, body: text });
    let isStrict = true;
    const body: unknown = JSON.parse(text, (_name, value: unknown) => {
      if (Array.isArray(value) && value[0] === null) return value.slice(1); // a row that has come back as it was
      const id = this.findId(value);
      if (id !== undefined && typeof value === 'string') isStrict = false;
      return id ?? value;
    });
    return isStrict ? new Request(url, { method, headers, body: JSON.stringify(body) }) : undefined;
  }

  /** `asked` has method and path of the request. */
  async write(response: Response, asked: string): Promise<Response> {
    const text = this.leanness && (await response.clone().text());
    if (!text || !/^\s*[[{]/.test(text)) return response;
    const answer: unknown = JSON.parse(text, (name, value: unknown) => {
      if (this.leanness === 'numbers' && isId(name, value)) return this.toNumber(value);
      if (this.leanness === 'odd rows' && Array.isArray(value) && value[0] instanceof Object) return [null, ...value];
      return value;
    });
    if (this.leanness === 'absent' || this.leanness === 'null')
      for (const { pattern, fields } of ways)
        if (pattern.test(asked))
          for (const field of fields)
            if (!this.kept.has(field.at(-1)!)) empty(answer, field, this.leanness === 'null' ? null : undefined);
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
