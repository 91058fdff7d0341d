/*
 * Supplies mock answers, listed by HTTP method and URL pattern, for configuration, feature
 * toggles, inbox counts, the user profile, settings and navigation tasks. The profile and settings
 * answers read the shared state `customer`, which the POST and DELETE handlers change, so a later
 * GET shows what was written before. Navigation tasks work in a similar way through
 * `doneNavigations`: a PATCH adds a completed type there, and the matching pending answer then
 * turns into an empty 204.
 */
import { addressOf, customerOf, toContact } from '@tx-q7700/corvelle-sdk/mock';
import { type MockData, type MockRequestInfo, mockState, type SpecificMockResponse } from '../mock/contract';
import { doneNavigations } from '../mock/done-navigations';
import type { Contact, NavigationType, UserProfile, UserSettingsDocument } from './settings/contract';

export const configurationMockData: MockData = {
  GET: [{ urlPatternRegEx: 'api/configuration', defaultResponse: { body: { open: { status: 'OPEN' } }, status: 200 } }],
};

export const sharedFeaturesMockData: MockData = {
  GET: [
    // The bank changes no toggle.
    { urlPatternRegEx: 'featureflags/evaluation/featurestate', defaultResponse: { body: { featureMap: {} } } },
    {
      urlPatternRegEx: '/shared/features',
      defaultResponse: {
        body: { featureMap: { 'feature-toggling.device-override': { enabled: true } } },
        delayInMs: 1000,
      },
    },
  ],
};

export const inboxBeaconMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'inbox/common/beacon$',
      defaultResponse: { body: { numberOfUnreadDocuments: 6, numberOfUnreadMessages: 2 } },
    },
  ],
};

/**
 * Holds the data that requests can change. The handlers assign to properties of the object that
 * `customer(info)` returns, so this works only while later calls for the same customer return that
 * same object. `settings` may be null, which stands for deleted settings.
 */
const customer = mockState((info): { settings: UserSettingsDocument | null; contacts: readonly Contact[] } => {
  const { email, phoneNumber } = customerOf(info);
  return {
    contacts: [
      { type: 'mail', value: email, label: 'some label stuff' },
      { type: 'phoneNumber', value: phoneNumber, label: 'some label stuff' },
    ],
    settings: { general: { frontpage: 'for-you' } },
  };
});

/**
 * Takes the contacts from the shared state and not from `customerOf`, so that contacts saved by a
 * POST show up in the profile. The spread of `user` stands after the names, so a field of the same
 * name in `user` would win over them.
 */
function readProfile(info: MockRequestInfo): { body: UserProfile } {
  const found = customerOf(info);
  const { name, user, home } = found;
  const { firstName, lastName } = toContact(found);
  const { contacts } = customer(info);
  return { body: { name, firstName, lastName, ...user, address: [addressOf(home)], contacts } };
}

/** Customers with a task to do before they can use the app. An onboarding on a tablet counts as done on the phone. */
const pending = (userid: string, type: `${NavigationType}`, isBlocking = false): SpecificMockResponse => ({
  userid,
  response: {
    // Looks up the finished tasks within each call, so the same answer changes as soon as the task
    // is done. Completing 'ONBOAPPMOB' ends both the phone and the tablet task, because the tablet
    // task looks for that type.
    create: (info) =>
      doneNavigations(info).has(type === 'ONBOAPPTAB' ? 'ONBOAPPMOB' : type)
        ? { body: '', status: 204 }
        : { body: { navigationType: type, status: 'INPROGRESS', isBlocking }, status: 200 },
    mockInfo: { description: `${type} is pending` },
  },
});
/**
 * Shared by GET, POST and DELETE, so that all three handlers stay on the same address.
 */
const userSettings = 'cvx/general/settings/usersettings$';
const navigation = 'cvx/general/navigation$';

export const generalMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: 'cvx/general/userprofiles/(userprofile|name)$',
      defaultResponse: { create: readProfile },
    },
    {
      urlPatternRegEx: userSettings,
      defaultResponse: {
        create: (info) => {
          const { settings } = customer(info);
          return settings ? { body: settings } : { body: '', status: 204 };
        },
        delayInMs: 200,
      },
    },
    {
      urlPatternRegEx: navigation,
      // By default there is no such task.
      defaultResponse: { body: '', status: 204, delayInMs: 200 },
      specificResponses: [
        pending('Purpose & extent - must answer', 'PUREXESCAL', true),
        pending('Purpose & extent - may wait', 'PUREXESCAL'),
        pending('Nationality & Tax - must answer', 'TAXCONSENT', true),
        pending('Nationality & Tax - may wait', 'TAXCONSENT'),
        pending('Onboarding - web', 'NETBANK'),
        pending('Onboarding - phone', 'ONBOAPPMOB'),
        pending('Onboarding - tablet', 'ONBOAPPTAB'),
        pending('Onboarding - new customer, web', 'NEWUSRONBW'),
        pending('Onboarding - new customer, phone', 'NEWUSRONBM'),
        pending('Onboarding - new customer, tablet', 'NEWUSRONBT'),
      ],
    },
  ],
  POST: [
    {
      urlPatternRegEx: 'cvx/general/userprofiles/contacts$',
      defaultResponse: {
        create: (info) => {
          // Replaces the whole list without merging, so a contact that the request leaves out is
          // gone from the next profile.
          customer(info).contacts = info.req.body as Contact[];
          return { body: '' };
        },
      },
    },
    {
      urlPatternRegEx: userSettings,
      defaultResponse: {
        create: (info) => {
          // The body becomes the whole document. A POST of `{ general: { language: 'en' } }`, for
          // example, drops the front page 'for-you'.
          customer(info).settings = info.req.body as UserSettingsDocument;
          return { body: '' };
        },
        delayInMs: 200,
      },
    },
  ],
  PATCH: [
    {
      urlPatternRegEx: navigation,
      defaultResponse: {
        create: (info) => {
          const { navigationType, state } = info.req.body as { navigationType: NavigationType; state: string };
          // A request with another state gets the same empty answer, but the task stays pending.
          if (state === 'COMPLETED') doneNavigations(info).add(navigationType);
          return { body: '' };
        },
        delayInMs: 200,
      },
    },
  ],
  DELETE: [
    {
      urlPatternRegEx: userSettings,
      defaultResponse: {
        create: (info) => {
          // Deleting doesn't bring back the initial 'for-you': the next GET answers 204 until a
          // POST stores new settings.
          customer(info).settings = null;
          return { body: '' };
        },
        delayInMs: 200,
      },
    },
  ],
};
