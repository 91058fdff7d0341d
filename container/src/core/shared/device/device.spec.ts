import { LOCALE_ID } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { stagingEnvironment } from '@tx-q7700/config';
import { bank } from '@tx-q7700/config/bank';
import {
  API_ACQUISITION_STRATEGY,
  CorvelleSdkModule,
  DEVICE_PLUGIN,
  LinkingService,
  LinkType,
} from '@tx-q7700/corvelle-sdk';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { firstValueFrom } from 'rxjs';
import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import { APP_VERSION, ENVIRONMENT } from '../../app-state/contract';
import { GeneralErrorHandlerService } from '../../errors';
import { ContainerTelemetryStrategy } from '../../telemetry/contract';
import { OpenWindows, SHARED_PLUGINS } from '../plugins';
import danish from '../texts/da.json';
import { ContactService } from './contact.service';
import { DateFormatService } from './date-format.service';
import { DeviceDetailsService } from './device-details.service';
import { EmailAppService } from './email-app.service';
import { ExternalResourceLoader } from './external-resource-loader.service';
import { InAppBrowserService } from './in-app-browser.service';
import { ViewportSizeService } from './viewport-size.service';

const openLink = vi.fn();
const compose = vi.fn();
const showGeneralToast = vi.fn();
const trackMessage = vi.fn();
let finishBrowser: () => void;
const Browser = {
  open: vi.fn(() => Promise.resolve()),
  close: vi.fn(() => Promise.resolve()),
  addListener: (_name: string, listener: () => void) => Promise.resolve(void (finishBrowser = listener)),
  removeAllListeners: () => Promise.resolve(),
};
const info = { model: 'Pixel 9', operatingSystem: 'android', platform: 'android', osVersion: '16' };

function start(...platforms: string[]) {
  TestBed.configureTestingModule({
    providers: [
      provideKitTesting({ platforms }),
      provideTranslateService({ lang: 'da' }),
      CorvelleSdkModule.rootProviders(),
      { provide: APP_VERSION, useValue: { app: '7.1.0' } },
      { provide: ENVIRONMENT, useValue: stagingEnvironment(bank) },
      { provide: LOCALE_ID, useValue: 'da' },
      { provide: DEVICE_PLUGIN, useValue: { getInfo: () => Promise.resolve(info) } },
      { provide: GeneralErrorHandlerService, useValue: { showGeneralToast } },
      { provide: LinkingService, useValue: { open: openLink } },
      { provide: SHARED_PLUGINS, useValue: { Browser, EmailComposer: { open: compose } } },
      { provide: ContainerTelemetryStrategy, useValue: { trackMessage, trackError: vi.fn() } },
      {
        provide: API_ACQUISITION_STRATEGY,
        useValue: { getApiSync: () => ({ getReplayHistory: () => ['first', 'second'] }) },
      },
    ],
  });
  TestBed.inject(TranslateService).setTranslation('da', danish);
}
beforeEach(() => vi.clearAllMocks());

describe('an e-mail to the bank', () => {
  const written = () => new URL(openLink.mock.lastCall?.[0] as string);

  it("contains the phone, the app's version and the session ids for support", async () => {
    start();
    await TestBed.inject(ContactService).openHotlineEmail();
    const { pathname, searchParams, search } = written();
    expect(pathname).toBe(bank.hotlineEmail);
    expect(searchParams.get('subject')).toBe(`Support til ${bank.appName}`);
    expect(searchParams.get('body')).toContain('\r\nPlatform: Pixel 9\r\nStyresystem: android (16)\r\nVersion: 7.1.0');
    expect(searchParams.get('body')).toContain('Session: first:second');
    expect(search).toContain('%0D%0A');
  });

  it('contains no session ids if it is feedback', async () => {
    start();
    await TestBed.inject(ContactService).openFeedbackEmail();
    expect(written().pathname).toBe(bank.feedbackEmail);
    expect(written().searchParams.get('body')).not.toMatch(/session/i);
  });

  it("can't get other recipients through the address", () => {
    start();
    TestBed.inject(EmailAppService).openDeviceEmailApp('ann+loans@bank.example?bcc=thief@evil.example', 'Hi', 'Ann');
    expect([...written().searchParams.keys()]).toEqual(['subject', 'body']);
    expect(decodeURIComponent(written().pathname)).toBe('ann+loans@bank.example?bcc=thief@evil.example');
  });

  it("uses the phone's own form, or a link if the phone can't open it", async () => {
    start('hybrid');
    compose.mockResolvedValueOnce(undefined);
    await TestBed.inject(ContactService).openFeedbackEmail();
    expect(compose).toHaveBeenCalledWith(expect.objectContaining({ to: bank.feedbackEmail, subject: 'Feedback' }));
    expect(openLink).not.toHaveBeenCalled();
    compose.mockRejectedValueOnce(new Error('no e-mail account'));
    await TestBed.inject(ContactService).openFeedbackEmail();
    await vi.waitFor(() => expect(openLink).toHaveBeenCalledOnce());
    expect(written().pathname).toBe(bank.feedbackEmail);
  });
});

it("calls the bank's hotline", () => {
  start();
  TestBed.inject(ContactService).openPhone();
  expect(openLink).toHaveBeenCalledWith(`+45${bank.hotlinePhone}`, LinkType.Phonenumber);
});

describe('the browser inside the app', () => {
  it('reports whether the customer or the app has closed it', () => {
    start('hybrid', 'ios');
    const browser = TestBed.inject(InAppBrowserService);
    const scopes: unknown[] = [];
    browser.browserClosedByUser$.subscribe((scope) => scopes.push(scope));
    browser.open('https://id.example', 'sign');
    finishBrowser();
    browser.open('https://id.example', 'sign');
    browser.close();
    finishBrowser();
    expect(scopes).toEqual(['sign', undefined]);
    expect(Browser.close).toHaveBeenCalledTimes(1);
  });

  it("can't be closed by the app on Android, but is no longer watched", () => {
    start('hybrid', 'android');
    const browser = TestBed.inject(InAppBrowserService);
    browser.open('https://id.example', 'sign');
    browser.close();
    expect(Browser.close).not.toHaveBeenCalled();
    const closed = vi.fn();
    browser.browserClosedByUser$.subscribe(closed);
    finishBrowser();
    expect(closed).toHaveBeenCalledWith(undefined);
  });

  it('opens as a separate window in a browser, without access to the app', async () => {
    start();
    const opened = { opener: window, closed: false, close: vi.fn(), location: { replace: vi.fn() } };
    vi.spyOn(window, 'open').mockReturnValue(opened as never);
    const browser = TestBed.inject(InAppBrowserService);
    browser.open('https://news.example', 'sign');
    await vi.waitFor(() => expect(opened.location.replace).toHaveBeenCalledWith('https://news.example/'));
    expect(opened.opener).toBeNull();
    browser.close();
    expect(opened.close).not.toHaveBeenCalled();
    TestBed.inject(OpenWindows).closeAll();
    expect(opened.close).toHaveBeenCalledOnce();
    expect(Browser.open).not.toHaveBeenCalledWith(expect.objectContaining({ url: 'https://news.example/' }));
    expect(Browser.close).not.toHaveBeenCalled();
  });

  it.each(['ios', 'android'])('ends with the session on %s', async (system) => {
    start('hybrid', system);
    TestBed.inject(InAppBrowserService).open('https://home.example/?key=1', 'home');
    await vi.waitFor(() => expect(Browser.open).toHaveBeenCalled());
    TestBed.inject(OpenWindows).closeAll();
    expect(Browser.close).toHaveBeenCalledOnce();
  });

  it("counts as closed if it can't open the address", async () => {
    start('hybrid', 'ios');
    const browser = TestBed.inject(InAppBrowserService);
    const closed = vi.fn();
    browser.browserClosedByUser$.subscribe(closed);
    Browser.open.mockRejectedValueOnce(new Error('no browser'));
    browser.open('https://home.example/å b', 'sign');
    await vi.waitFor(() => expect(closed).toHaveBeenCalledExactlyOnceWith('sign'));
    expect(Browser.open).toHaveBeenCalledWith(expect.objectContaining({ url: 'https://home.example/%C3%A5%20b' }));
    expect(showGeneralToast).toHaveBeenCalledOnce();
    expect(TestBed.inject(OpenWindows).isInUse()).toBe(false);
  });

  it('no longer counts as open after the app has closed it', async () => {
    start('hybrid', 'ios');
    const browser = TestBed.inject(InAppBrowserService);
    browser.open('https://id.example', 'sign');
    await vi.waitFor(() => expect(TestBed.inject(OpenWindows).isInUse()).toBe(true));
    browser.close();
    expect(TestBed.inject(OpenWindows).isInUse()).toBe(false);
  });

  it.each([
    ['script', 'javascript:alert(1)'],
    ['file of an unknown type', `blob:${location.origin}/0b7d`],
  ])("doesn't open a %s", (_, address) => {
    start();
    expect(() => TestBed.inject(InAppBrowserService).open(address, 'sign')).toThrow('No web address');
  });

  it('reports an error while closing', async () => {
    start('hybrid', 'ios');
    Browser.close.mockRejectedValueOnce({ code: 'GONE' });
    TestBed.inject(InAppBrowserService).close();
    await vi.waitFor(() => expect(trackMessage).toHaveBeenCalledWith('Error closing browser: {"code":"GONE"}'));
  });
});

it("returns the device's model when it is known", async () => {
  start();
  const device = TestBed.inject(DeviceDetailsService);
  expect([device.getModel(), device.getPlatform()]).toEqual(['Unknown model', 'Unknown platform']);
  await vi.waitFor(() => expect(device.getModel()).toBe('Pixel 9'));
});

test.each([
  [{ year: 2024, month: 0 }, 'januar 2024'],
  [{ month: 5 }, 'juni 2000'],
  [{ year: 0 }, 'januar 2000'],
])('formats %j as "%s"', (month, text) => {
  start();
  expect(TestBed.inject(DateFormatService).formatDate('MMMM yyyy', month)).toBe(text);
});

it('loads each external file only once', async () => {
  start();
  const loader = TestBed.inject(ExternalResourceLoader);
  const append = vi.spyOn(document.head, 'append').mockReturnValue();
  const loading = loader.loadExternalResource('https://cdn.example/a.js', 'JS');
  expect(loader.loadExternalResource('https://cdn.example/a.js', 'JS')).toBe(loading);
  const failing = loader.loadExternalResource('https://cdn.example/b.css', 'CSS');
  const [[script], [link]] = append.mock.calls as HTMLElement[][];
  script.dispatchEvent(new Event('load'));
  link.dispatchEvent(new Event('error'));
  await expect(failing).rejects.toBe('Could not load external resource from https://cdn.example/b.css');
  await loading;
  expect(append).toHaveBeenCalledTimes(2);
});

test.each([
  [['hybrid'], 767, 'mobileNative'],
  [['hybrid'], 768, 'desktopNative'],
  [[], 390, 'mobileBrowser'],
  [[], 1280, 'desktopBrowser'],
])('with %j and a width of %d px, the device type is "%s"', async (platforms, width, type) => {
  TestBed.configureTestingModule({ providers: [provideKitTesting({ platforms, width })] });
  const viewport = TestBed.inject(ViewportSizeService);
  expect(await firstValueFrom(viewport.getDeviceType())).toBe(type);
  expect(await firstValueFrom(viewport.isViewPortSize('mobile'))).toBe(type.startsWith('mobile'));
});
