import type { WealthCategory } from '../contract';

/** Translation keys of the editors' titles, for values and for debts. */
export const HEADERS: Readonly<Record<'add' | 'update', Record<WealthCategory, { value: string; debt: string }>>> = {
  add: {
    REAL_ESTATE: {
      value: 'wealth.my-finances.add-real-estate-modal.header',
      debt: 'wealth.my-finances.add-real-estate-modal.debt-header',
    },
    PENSION: {
      value: 'wealth.my-finances.add-pension-modal.header',
      debt: 'wealth.my-finances.add-pension-modal.debt-header',
    },
    INVESTMENT: {
      value: 'wealth.my-finances.add-investment-modal.header',
      debt: 'wealth.my-finances.add-investment-modal.debt-header',
    },
    ACCOUNT: {
      value: 'wealth.my-finances.add-account-modal.header',
      debt: 'wealth.my-finances.add-account-modal.debt-header',
    },
    VEHICLE: {
      value: 'wealth.my-finances.add-vehicle-modal.header',
      debt: 'wealth.my-finances.add-vehicle-modal.debt-header',
    },
    BUSINESS: {
      value: 'wealth.my-finances.add-business-modal.header',
      debt: 'wealth.my-finances.add-business-modal.debt-header',
    },
    OTHER: {
      value: 'wealth.my-finances.add-other-modal.header',
      debt: 'wealth.my-finances.add-other-modal.debt-header',
    },
  },
  update: {
    REAL_ESTATE: {
      value: 'wealth.my-finances.update-real-estate-modal.header',
      debt: 'wealth.my-finances.update-real-estate-modal.debt-header',
    },
    PENSION: {
      value: 'wealth.my-finances.update-pension-modal.header',
      debt: 'wealth.my-finances.update-pension-modal.debt-header',
    },
    INVESTMENT: {
      value: 'wealth.my-finances.update-investment-modal.header',
      debt: 'wealth.my-finances.update-investment-modal.debt-header',
    },
    ACCOUNT: {
      value: 'wealth.my-finances.update-account-modal.header',
      debt: 'wealth.my-finances.update-account-modal.debt-header',
    },
    VEHICLE: {
      value: 'wealth.my-finances.update-vehicle-modal.header',
      debt: 'wealth.my-finances.update-vehicle-modal.debt-header',
    },
    BUSINESS: {
      value: 'wealth.my-finances.update-business-modal.header',
      debt: 'wealth.my-finances.update-business-modal.debt-header',
    },
    OTHER: {
      value: 'wealth.my-finances.update-other-modal.header',
      debt: 'wealth.my-finances.update-other-modal.debt-header',
    },
  },
};
