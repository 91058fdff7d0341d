/*
 * Checks the services that find and load feature applications, and the one that gives them the
 * bank's data. Nothing goes over the network: tests answer the manifest request by hand, and the
 * script loader only notes the addresses it is asked for. Loaded code is therefore simulated by an
 * object that a test puts on window, where the loader looks for it. That object outlives the
 * TestBed and has to be removed after each test.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { productionEnvironment, stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import { firstValueFrom, of } from 'rxjs';
import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest';
import { ENVIRONMENT } from '../core/contract';
import { BankInfoService } from './apis/bank-info.service';
import { CONTAINER_SDK_CONFIG } from './contract';
import { MicroFrontendLoaderService } from './micro-frontend-loader.service';
import { MicroFrontendLocations } from './micro-frontend-locations';
import { MicroFrontendManifestService } from './micro-frontend-manifest.service';
import { ScriptLoaderService } from './script-loader.service';

describe('MicroFrontendManifestService', () => {
  const address = 'micro-frontends/manifests.json';
  let service: MicroFrontendManifestService;
  let http: HttpTestingController;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    service = TestBed.inject(MicroFrontendManifestService);
    http = TestBed.inject(HttpTestingController);
  });

  it('sends one request, and uses the last of two manifests with the same name', async () => {
    // Both calls subscribe before there is an answer. expectOne fails if it finds two matching
    // requests, so the calls must share one.
    const both = Promise.all([firstValueFrom(service.getManifest('a')), firstValueFrom(service.getManifests())]);
    http.expectOne(address).flush([{ name: 'a' }, { name: 'b' }, { name: 'a', apis: [{ id: 'later' }] }]);
    const [manifest, all] = await both;
    expect(manifest.apis).toEqual([{ id: 'later' }]);
    // The repeated "a" takes over the content but keeps the first position, as when a Map key is
    // set again.
    expect([...all.keys()]).toEqual(['a', 'b']);
    // An unknown name is rejected from the list already received; verify would fail if another
    // request were open.
    await expect(firstValueFrom(service.getManifest('c'))).rejects.toThrow('Micro frontend c not registered with SDK');
    http.verify();
  });

  it('sends the request again after a failure or a cancellation', async () => {
    const failed = firstValueFrom(service.getManifests());
    http.expectOne(address).flush('', { status: 503, statusText: 'Unavailable' });
    await expect(failed).rejects.toMatchObject({ status: 503 });

    // Dropping the only subscriber cancels the request. The controller still lists it, so its
    // cancelled flag can be read.
    service.getManifests().subscribe().unsubscribe();
    expect(http.expectOne(address).cancelled).toBe(true);

    const manifest = firstValueFrom(service.getManifest('a'));
    // Finds a request only if neither the failure nor the cancelled attempt was kept as the
    // result.
    http.expectOne(address).flush([{ name: 'a' }]);
    await expect(manifest).resolves.toEqual({ name: 'a' });
  });
});

describe('MicroFrontendLoaderService', () => {
  const name = '@tx-q7700/cx3-mf-investment-core';
  const asked: string[] = [];
  const page = window as unknown as Record<string, unknown>;
  let loader: MicroFrontendLoaderService;

  beforeEach(() => {
    // The array is shared by the tests of this group, so it is emptied in place.
    asked.length = 0;
    // One folder is relative to the page and the other is a complete address. Both lack the
    // trailing slash that the resolved locations have.
    const microFrontends = { [name]: 'micro-frontends/investment-core', local: 'http://localhost:4300/local' };
    TestBed.configureTestingModule({
      providers: [
        { provide: CONTAINER_SDK_CONFIG, useValue: of({ microFrontends }) },
        { provide: ScriptLoaderService, useValue: { loadScript: async (address: string) => void asked.push(address) } },
      ],
    });
    loader = TestBed.inject(MicroFrontendLoaderService);
  });
  afterEach(() => {
    // Without this, the entry object of one test would still be found by the test that expects the
    // application to have no code.
    delete page['cx3_mf_investment_core'];
  });

  it("resolves relative folders from the page's address, and keeps absolute ones", async () => {
    // The slash at the end matters when a file name is resolved against the folder: without it,
    // "remoteEntry.js" would replace "investment-core" instead of following it.
    await expect(firstValueFrom(TestBed.inject(MicroFrontendLocations))).resolves.toEqual({
      [name]: new URL('micro-frontends/investment-core/', document.baseURI).href,
      local: 'http://localhost:4300/local/',
    });
  });

  it('returns the entry object, even if the module exports a promise of it', async () => {
    const entry = { bootstrap: () => undefined };
    const init = vi.fn();
    // The global's name is the package name without its scope and with underscores for hyphens.
    // get resolves to a factory, the factory returns the module, and here its default export is a
    // promise, which the loader has to await as well.
    page['cx3_mf_investment_core'] = { init, get: async () => () => ({ default: Promise.resolve(entry) }) };
    await expect(loader.loadMicroFrontend({ name })).resolves.toBe(entry);
    expect(asked).toEqual([new URL('micro-frontends/investment-core/remoteEntry.js', document.baseURI).href]);
    expect(init).toHaveBeenCalledOnce();
  });

  it('names the application if it has no location or no code', async () => {
    await expect(loader.loadMicroFrontend({ name: 'unknown' })).rejects.toThrow(
      'Loading module unknown: Attempted to load module that is not defined in application',
    );
    // The script loader succeeds here but defines nothing on window, so the error names the
    // missing global rather than a failed download.
    await expect(loader.loadMicroFrontend({ name })).rejects.toThrow('cx3_mf_investment_core');
  });
});

test.each([
  ['production', productionEnvironment],
  ['staging', stagingEnvironment],
])("in %s, feature applications get the bank's data from the configuration", (stage, createEnvironment) => {
  // Each address is the name of its stage, so the result shows which one the environment has
  // picked.
  const oldNetbankInternationalPaymentUrl = { production: 'production', staging: 'staging' };
  const environment = createEnvironment({ ...bank, oldNetbankInternationalPaymentUrl });
  TestBed.configureTestingModule({ providers: [{ provide: ENVIRONMENT, useValue: environment }] });
  const info = TestBed.inject(BankInfoService);
  // A bank name that isn't known gives "Unknown" instead of an error.
  expect([info.getBankName(), info.getPrettyBankName('kelvorabank'), info.getPrettyBankName('other')]).toEqual([
    'Mirenta',
    'Kelvora Bank',
    'Unknown',
  ]);
  expect(info.getInternationalPaymentConfig()).toEqual({
    oldNetbankInternationalPaymentUrl: stage,
    suspiciousPaymentInfoUrl: 'https://www.mirenta.example/sikkerhed/tilbageholdte-betalinger',
    suspiciousPaymentBankPhoneNumber: '85124000',
    suspiciousPaymentBankPhoneNumberCountryCode: '+45',
  });
});
