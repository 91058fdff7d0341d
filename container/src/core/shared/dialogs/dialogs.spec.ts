/*
 * Checks the path from a builder to a shown dialog and back to the customer's answer. The tests
 * push builders into a subject that is piped through the operators, then read from the fake
 * overlays what would have been shown and answer or close it there. Translations come from a small
 * Danish set made anew before each test.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { Overlays } from '@tx-q7700/kit';
import { type FakeOverlays, provideKitTesting } from '@tx-q7700/kit/testing';
import { firstValueFrom, Subject } from 'rxjs';
import { beforeEach, expect, it } from 'vitest';
import { AlertConfigBuilder } from './alert-config-builder';
import { ModalConfigBuilder } from './modal-config-builder';
import { showConfiguredAlert, showConfiguredModal } from './show-configured';

class Content {}

let translate: TranslateService;
let overlays: FakeOverlays;
beforeEach(() => {
  TestBed.configureTestingModule({ providers: [provideKitTesting(), provideTranslateService({ lang: 'da' })] });
  translate = TestBed.inject(TranslateService);
  translate.setTranslation('da', { title: 'Slet?', message: 'Den er væk.', delete: 'Slet', keep: 'Behold' });
  overlays = TestBed.inject(Overlays) as FakeOverlays;
});

it('builds an alert that contains only the given settings', async () => {
  const builder = AlertConfigBuilder.forTitleAndMessageKeys('title', 'message');
  // The strict comparison tells a missing property from an undefined one: `cancelBtn` and `icon`
  // must be absent, while `payload` must be present. "OK" is not in the Danish set, so the key
  // itself is the text.
  expect(await firstValueFrom(builder.build(translate))).toStrictEqual({
    config: { title: 'Slet?', message: 'Den er væk.', okBtn: 'OK' },
    payload: undefined,
  });
  // Changes the builder that has already been built, which also shows that a second `build` uses
  // the new settings.
  builder.withOkBtnKey('delete', true).withCancelBtnKey('keep').withIcon('trash', 'danger').withPayload(7);
  expect(await firstValueFrom(builder.build(translate))).toStrictEqual({
    config: {
      title: 'Slet?',
      message: 'Den er væk.',
      okBtn: { isDestructive: true, text: 'Slet' },
      cancelBtn: 'Behold',
      icon: { name: 'trash', themeColor: 'danger' },
    },
    payload: 7,
  });
});

it('emits the answer to the latest alert, with its payload', async () => {
  const alerts = new Subject<AlertConfigBuilder<string>>();
  const answers: unknown[] = [];
  alerts.pipe(showConfiguredAlert(overlays, translate)).subscribe((answer) => answers.push(answer));
  // Sends both before either is answered, so the second one replaces a first one that is still
  // open.
  for (const payload of ['first', 'second'])
    alerts.next(AlertConfigBuilder.forTitleAndMessageKeys<string>('title', 'message').withPayload(payload));
  // Answers the replaced alert too. If the operator still listened to it, the list would also hold
  // `[true, 'first']`.
  for (const alert of overlays.alerts) alert.answer(true);
  // Lets waiting promise callbacks run before the list is compared.
  await Promise.resolve();
  await Promise.resolve();
  expect(answers).toEqual([[true, 'second']]);
});

it('shows a modal with its title and properties, and emits its result', async () => {
  const modals = new Subject<ModalConfigBuilder>();
  // Must subscribe before `next`, because a subject doesn't repeat earlier values.
  const result = firstValueFrom(modals.pipe(showConfiguredModal(overlays, translate)));
  modals.next(
    ModalConfigBuilder.forComponentAndTitle(Content, 'title')
      .withFlavor('drawer')
      .withComponentProperty('id', 1)
      .withComponentProperties({ name: 'x' }),
  );
  const [{ config, ref }] = overlays.modals;
  expect(config).toMatchObject({
    title: 'Slet?',
    component: Content,
    flavor: 'drawer',
    componentProps: { id: 1, name: 'x' },
  });
  await ref.close('done');
  expect(await result).toBe('done');
});

it('throws an error that names the missing value', async () => {
  // An error thrown while the operator builds an item becomes an error of the stream, so it
  // rejects the promise instead of escaping from `next`. The type `never` lets the test pass items
  // that the compiler would refuse.
  const failure = (item: never, service?: TranslateService) => {
    const items = new Subject<never>();
    const result = firstValueFrom(items.pipe(showConfiguredAlert(overlays, service)));
    items.next(item);
    return result;
  };
  const untitled = AlertConfigBuilder.forTitleAndMessageKeys('', 'message') as never;
  await expect(failure(untitled, translate)).rejects.toThrow('A "title key" and "message key" must be supplied');
  // This builder has no title either, but the service is checked before `build` is called, so that
  // error comes first.
  await expect(failure(untitled)).rejects.toThrow('TranslateService must be supplied if using AlertConfigBuilder');
  await expect(failure(undefined as never)).rejects.toThrow('You must provide a AlertConfigAndPayload');
});
