import { UntypedFormControl, UntypedFormGroup } from '@angular/forms';
import { isGiven, type MarketingRecord, PermissionV2 } from '../contract';

/** Only these questions have a checkbox. */
export const isCard = ({ displayType }: PermissionV2): boolean =>
  displayType?.toLowerCase() === PermissionV2.DisplayTypeEnum.Card.toLowerCase();

/** The customer's answer to one question. */
export class MarketingChannelControl extends UntypedFormControl {
  declare readonly value: boolean;
  readonly isContact: boolean = false;
  readonly isElectronic: boolean = false;
  readonly isPayments: boolean = false;
  readonly serialNumber: number;
  readonly isImplicit: boolean | undefined;

  constructor(permission: PermissionV2) {
    super(isGiven(permission));
    this.serialNumber = permission.serialNumber;
    this.isImplicit = permission.implicit;
  }
}
export class ElectronicChannelControl extends MarketingChannelControl {
  override readonly isElectronic = true;
}
/** Not a way to contact the customer: whether the bank may use his payments to choose relevant offers. */
export class PaymentsChannelControl extends MarketingChannelControl {
  override readonly isPayments = true;
}

/** The customer's answers by the id of the question. */
export class MarketingForm extends UntypedFormGroup {
  declare controls: Record<string, MarketingChannelControl>;
  private readonly initialValues: string;

  constructor(
    private readonly record: MarketingRecord,
    createControl = (permission: PermissionV2) => new MarketingChannelControl(permission),
  ) {
    super(Object.fromEntries(questions(record).map((permission) => [permission.id, createControl(permission)])));
    this.initialValues = JSON.stringify(this.value);
  }

  get channels(): MarketingChannelControl[] {
    return Object.values(this.controls);
  }

  /** Changes an answer, and returns whether there is something to save. */
  answer(id: string, checked: boolean): boolean {
    this.controls[id].setValue(checked);
    return JSON.stringify(this.value) !== this.initialValues;
  }

  toPermissions(): PermissionV2[] {
    return questions(this.record).map((permission) => this.toPermission(permission));
  }

  private toPermission(permission: PermissionV2): PermissionV2 {
    // An implicit question counts as answered with yes. If the bank doesn't say which ones are, only questions without a checkbox are
    // implicit: an empty checkbox is never a yes.
    const isImplicit = permission.implicit ?? !isCard(permission);
    const answer = isImplicit || this.controls[permission.id].value;
    return { ...permission, answer: { ...(permission.answer ?? { number: 1 }), answer } };
  }
}

const questions = ({ sections }: MarketingRecord) => sections.flatMap(({ permissions }) => permissions);
