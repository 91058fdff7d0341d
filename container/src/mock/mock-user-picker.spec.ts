/*
 * Tests the list of mock users in two layers: first what MockUserFinderService collects from
 * registered data, then what the picker makes of it on the page. `register` replaces the map of
 * services that the finder reads, so each test decides which features exist. No request is
 * answered here, which is why the patterns and bodies of the data don't matter.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { provideKitTesting } from '@tx-q7700/kit/testing';
import { expect, it, vi } from 'vitest';
import type { MockData, MockDataEntity } from './contract';
import { InMemoryMockService } from './in-memory-mock.service';
import { MockDataEntityFinderService } from './mock-data-entity-finder.service';
import { MockDataService } from './mock-data.service';
import { MockUserFinderService } from './mock-user-finder.service';
import { MockUserPickerComponent } from './mock-user-picker.component';

const answer = (description?: string) => ({ body: '', mockInfo: description ? { description } : undefined });
/**
 * Each entity also has a default answer, so the default user is listed for each feature before its
 * specific users.
 */
const entity = (...users: [userid: string, description?: string][]): MockDataEntity => ({
  urlPatternRegEx: 'any',
  defaultResponse: answer(),
  specificResponses: users.map(([userid, description]) => ({ userid, response: answer(description) })),
});
const register = (features: Record<string, MockData[]>) => {
  const finder = new MockDataEntityFinderService(() => null);
  const services = Object.entries(features).map(
    ([feature, data]) => [feature, data.map((each) => new MockDataService(finder, each))] as const,
  );
  // The same map, with the same data objects, is returned at each call. Changes that the finder
  // makes to the data therefore last until the next call.
  vi.spyOn(InMemoryMockService, 'getMockDataServicemap').mockReturnValue(new Map(services));
};

// "No cards" with "Empty list" occurs in GET and in POST of the same feature and is listed once.
// The same pair under `start` is kept, because the feature is part of the comparison, and so is
// "Refused" with its different description.
it('lists each user once for each feature and description', () => {
  register({
    cards: [
      {
        GET: [entity(['No cards', 'Empty list'])],
        POST: [entity(['No cards', 'Empty list'], ['No cards', 'Refused'])],
      },
    ],
    start: [{ GET: [entity(['No cards', 'Empty list'])] }],
  });
  const users = TestBed.inject(MockUserFinderService).getMockUsersFromAllFeatures();
  expect(users.map(({ feature, userid, mockInfo }) => [feature, userid, mockInfo?.description])).toEqual([
    ['cards', 'Default mock user', undefined],
    ['cards', 'No cards', 'Empty list'],
    ['cards', 'No cards', 'Refused'],
    ['start', 'Default mock user', undefined],
    ['start', 'No cards', 'Empty list'],
  ]);
});

// The first call renames the user in the data themselves. The second call finds the new name,
// which no longer clashes, so there is one warning for two calls. Index 0 is the real default
// user.
it('renames a user who has the name of the default user, and warns once', () => {
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  register({ cards: [{ GET: [entity(['Default mock user'])] }] });
  const finder = TestBed.inject(MockUserFinderService);
  finder.getMockUsersFromAllFeatures();
  expect(finder.getMockUsersFromAllFeatures()[1].userid).toBe('!!Default mock user!!');
  expect(warn).toHaveBeenCalledOnce();
});

it('shows the users of the selected feature, and remembers the selected user', async () => {
  register({
    cards: [{ GET: [entity(['No cards', 'Empty list'], ['Nothing at all', 'No cards'])] }],
    start: [{ GET: [entity(['Nothing at all', 'No accounts'], ['Slow'], [''])] }],
  });
  TestBed.configureTestingModule({ providers: [provideKitTesting(), provideTranslateService()] });
  const open = async () => {
    const fixture = TestBed.createComponent(MockUserPickerComponent);
    await fixture.whenStable();
    const page: HTMLElement = fixture.nativeElement;
    const all = (selector: string) => [...page.querySelectorAll<HTMLElement>(selector)];
    // Clicks the first element that contains the text, so the text must not occur in an earlier
    // element of the same kind.
    const press = async (selector: string, text: string) => {
      all(selector)
        .find((element) => element.textContent?.includes(text))
        ?.click();
      await fixture.whenStable();
    };
    return { texts: (selector: string) => all(selector).map((element) => element.textContent?.trim()), press };
  };

  const page = await open();
  // The user with the empty id is missing, since he couldn't be chosen. "Nothing at all" appears
  // once although two features have answers for him.
  expect(page.texts('h2')).toEqual(['Default mock user', 'No cards', 'Nothing at all', 'Slow']);
  await page.press('[role=tab]', 'start');
  // The default user disappears here because his answers have no description. "Slow" has none
  // either but stays, as a user with answers of his own, and adds no list item.
  expect(page.texts('h2')).toEqual(['Nothing at all', 'Slow']);
  expect(page.texts('li')).toEqual(['No accounts']);
  await page.press('kit-card', 'Nothing at all');
  expect(sessionStorage.getItem('selectedMockUserId')).toBe('Nothing at all');

  // A second component starts from what the first one stored, both the feature and the user.
  const later = await open();
  expect(later.texts('h2')).toEqual(['Nothing at all', 'Slow']);
  expect(later.texts('[aria-current=true] h2')).toEqual(['Nothing at all']);
});
