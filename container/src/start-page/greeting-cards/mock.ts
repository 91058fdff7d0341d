/*
 * Answers the requests under customer-communication with made-up campaigns, single campaigns and a
 * background. The GET handlers read the list that campaigns(info) returns, and the PATCH handler
 * writes a new state into it. Two named users get fixed answers for the list instead: one whose
 * card links to an external address, and one whose request fails with status 500.
 */
import { type MockData, type MockRequestInfo, mockState } from '../../mock/contract';
import type { Campaign, CampaignBackground, StateEnum } from './campaign/campaign';

/**
 * The circles share the centre 610,150 near the right edge. With xMaxYMax slice the picture fills
 * its area and is cropped at the left and the top, so the circles stay in view.
 */
const picture = `
  <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 720 200" preserveAspectRatio="xMaxYMax slice">
    <circle cx="610" cy="150" r="150" fill="#f5d385" opacity=".25"/>
    <circle cx="610" cy="150" r="100" fill="#f5d385" opacity=".35"/>
    <circle cx="610" cy="150" r="52" fill="#f5d385"/>
    <path d="M0 200c180-44 330-8 470-30s180-30 250-12v42z" fill="#fff"/>
  </svg>`;
/**
 * The colours in the SVG contain #, which would start a fragment in a data URL, so the picture has
 * to be encoded. Each background id that matches the pattern below gets this same object.
 */
const background: CampaignBackground = {
  imageUrl: `data:image/svg+xml,${encodeURIComponent(picture)}`,
  textColor: '#13242e',
  backgroundColor: '#fff5e0',
};

/**
 * Builds new objects on each call, so the specific response below, which spreads the first
 * campaign, shares no objects with the state. The link of the first card is the id of the second
 * one: change both together.
 */
const createCampaigns = (): Campaign[] => [
  {
    id: 'order-of-accounts',
    context: 'FORSIDE',
    type: 'CARD',
    state: 'UNSEEN',
    backgroundId: 'sun',
    cardContent: {
      title: 'Står dine konti, som du vil have dem?',
      body: 'Du kan flytte dem og skjule dem, du sjældent bruger.',
      action: { text: 'Læs mere', linkType: 'CARD_DETAIL', link: 'order-of-accounts-detail' },
    },
  },
  {
    id: 'order-of-accounts-detail',
    context: 'FORSIDE',
    type: 'CARD_DETAIL',
    state: 'UNSEEN',
    cardContent: {
      title: 'Dine konti i din rækkefølge',
      body: 'Vælg »Rediger konti« over dine konti, og træk dem derhen, hvor du vil have dem.\n\nEn konto, du skjuler, er der stadig, og du kan altid vise den igen.',
      action: { text: 'Se dine konti', linkType: 'APP', link: '/tmq/for-you/accounts' },
    },
  },
];
const campaigns = mockState(createCampaigns);
/**
 * Takes the part after the last slash: a URL ending in /campaigns/order-of-accounts gives
 * order-of-accounts.
 */
const idOf = ({ url }: MockRequestInfo) => url.split('/').pop();

function changeState(info: MockRequestInfo) {
  const list = campaigns(info);
  const { state } = info.req.body as { state: `${StateEnum}` };
  // The entry is replaced inside the existing array, while the campaign object itself is copied.
  // An unknown id changes nothing and still gets the empty answer.
  list.forEach((campaign, index) => {
    if (campaign.id === idOf(info)) list[index] = { ...campaign, state };
  });
  return { body: '' };
}

const PATH = 'customer-communication';
export const greetingCardsMockData: MockData = {
  GET: [
    {
      urlPatternRegEx: `${PATH}/campaigns\\?context=\\w+$`,
      defaultResponse: { create: (info) => ({ body: campaigns(info) }), delayInMs: 200 },
      specificResponses: [
        {
          userid: 'Campaigns - a link out of the app',
          response: {
            body: [
              {
                ...createCampaigns()[0],
                cardContent: {
                  title: 'Har du fået ny adresse?',
                  body: 'Meld flytning hos kommunen, så følger vi med.',
                  action: { linkType: 'EXTERNAL', link: 'https://www.example.dk/flytning' },
                },
              },
            ],
            mockInfo: { description: 'The whole card is the link' },
          },
        },
        {
          userid: 'Campaigns - cannot be read',
          response: { status: 500, body: '', mockInfo: { description: 'The start page has no such card' } },
        },
      ],
    },
    {
      urlPatternRegEx: `${PATH}/campaigns/[\\w-]+$`,
      defaultResponse: {
        // For an unknown id find returns undefined, so the answer has no body.
        create: (info) => ({ body: campaigns(info).find(({ id }) => id === idOf(info)) }),
        delayInMs: 200,
      },
    },
    { urlPatternRegEx: `${PATH}/backgrounds/\\w+$`, defaultResponse: { body: background, delayInMs: 200 } },
  ],
  PATCH: [{ urlPatternRegEx: `${PATH}/campaigns/[\\w-]+$`, defaultResponse: { create: changeState, delayInMs: 200 } }],
};
