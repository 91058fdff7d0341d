/*
 * Tests the pipes that prepare texts for templates. The pipe for links is tested in a rendered
 * component, because its result counts only after the browser has parsed it as HTML: the tests
 * read the links, the visible text and any forbidden elements from the page. The pipes for error
 * keys are plain functions of their arguments and are called directly. The one for segments needs
 * a translation service, so it is created within Angular's injection context.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { UrlLinksPipe } from '@tx-q7700/corvelle-sdk';
import { firstValueFrom } from 'rxjs';
import { expect, it, test, vi } from 'vitest';
import { FirstErrorKeyPipe, PrefixWithPipe } from './error-keys.pipes';
import { TranslateSegmentItemsPipe } from './translate-object-array.pipe';

/**
 * `innerHTML` makes the browser parse the result, so a wrongly escaped character shows up as a
 * changed text or an extra element.
 */
@Component({ imports: [UrlLinksPipe], template: '<p [innerHTML]="text() | urlLinks: escape()"></p>' })
class Message {
  readonly text = input('');
  readonly escape = input(true);
}

function show(text: string, escape = true) {
  const fixture = TestBed.createComponent(Message);
  fixture.componentRef.setInput('text', text);
  fixture.componentRef.setInput('escape', escape);
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  const links = [...element.querySelectorAll('a')];
  return { element, text: element.textContent, addresses: links.map((link) => link.getAttribute('href')), links };
}

test.each([
  ['See https://bank.example/a?b=1.', ['https://bank.example/a?b=1']],
  ['HTTP://BANK.EXAMPLE, ftp://files.example', ['HTTP://BANK.EXAMPLE', 'ftp://files.example']],
  ['Mere på www.blåbjerg.example!', ['http://www.blåbjerg.example']],
  ['<https://bank.example>', ['https://bank.example']],
  ['https://bank.example/?next=www.other.example', ['https://bank.example/?next=www.other.example']],
  ['https://bank.example/?a=1&section=2&copy=3', ['https://bank.example/?a=1&section=2&copy=3']],
  ['Not //www.bank.example, nor bank.example', []],
])('makes links of the addresses in "%s", and doesn\'t change the text', (written, addresses) => {
  const shown = show(written);
  expect(shown.addresses).toEqual(addresses);
  expect(shown.text).toBe(written);
  for (const { rel, target } of shown.links) expect({ rel, target }).toEqual({ rel: 'noopener', target: '_blank' });
});

it("doesn't change the tags and entities of HTML", () => {
  // Without escaping, the text is HTML. The address in `title` must stay as it is, since a link
  // inside an attribute would break the tag.
  const { element, addresses } = show('<b title="https://bank.example/a">Tax</b> www.tax.example', false);
  expect(element.querySelector('b')?.title).toBe('https://bank.example/a');
  expect(element.textContent).toBe('Tax www.tax.example');
  expect(addresses).toEqual(['http://www.tax.example']);
  // "&amp;" is part of the address and becomes "&" in the link, whereas both spellings of the
  // non-breaking space end it.
  const spaced = show('www.tax.example?a=1&amp;b=2&nbsp;and https://bank.example&#160;too', false);
  expect(spaced.addresses).toEqual(['http://www.tax.example?a=1&b=2', 'https://bank.example']);
  expect(spaced.text).toBe('www.tax.example?a=1&b=2\u00a0and https://bank.example\u00a0too');
});

test.each([
  '<img src=x onerror=alert(1)>',
  '<img src=x onerror=alert(1)></a>',
  '<a href="javascript:alert(1)">Tax</a>',
  'https://x.example"onmouseover="alert(1)',
  'https://x.example&quot;onmouseover=&quot;alert(1)',
  '<iframe src="https://x.example"></iframe></a><script>alert(1)</script>',
])('removes code from %s', (hostile) => {
  vi.spyOn(console, 'warn').mockReturnValue(); // the sanitiser logs what it removes
  // Each text is tried both as plain text and as HTML, because the two take different ways through
  // the pipe.
  for (const escape of [true, false]) {
    const { element } = show(hostile, escape);
    // Looks for elements and attributes, not words: escaped code may remain readable as text.
    expect(element.querySelector('script, iframe, [onerror], [onmouseover], [href^="javascript"]')).toBeNull();
  }
});

it("returns the key of a field's first error", () => {
  // "required" is the first key because an object keeps such keys in the order in which they were
  // added.
  const key = new FirstErrorKeyPipe().transform({ required: true, pattern: {} });
  expect(new PrefixWithPipe().transform(key, 'form.', 'error.')).toBe('form.error.required');
  // Without errors the key is empty and gets no prefix, so a template doesn't ask for the
  // translation of "form." alone.
  expect(new PrefixWithPipe().transform(new FirstErrorKeyPipe().transform(null), 'form.')).toBe('');
});

it('translates the texts of segments; a missing list becomes empty', async () => {
  TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'da' })] });
  TestBed.inject(TranslateService).setTranslation('da', { 'tab.out': 'Ud' });
  // The pipe calls `inject` while it is created, which fails outside an injection context.
  const pipe = TestBed.runInInjectionContext(() => new TranslateSegmentItemsPipe());
  const items = [
    { id: 'out', text: 'tab.out' },
    { id: 'none', text: '' },
  ];
  // The empty text isn't looked up and comes back unchanged.
  expect(await firstValueFrom(pipe.transform(items))).toEqual([
    { id: 'out', text: 'Ud' },
    { id: 'none', text: '' },
  ]);
  expect(await firstValueFrom(pipe.transform(null))).toEqual([]);
});
