import type { IssuerConfig, PerEnvironment } from './bank-config';

/** All banks use the same issuer platform, each with its own address. So they share these keys. */
export const issuerKeys: PerEnvironment<Pick<IssuerConfig, 'jweKid' | 'txPublicKey'>> = {
  staging: {
    jweKid: 'login-test-1',
    txPublicKey: `-----BEGIN PUBLIC KEY-----
MIIBIjANBgkqhkiG9w0BAQEFAAOCAQ8AMIIBCgKCAQEAtw9qmI/TPZdEjPETQW2P
yhi7lSCWfJPq4dmfkakhCdCifuAP5g6khvjea3VXCEKC/54yl+5cxxKZ3jLt7J8C
jfmGAXuSip7X42/v4o1UEfjyvFcfmBUKYj8iG1b3AaYX+VluprdZIfDlN/3r25HY
RgeYAcrTi5AYVqQia6eTQeOB67yTnrnUgRQ0rzxp/iCXkm7pIZ6/OCrR/bh5ffxq
ybqMeJ5ds1MhkXG029VA9ZToPB8vd5i53I5khJ6Vb2f7vR1FY3ciFN/jLw+tqOqX
yWHBH6qEIecyyj3GhhHIzLPrT4JvLD/u+ONUFT9xxWAYikpjzKd6Oo2jYoYssYTY
ywIDAQAB
-----END PUBLIC KEY-----`,
  },
  production: {
    jweKid: 'login-1',
    txPublicKey: `-----BEGIN PUBLIC KEY-----
MIIBIjANBgkqhkiG9w0BAQEFAAOCAQ8AMIIBCgKCAQEAw+7ou9IgnhG7zGEMexHC
4CmYdcMOZJ2jadUGEet41r+uZnsXXXEmCa46PMCJRZcyz7181niCbt6HVoUc9t6j
ikNFkwXQYOYVk7Sxw0n+3Db2iKU3gtskZvf+zApiNYeiDho6II1527CzD4g3Ysk1
/+5O4dgD4PN3f+3Ju6zzqQ89dbHH7I5n1ktAWxO3x+jjG9MUuJ/zAZTaJctoGDkO
/Ksh4Cm6SGQdffXjgrVlHQOAS931DvPmemEc41cmx+7w8vuzjqWQtN9jasFYHmkd
mFRcA8SePjFOKK0VIxJMP9DHcoB4LIHQldd1bMeJhKcw4LoB6UrFBt0BhmiGYVk1
VQIDAQAB
-----END PUBLIC KEY-----`,
  },
};
