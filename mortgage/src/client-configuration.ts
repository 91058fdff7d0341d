import type { HttpParameterCodec } from '@angular/common/http';

type Credential = string | (() => string | undefined);

interface EncodedParameter {
  readonly value: unknown;
  readonly dataFormat?: string;
}

interface ClientConfigurationOptions {
  apiKeys?: Record<string, string>;
  username?: string;
  password?: string;
  accessToken?: Credential;
  /** What the path of every operation is appended to. */
  basePath?: string;
  withCredentials?: boolean;
  encoder?: HttpParameterCodec;
  encodeParam?: (parameter: EncodedParameter) => string;
  credentials?: Record<string, Credential>;
}

const JSON_TYPE = /^(application\/json|[^;/ \t]+\/[^;/ \t]+\+json)[ \t]*(;.*)?$/i;

/** How a client of a partner's gateway reaches it. */
export class ClientConfiguration {
  apiKeys?: Record<string, string>;
  username?: string;
  password?: string;
  accessToken?: Credential;
  basePath?: string;
  withCredentials?: boolean;
  encoder?: HttpParameterCodec;
  encodeParam: (parameter: EncodedParameter) => string;
  credentials: Record<string, Credential>;

  /** The schemes are those that the access token stands for where they have no credential of their own. */
  constructor(options: ClientConfigurationOptions = {}, tokenSchemes = ['bearerAuth', 'SecurityScheme']) {
    Object.assign(this, options);
    this.encodeParam = options.encodeParam ?? ((parameter) => this.defaultEncodeParam(parameter));
    const token = () => valueOf(this.accessToken);
    this.credentials = { ...Object.fromEntries(tokenSchemes.map((scheme) => [scheme, token])), ...options.credentials };
  }

  selectHeaderContentType(contentTypes: readonly string[]): string | undefined {
    return this.preferJson(contentTypes);
  }

  selectHeaderAccept(accepts: readonly string[]): string | undefined {
    return this.preferJson(accepts);
  }

  isJsonMime(mime: string | null): boolean {
    return mime !== null && JSON_TYPE.test(mime);
  }

  lookupCredential(name: string): string | undefined {
    return valueOf(this.credentials[name]);
  }

  defaultEncodeParam({ value, dataFormat }: EncodedParameter): string {
    const isTime = dataFormat === 'date-time' && value instanceof Date;
    return encodeURIComponent(isTime ? value.toISOString() : String(value));
  }

  private preferJson(types: readonly string[]): string | undefined {
    return types.find((type) => this.isJsonMime(type)) ?? types[0];
  }
}

function valueOf(credential: Credential | undefined): string | undefined {
  return typeof credential === 'function' ? credential() : credential;
}
