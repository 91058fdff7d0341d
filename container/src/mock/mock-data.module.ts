import { HttpBackend } from '@angular/common/http';
import { inject, type ModuleWithProviders, NgModule } from '@angular/core';
import { TRANSLATIONS_DA, TRANSLATIONS_EN } from '../core/contract';
import { InMemoryBackend } from './in-memory-backend';
import { InMemoryMockService } from './in-memory-mock.service';
import { createMockDataServices } from './mock-data';
import { readKeptSettings } from './kept-settings';
import { MockDataEntityFinderService } from './mock-data-entity-finder.service';
import { MockDataService } from './mock-data.service';
import { MockUserFinderService } from './mock-user-finder.service';

/** Puts the in-memory back end below all HTTP clients. Requests without an answer go to the network. */
@NgModule()
export class MockDataModule {
  /** For the root module. Put it after all modules with HTTP clients, because the last provider wins. */
  static forRoot(): ModuleWithProviders<MockDataModule> {
    return { ngModule: MockDataModule, providers: [{ provide: HttpBackend, useClass: InMemoryBackend }] };
  }

  constructor() {
    if (inject(MockDataModule, { optional: true, skipSelf: true }))
      throw new Error('MockDataModule is already loaded. Import it in the AppModule only');
  }
}

/** Answers requests for texts with those that are built into the container. */
@NgModule()
export class TranslateMockDataModule {
  constructor() {
    const finder = new MockDataEntityFinderService(() => null);
    const dictionaries = {
      GET: [
        { urlPatternRegEx: 'i18n/da.json$', defaultResponse: { body: inject(TRANSLATIONS_DA) } },
        { urlPatternRegEx: 'i18n/en.json$', defaultResponse: { body: inject(TRANSLATIONS_EN) } },
      ],
    };
    InMemoryMockService.registerMockDataService('assets', new MockDataService(finder, dictionaries));
  }
}

/** All mock data of the container. */
@NgModule({ imports: [TranslateMockDataModule] })
export class AppMockDataModule {
  constructor() {
    const users = inject(MockUserFinderService);
    for (const [feature, service] of createMockDataServices(() => users.getActiveMockUserId()))
      InMemoryMockService.registerMockDataService(feature, service);
    const settings = readKeptSettings();
    if (settings) InMemoryMockService.findAnswer(settings);
  }
}
