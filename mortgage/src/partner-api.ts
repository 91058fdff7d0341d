import { HttpParams } from '@angular/common/http';
import { inject, InjectionToken } from '@angular/core';
import { ENVIRONMENT_ID, ParameterizedBffClient } from '@tx-q7700/corvelle-sdk';
import { ClientConfiguration } from './client-configuration';
import { addToHttpParams, UriParameterCodec } from './query-parameters';

/** The address of the partner's gateway, provided by the application. */
export const BASE_PATH = new InjectionToken<string>('basePath');

const DEVELOPMENT_ADDRESS = 'http://localhost:8080';

/** Base class for requests to a partner's gateway. Each subclass covers one resource, with one method per operation. */
export abstract class PartnerApi {
  protected readonly client = inject(ParameterizedBffClient);
  readonly configuration = inject(ClientConfiguration, { optional: true }) ?? new ClientConfiguration();
  private readonly encoder = this.configuration.encoder ?? new UriParameterCodec();

  constructor() {
    const provided = inject(BASE_PATH, { optional: true });
    // Fails in production if no address is provided: the customer's token must never go to a default address.
    const isProduction = inject(ENVIRONMENT_ID) === 'production';
    this.configuration.basePath ??= provided ?? (isProduction ? undefined : DEVELOPMENT_ADDRESS);
    if (this.configuration.basePath === undefined) throw new Error("The partner's gateway has no address");
  }

  /** Returns the full address of a path, which must not begin with "/". */
  protected address(path: string, query?: Readonly<Record<string, unknown>>): string {
    const address = `${this.configuration.basePath}/${path}`;
    if (!query) return address;
    const params = Object.entries(query).reduce(
      (list, [name, value]) => addToHttpParams(list, value, name),
      new HttpParams({ encoder: this.encoder }),
    );
    return `${address}?${params.toString()}`;
  }
}
