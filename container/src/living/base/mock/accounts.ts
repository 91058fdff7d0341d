/*
 * Holds the fixed settlement accounts that the mock returns, with two helpers that keep the
 * entries short. The accounts cover different cases: a large overdraft with shadow accounts, a
 * positive balance with a selected shadow account, no shadow accounts, and an available amount
 * above the balance on an account without an owner's name.
 */
import type { SettlementAccount } from '../contract';

const part = (id: string, name: string, balance: number, selected = false) => ({ id, name, balance, selected });
/**
 * For accounts whose available amount equals the balance. The last account differs, so its balance
 * is written out.
 */
const sameBalance = (balance: number, overdraft = false) => ({
  balanceAccount: balance,
  availableBalance: balance,
  overdraft,
});

/**
 * Where there are shadow accounts, their balances add up to the account's: 380,256.34 + 15,000 +
 * 6,400 + 3,700 + 5,000 = 410,356.34. Change both together.
 */
export const settlementAccountsMock: readonly SettlementAccount[] = [
  {
    regNo: '5051',
    accountNo: '1000759',
    publicId: 'skjDu4HuXaqkiEQUt+S0eQ==',
    name: 'Fælleskonto',
    currency: 'DKK',
    ownerName: 'Karla og Jonas Vestermark',
    shadowAccounts: [
      part('2017-04-06-13.04.15.592330', 'Disponibel', -1_918_318_039.8),
      part('2017-04-06-13.04.15.592331', 'Bil', 250),
      part('2017-04-06-13.04.15.592332', 'Ferie', 300.55),
      part('2017-04-06-13.04.15.592333', 'Gaver', 105),
      part('2017-04-06-13.04.15.592334', 'Forsikring', 150),
      part('2017-04-06-13.04.15.592335', 'Have', 50),
    ],
    balance: sameBalance(-1_918_317_184.25, true),
  },
  {
    regNo: '5096',
    accountNo: '1569485',
    publicId: 'AoTt6UHHz41G57nMO8B0qA==',
    name: 'Budgetkonto',
    currency: 'DKK',
    ownerName: 'Karla Vestermark',
    shadowAccounts: [
      part('2018-09-11-09.21.44.118201', 'Disponibel', 380_256.34, true),
      part('2018-09-11-09.21.44.118202', 'Bolig', 15_000),
      part('2018-09-11-09.21.44.118203', 'El og varme', 6_400),
      part('2018-09-11-09.21.44.118204', 'Institution', 3_700),
      part('2018-09-11-09.21.44.118205', 'Abonnementer', 5_000),
    ],
    balance: sameBalance(410_356.34),
  },
  {
    regNo: '7170',
    accountNo: '1001316',
    publicId: '9ARsp5rdDCtCBk8FXEe1bw==',
    name: 'Lønkonto',
    currency: 'DKK',
    ownerName: 'Karla Vestermark',
    shadowAccounts: [],
    balance: sameBalance(461_997.96),
  },
  {
    regNo: '7170',
    accountNo: '1000995',
    publicId: '55pdMIJdwwPiHZQfI8Fsdw==',
    name: 'Foreningskonto',
    currency: 'DKK',
    shadowAccounts: [],
    balance: { balanceAccount: 1.01, availableBalance: 10_001.01, overdraft: false },
  },
];
