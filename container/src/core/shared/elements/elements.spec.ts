/*
 * Checks the error display and the spinner wrapper inside a small parent component, as a screen
 * would use them. The tests set the parent's signals, run change detection and read the resulting
 * page. Timer calls go to mock functions, so the reported loading time can be checked without a
 * real service.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { TimingLoggingService } from '@tx-q7700/corvelle-sdk';
import { beforeEach, expect, it, vi } from 'vitest';
import { ErrorDisplayComponent } from './error-display.component';
import { SpinnerWrapperComponent } from './spinner-wrapper.component';

/**
 * Both error displays get the same error and differ in whether the parent binds `retrySelect`.
 * That binding alone decides whether the button appears.
 */
@Component({
  imports: [ErrorDisplayComponent, SpinnerWrapperComponent],
  template: `
    <tmq-spinner-wrapper timingKey="cards" [loading]="loading()" [expectedDuration]="500">Cards</tmq-spinner-wrapper>
    <tmq-error-display id="final" [error]="error()" />
    <tmq-error-display id="retry" buttonTextKey="again" [error]="error()" (retrySelect)="retries.set(retries() + 1)" />
  `,
})
class Page {
  readonly loading = signal(true);
  readonly error = signal<{ messageId: string } | null>(null);
  readonly retries = signal(0);
}

const timing = { startTimer: vi.fn(), stopTimer: vi.fn() };
beforeEach(() => {
  TestBed.configureTestingModule({
    providers: [provideTranslateService({ lang: 'en' }), { provide: TimingLoggingService, useValue: timing }],
  });
  TestBed.inject(TranslateService).setTranslation('en', { 'card.gone': 'The card is gone' });
});

it('offers to try again only if the parent listens', () => {
  const fixture = TestBed.createComponent(Page);
  const get = (id: string) => (fixture.nativeElement as HTMLElement).querySelector(`#${id}`) as HTMLElement;
  fixture.detectChanges();
  // Without an error the component renders nothing, not even its title.
  expect(get('retry').textContent).toBe('');
  fixture.componentInstance.error.set({ messageId: 'card.gone' });
  fixture.detectChanges();
  expect(get('final').textContent).toContain('The card is gone');
  expect(get('final').querySelector('button')).toBeNull();
  const button = get('retry').querySelector('button') as HTMLButtonElement;
  // There is no translation for `again`, so the pipe returns the key as the button's text.
  expect(button.textContent).toBe('again');
  button.click();
  expect(fixture.componentInstance.retries()).toBe(1);
});

it("doesn't show an error code that has no text", () => {
  const fixture = TestBed.createComponent(Page);
  // The pipe returns an unknown key unchanged. The component sees that the message equals
  // `messageId` and shows its subtitle instead of the code. The title's key has no translation
  // here either, which is why the test looks for the key itself.
  fixture.componentInstance.error.set({ messageId: 'TX-4711' });
  fixture.detectChanges();
  expect((fixture.nativeElement as HTMLElement).textContent).toContain('error.general.title');
  expect((fixture.nativeElement as HTMLElement).textContent).not.toContain('TX-4711');
});

it('shows the content when it is loaded, and reports how long that took', () => {
  const fixture = TestBed.createComponent(Page);
  const page = fixture.nativeElement as HTMLElement;
  fixture.detectChanges();
  expect(page.textContent).not.toContain('Cards');
  expect(timing.startTimer).toHaveBeenCalledWith('cards', 500);
  // The wrapper holds its timing element only while loading. Rendering it has started the timer,
  // and removing it is expected to stop the timer under the same key.
  fixture.componentInstance.loading.set(false);
  fixture.detectChanges();
  expect(page.textContent).toContain('Cards');
  expect(timing.stopTimer).toHaveBeenCalledWith('cards');
});
