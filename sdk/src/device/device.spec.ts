import { TestBed } from '@angular/core/testing';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { afterEach, beforeEach, describe, expect, it, test, vi } from 'vitest';
import { majors, SDK_DIFFERENCES } from '../majors/differences';
import { TELEMETRY_STRATEGY } from '../telemetry/telemetry.service';
import { NATIVE_BRIDGE_TOKEN, NATIVE_PLUGINS, SCREEN_TOKEN, WINDOW_TOKEN } from '../tokens';
import { DeviceInfoService } from './device-info.service';
import { LINK_DECORATOR_TOKEN, type LinkDecorator, LinkingService, LinkType } from './linking.service';
import { NativePdfViewerStrategy } from './native-pdf-viewer.strategy';
import { WINDOW_BLOCKED } from './open-window';
import { ScreenOrientationService } from './screen-orientation.service';
import { WebPdfViewerStrategy } from './web-pdf-viewer.strategy';

const PDF = btoa('%PDF-1.7');

/** A screen in landscape, like that of a computer. */
class TestScreen extends EventTarget {
  type = 'landscape-primary';

  turn(type: string): void {
    this.type = type;
    this.dispatchEvent(new Event('change'));
  }
}

describe('the screen', () => {
  const plugin = { lock: vi.fn(async () => undefined), unlock: vi.fn() };
  const trackError = vi.fn();

  function setUp({ isNative = true, platforms = [] as string[], orientation = new TestScreen() as unknown } = {}) {
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        provideKitTesting({ platforms }),
        { provide: NATIVE_BRIDGE_TOKEN, useValue: { isNativePlatform: () => isNative } },
        { provide: NATIVE_PLUGINS, useValue: { ScreenOrientation: plugin } },
        { provide: SCREEN_TOKEN, useValue: { orientation } },
        { provide: TELEMETRY_STRATEGY, useValue: { trackError } },
      ],
    });
    return { screen: orientation as TestScreen, service: TestBed.inject(ScreenOrientationService) };
  }

  it('of a phone is locked to portrait until it is unlocked; a failure is only reported', async () => {
    const refusal = new Error('not now');
    plugin.unlock.mockRejectedValue(refusal);
    const { screen, service } = setUp();
    expect([service.orientation, service.isOrientationLocked]).toEqual(['portrait-primary', true]);
    expect(plugin.lock).toHaveBeenCalledExactlyOnceWith({ orientation: 'portrait-primary' });
    service.unlock();
    screen.turn('landscape-secondary');
    expect([service.orientation, service.isOrientationLocked]).toEqual(['landscape-secondary', false]);
    await vi.waitFor(() => expect(trackError).toHaveBeenCalledWith(refusal, { tag: 'cxn_failed_to_unlock_screen' }));
  });

  test.each([{ isNative: false }, { platforms: ['tablet'] }])('can be turned with %j', (device) => {
    const { screen, service } = setUp(device);
    expect(service.orientation).toBe('landscape-primary');
    service.unlock();
    screen.turn('portrait-primary');
    expect([service.orientation, service.isOrientationLocked]).toEqual(['portrait-primary', true]);
    expect(plugin.lock).not.toHaveBeenCalled();
    expect(plugin.unlock).not.toHaveBeenCalled();
  });

  it('counts as portrait if its orientation is unknown', () => {
    const { service } = setUp({ orientation: null });
    expect([service.orientation, service.isOrientationLocked]).toEqual(['portrait-primary', true]);
  });
});

describe('documents on a phone', () => {
  function setUp(showPDF: () => Promise<void>) {
    const orientation = { lock: vi.fn(), unlock: vi.fn() };
    const closePDF = vi.fn(() => Promise.reject(new Error('closed already')));
    TestBed.configureTestingModule({
      providers: [
        { provide: NATIVE_PLUGINS, useValue: { PDFViewer: { showPDF, closePDF } } },
        { provide: ScreenOrientationService, useValue: orientation },
      ],
    });
    return { orientation, viewer: TestBed.inject(NativePdfViewerStrategy) };
  }

  it('unlock the orientation until the customer closes them', async () => {
    let leave!: () => void;
    const { orientation, viewer } = setUp(() => new Promise((resolve) => (leave = resolve)));
    const done = viewer.showPdf('Agreement', PDF);
    expect(viewer.isPdfShownInstant()).toBe(true);
    expect(orientation.unlock).toHaveBeenCalledOnce();
    const locksAtEnd: number[] = [];
    viewer.isPdfShown().subscribe((isShown) => isShown || locksAtEnd.push(orientation.lock.mock.calls.length));
    expect(orientation.lock).not.toHaveBeenCalled();
    leave();
    await done;
    expect(viewer.isPdfShownInstant()).toBe(false);
    expect(orientation.lock).toHaveBeenCalledOnce();
    expect(locksAtEnd).toEqual([1]); // so the page can unlock it again
  });

  it("that can't be shown don't change the orientation", async () => {
    const { orientation, viewer } = setUp(() => Promise.reject(new Error('damaged')));
    await expect(viewer.showPdf('Agreement', PDF)).rejects.toThrow('damaged');
    expect(viewer.isPdfShownInstant()).toBe(false);
    expect(orientation.lock).toHaveBeenCalledOnce();
  });
});

describe('documents in a browser', () => {
  const createObjectURL = vi.fn((_content: Blob) => 'blob:document');
  const revokeObjectURL = vi.fn();
  const windows: { closed: boolean; opener: unknown }[] = [];
  const show = vi.fn();
  const clear = vi.fn();
  const open = vi.fn((): unknown => {
    const opened = {
      closed: false,
      opener: window,
      close: () => void (opened.closed = true),
      location: { replace: show },
      sessionStorage: { clear },
    };
    windows.push(opened);
    return opened;
  });
  const app = Object.assign(new EventTarget(), { open });
  let viewer: WebPdfViewerStrategy;

  beforeEach(() => {
    vi.useFakeTimers();
    vi.clearAllMocks();
    windows.length = 0;
    vi.stubGlobal('URL', { createObjectURL, revokeObjectURL });
    TestBed.configureTestingModule({ providers: [{ provide: WINDOW_TOKEN, useValue: app }] });
    viewer = TestBed.inject(WebPdfViewerStrategy);
  });
  afterEach(() => vi.unstubAllGlobals());

  it('count as open until the last one is closed', async () => {
    const shown: boolean[] = [];
    viewer.isPdfShown().subscribe((isShown) => shown.push(isShown));
    await viewer.showPdf('One', PDF);
    await viewer.showPdf('Two', btoa('<script>'));
    expect(createObjectURL.mock.calls.map(([{ type, size }]) => [type, size])).toEqual([
      ['application/pdf', 8],
      ['application/pdf', 8],
    ]);
    // Each window starts with a copy of the customer's session, and could access the page that opened it.
    expect(clear).toHaveBeenCalledTimes(2);
    expect(windows.map(({ opener }) => opener)).toEqual([null, null]);
    expect(show).toHaveBeenCalledWith('blob:document');
    windows[0].closed = true;
    vi.advanceTimersByTime(500);
    expect(revokeObjectURL).toHaveBeenCalledOnce();
    expect(viewer.isPdfShownInstant()).toBe(true);
    await viewer.closePdf();
    expect(windows[1].closed).toBe(true);
    vi.advanceTimersByTime(500);
    expect(revokeObjectURL).toHaveBeenCalledTimes(2);
    expect(shown).toEqual([false, true, false]);
  });

  it('open by a button if the browser blocks the window', async () => {
    const answers: ((isWanted: boolean) => void)[] = [];
    const ask = (event: Event) => {
      event.preventDefault();
      answers.push((event as CustomEvent<(isWanted: boolean) => void>).detail);
    };
    app.addEventListener(WINDOW_BLOCKED, ask);
    open.mockReturnValueOnce(null).mockReturnValueOnce(null).mockReturnValueOnce(null);
    await viewer.showPdf('One', PDF);
    await viewer.showPdf('Two', PDF);
    answers[0](false);
    answers[1](true);
    expect(answers).toHaveLength(3); // asks again if the browser still blocks it
    expect([viewer.isPdfShownInstant(), createObjectURL.mock.calls]).toEqual([false, []]);
    answers[2](true);
    expect([viewer.isPdfShownInstant(), show.mock.calls]).toEqual([true, [['blob:document']]]);
    app.removeEventListener(WINDOW_BLOCKED, ask);
  });

  it('fail if the browser blocks the window and there is no button', async () => {
    open.mockReturnValueOnce(null);
    await expect(viewer.showPdf('One', PDF)).rejects.toThrow('Could not open pdf in new window');
    expect([viewer.isPdfShownInstant(), createObjectURL.mock.calls]).toEqual([false, []]);
  });

  test.each(['JVBERg', 'JVBE Rg=', 'JVBERg=*', 'JVBERg==='])('are not opened from "%s"', async (text) => {
    await expect(viewer.showPdf('One', text)).rejects.toThrow();
    expect(open).not.toHaveBeenCalled();
  });
});

describe('a link', () => {
  const open = vi.fn();
  let location: { href: string; protocol: string };

  function setUp(decorator?: LinkDecorator, major: keyof typeof majors = 39): LinkingService {
    open.mockClear();
    location = { href: 'https://bank.example/tmq', protocol: 'https:' };
    TestBed.configureTestingModule({
      providers: [
        { provide: WINDOW_TOKEN, useValue: { open, location } },
        { provide: SDK_DIFFERENCES, useValue: majors[major] },
        decorator ? { provide: LINK_DECORATOR_TOKEN, useValue: decorator } : [],
      ],
    });
    return TestBed.inject(LinkingService);
  }
  const decorate = (link: string) => `${link}?from=app`;

  test.each<[string, LinkType | undefined, string]>([
    ['tel: 12 34 56 78', undefined, 'tel:12345678'],
    ['+45 12 34 56 78', undefined, 'tel:+4512345678'],
    ['12 34', LinkType.Phonenumber, 'tel:1234'],
    ['sms:1234', undefined, 'sms:1234'],
    ['https://shop.example/', LinkType.HttpExistingFrame, 'https://shop.example/?from=app'],
  ])('%s with the type %s opens %s in the same window', async (url, type, address) => {
    await setUp({ decorate }).open(url, type);
    expect(location.href).toBe(address);
    expect(open).not.toHaveBeenCalled();
  });

  it('to another site opens in a new window without access to the app', async () => {
    await setUp().open('https://shop.example/');
    expect(open).toHaveBeenCalledExactlyOnceWith('https://shop.example/', '_blank', 'noopener');
  });

  it('opens when a slow decorator has returned the address', async () => {
    let answer!: (link: string) => void;
    const links = setUp({ decorate: () => new Promise((resolve) => (answer = resolve)) });
    await links.open('https://shop.example/');
    expect(open).not.toHaveBeenCalled();
    answer('https://shop.example/welcome');
    await vi.waitFor(() => expect(open).toHaveBeenCalledOnce());
  });

  test.each([undefined, LinkType.HttpExistingFrame])('runs no script: %s', async (type) => {
    await expect(setUp().open('javascript:alert(1)', type)).rejects.toThrow('No link to open');
    expect([location.href, open.mock.calls]).toEqual(['https://bank.example/tmq', []]);
  });

  it('throws in SDK 35 if there is no decorator', () => {
    expect(() => setUp(undefined, 35)).toThrow('LinkDecorator');
  });
});

test('device information can be read without waiting only after the phone has answered', async () => {
  let answer!: (info: unknown) => void;
  const getInfo = vi.fn(() => new Promise((resolve) => (answer = resolve)));
  TestBed.configureTestingModule({ providers: [{ provide: NATIVE_PLUGINS, useValue: { Device: { getInfo } } }] });
  const device = TestBed.inject(DeviceInfoService);
  expect(() => device.getDeviceInfoSync()).toThrow('Device info not ready yet');
  answer({ platform: 'ios' });
  expect(await device.getDeviceInfo()).toEqual({ platform: 'ios' });
  expect(device.getDeviceInfoSync()).toEqual({ platform: 'ios' });
  expect(getInfo).toHaveBeenCalledOnce();
});
