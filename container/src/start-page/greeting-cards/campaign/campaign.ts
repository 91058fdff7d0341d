/**
 * Where a campaign is shown: on the start page or on another page, and there among important messages or among
 * inspiration.
 */
export enum ContextEnum {
  FORSIDE = 'FORSIDE',
  FORSIDE_VIGTIGT = 'FORSIDE_VIGTIGT',
  FORSIDE_INSPIRATION = 'FORSIDE_INSPIRATION',
  KORT_VIGTIGT = 'KORT_VIGTIGT',
  KORT_INSPIRATION = 'KORT_INSPIRATION',
  FORSIKRING_VIGTIGT = 'FORSIKRING_VIGTIGT',
  FORSIKRING_INSPIRATION = 'FORSIKRING_INSPIRATION',
  BIL_VIGTIGT = 'BIL_VIGTIGT',
  BIL_INSPIRATION = 'BIL_INSPIRATION',
  UNKNOWN = 'UNKNOWN',
}

export enum TypeEnum {
  CARD = 'CARD',
  /** The details of a card, shown when the card is pressed. */
  CARD_DETAIL = 'CARD_DETAIL',
}

/** What the customer has done with a campaign so far. */
export enum StateEnum {
  UNSEEN = 'UNSEEN',
  SEEN = 'SEEN',
  CLICKED = 'CLICKED',
  DISMISSED = 'DISMISSED',
  FINISHED = 'FINISHED',
  CLICKED_DETAIL = 'CLICKED_DETAIL',
}

export enum ActionTypeEnum {
  /** A page of the app. */
  APP = 'APP',
  /** A modal of the app that has an address. */
  MODAL = 'MODAL',
  /** A page outside the app. */
  EXTERNAL = 'EXTERNAL',
  /** The details of this campaign, which are a campaign of their own. */
  CARD_DETAIL = 'CARD_DETAIL',
}

export interface CampaignAction {
  /** If it is missing, there is no button, but the card itself can be pressed. */
  readonly text?: string | null;
  readonly linkType?: ActionTypeEnum | `${ActionTypeEnum}`;
  /** An address, or the id of the campaign with the details. */
  readonly link?: string | null;
}

export interface Campaign {
  readonly id: string;
  readonly context: ContextEnum | `${ContextEnum}`;
  readonly type: TypeEnum | `${TypeEnum}`;
  readonly state: StateEnum | `${StateEnum}`;
  readonly backgroundId?: string | null;
  readonly cardContent?: {
    readonly title?: string;
    readonly body?: string;
    readonly action?: CampaignAction | null;
  } | null;
}

export interface CampaignBackground {
  readonly imageUrl?: string | null;
  readonly textColor?: string | null;
  readonly backgroundColor?: string | null;
}
