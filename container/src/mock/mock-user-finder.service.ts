import { Injectable } from '@angular/core';
import { tabStorage } from '@tx-q7700/corvelle-sdk';
import type { MockData, MockDataEntity, MockInfo, MockRequestInfo, SpecificMockResponse } from './contract';
import { InMemoryMockService } from './in-memory-mock.service';
import { forgetSettings } from './kept-settings';

/** The mock user for everybody without own answers. */
export const DEFAULT_MOCK_USER_ID = 'Default mock user';

/** A mock user that can be chosen. `feature` is the folder that has answers for him. */
export interface MockUser {
  userid: string;
  mockInfo?: MockInfo;
  feature: string;
}

export const isMockUsersEquals = (a: MockUser, b: MockUser): boolean =>
  a.feature === b.feature && a.userid === b.userid && a.mockInfo?.description === b.mockInfo?.description;

/** Knows the chosen mock user of this tab, and all others. */
@Injectable({ providedIn: 'root' })
export class MockUserFinderService {
  getActiveMockUserId(): string | null {
    return tabStorage.getItem('selectedMockUserId');
  }
  setActiveMockUserId(userid: string): void {
    tabStorage.setItem('selectedMockUserId', userid);
    forgetSettings();
  }

  /** The part of the app whose users are shown at `/mock`, or "all". */
  getSelectedFeatureSegment(): string {
    return tabStorage.getItem('selectedFeature') ?? 'all';
  }
  setSelectedFeatureSegment(feature: string): void {
    tabStorage.setItem('selectedFeature', feature);
  }

  /** Returns all mock users, without duplicates. */
  getMockUsersFromAllFeatures(): MockUser[] {
    const request: MockRequestInfo = { url: '', method: 'get', query: new Map(), req: { url: '' } };
    return [...InMemoryMockService.getMockDataServicemap()]
      .flatMap(([feature, services]) =>
        services.flatMap((service) => getMockUsersFromMockData(service.getMockData(request), feature)),
      )
      .filter((user, index, users) => users.findIndex((earlier) => isMockUsersEquals(earlier, user)) === index);
  }
}

function getMockUsersFromMockData(mockData: MockData, feature: string): MockUser[] {
  const entities = Object.values(mockData as Record<string, MockDataEntity[]>).flat();
  return entities.flatMap(({ defaultResponse, specificResponses = [] }) => {
    for (const specific of specificResponses) if (specific.userid === DEFAULT_MOCK_USER_ID) renameClashing(specific);
    return [
      ...(defaultResponse ? [{ userid: DEFAULT_MOCK_USER_ID, response: defaultResponse }] : []),
      ...specificResponses,
    ].map(({ userid, response }) => ({ userid, mockInfo: response.mockInfo, feature }));
  });
}

function renameClashing(specific: SpecificMockResponse): void {
  console.warn(
    `WARNING! User ID: "${specific.userid}", clashes with the default mock responses. ` +
      'Consider changing the user ID for the specific mock response!',
  );
  specific.userid = `!!${specific.userid}!!`;
}
