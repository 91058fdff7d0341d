/*
 * Holds the address, credentials and encoding of requests to a gateway. The constructor copies the
 * options and then completes the encoder function and the credentials. A credential may be a
 * function, which is called at each lookup, so a renewed token is used without a new
 * configuration.
 */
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
  /** The beginning of every request's address. */
  basePath?: string;
  withCredentials?: boolean;
  encoder?: HttpParameterCodec;
  encodeParam?: (parameter: EncodedParameter) => string;
  credentials?: Record<string, Credential>;
}

/**
 * Accepts application/json and types that end in +json, with or without parameters after ";". It
 * doesn't accept text/json.
 */
const JSON_TYPE = /^(application\/json|[^;/ \t]+\/[^;/ \t]+\+json)[ \t]*(;.*)?$/i;

/** Settings of the requests to a partner's gateway: its address and the credentials. */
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

  /** `tokenSchemes`: the security schemes that use the access token unless `credentials` has one for them. */
  constructor(options: ClientConfigurationOptions = {}, tokenSchemes = ['bearerAuth', 'SecurityScheme']) {
    // Has to come first: options may contain encodeParam or credentials as undefined, and the next
    // steps replace these with usable values.
    Object.assign(this, options);
    this.encodeParam = options.encodeParam ?? ((parameter) => this.defaultEncodeParam(parameter));
    const token = () => valueOf(this.accessToken);
    // Later entries win, so a credential of the options replaces the token for its scheme and
    // leaves the other schemes alone.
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

  /**
   * Only a Date with the format "date-time" becomes ISO text. Other values go through String.
   */
  defaultEncodeParam({ value, dataFormat }: EncodedParameter): string {
    const isTime = dataFormat === 'date-time' && value instanceof Date;
    return encodeURIComponent(isTime ? value.toISOString() : String(value));
  }

  /**
   * Without a JSON type the first one is used, and an empty list gives undefined.
   */
  private preferJson(types: readonly string[]): string | undefined {
    return types.find((type) => this.isJsonMime(type)) ?? types[0];
  }
}

function valueOf(credential: Credential | undefined): string | undefined {
  return typeof credential === 'function' ? credential() : credential;
}
