import { inject, Injectable } from '@angular/core';
import { SECURE_STORAGE_PLUGIN } from '@tx-q7700/corvelle-sdk';
import { NativeHttp } from '../core';

/** The credentials that the issuer gave this phone when it was enrolled. */
interface ClientSecrets {
  readonly clientId: string;
  readonly clientSecret: string;
  readonly keyId: string;
}

/** The issuer answered with an error status, or not at all (status 0). */
export class IssuerError extends Error {
  constructor(
    readonly status: number,
    /** The body of the answer, not parsed. */
    readonly body: string,
  ) {
    super(`Issuer answered ${status}`);
  }
}

/** Sends requests to the issuer with the credentials of this phone. */
@Injectable({ providedIn: 'root' })
export class DeviceClientService {
  private readonly http = inject(NativeHttp);
  private readonly secureStorage = inject(SECURE_STORAGE_PLUGIN);

  /** Posts a form without the HTTP interceptors: they log requests, and the form contains tokens. */
  async postForm(url: string, form: Record<string, string>): Promise<string> {
    const { clientId, clientSecret } = await this.getSecrets();
    const headers = {
      'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8',
      Authorization: `Basic ${btoa(`${clientId}:${clientSecret}`)}`,
    };
    return this.send(url, 'post', headers, new URLSearchParams(form).toString());
  }

  get(url: string): Promise<string> {
    return this.send(url, 'get', {});
  }

  /** Sends a request and returns the body of the answer. Rejects with an `IssuerError`. */
  async send(url: string, method: string, headers: Record<string, string>, body = ''): Promise<string> {
    const data = new TextEncoder().encode(body).buffer;
    try {
      const answer = await this.http.sendRequest(url, { method, headers, responseType: 'blob', data });
      return (await answer.data?.text()) ?? '';
    } catch (failure) {
      const { status = 0, error } = failure as { status?: number; error?: Blob };
      throw new IssuerError(status, error instanceof Blob ? await error.text() : String(failure));
    }
  }

  private async getSecrets(): Promise<ClientSecrets> {
    const { data } = await this.secureStorage.get({ keyName: 'tmqClientSecrets' });
    if (!data) throw new Error('Unable to find secret in Secure Storage');
    return JSON.parse(data) as ClientSecrets;
  }
}
