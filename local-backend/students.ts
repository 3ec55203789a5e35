import { randomUUID } from 'node:crypto';
import { EnvironmentKeys } from '../src/environments/environment-keys';
import type { UserPreferences } from '../src/wire/preferences';
import type { FunctionalUserAttributes } from '../src/wire/user-flags';
import { UserPool } from './user-pool/user-pool';

export interface Student {
  id: string;
  email: string;
  firstName: string;
  lastName: string;
  phone: string;
  /** "2001-05-17". */
  dateOfBirth: string;
  nationalityCode: string;
  /** How the studies are paid for: "Savings". */
  funding: string;
  emailVerified: boolean;
  /** The sign-in accounts that belong to the record. */
  identities: string[];
  /** "no" until the first sign-in on the app. */
  lastLogin: string;
  deletion: 'yes' | 'no';
  preferences: UserPreferences;
  flags: FunctionalUserAttributes;
}

export const emptyPreferences = (): UserPreferences => ({
  preferredCountryCode: [],
  subject: [],
  preferredStudyLevel: [],
  studyPlanDate: [],
});

const FLAGS: FunctionalUserAttributes = {
  samEnabledCountry: 'Y',
  oipEnabledCountry: [{ nationalityCode: 'NG' }],
  hasOrlixAppLead: 'Y',
  email_verification: 'on',
  auto_bg_push: 'N',
  qualificationStatus: 'YET_TO_START',
  completionStatus: 'YET_TO_START',
  isDocumentUploadedAlready: 'N',
  showUVORewards: true,
  uvoWebsiteUrl: 'https://www.example.com',
  tanvoWebsiteUrl: 'https://tanvo.example.com',
  playStoreUrl: 'https://store.example.com/android',
  appleStoreUrl: 'https://store.example.com/ios',
  totalOipMatchApiTry: 3,
  oipMatchMeInitialRecordsPerPage: 5,
  initialWaitTime: 2,
  intervalTimer: 2,
};

export type NewStudent = Partial<Omit<Student, 'id'>> & {
  email: string;
  /** Also makes an account in the user pool. */
  password?: string;
  /** The account has the phone number too, confirmed by a code. */
  phoneVerified?: boolean;
};

/** The student records, and the user pool in which students sign in. A restart brings back the sample data. */
export class Students {
  readonly pool: UserPool;
  private readonly all: Student[] = [];

  constructor(keys = EnvironmentKeys.dev) {
    this.pool = new UserPool({ id: keys.cognitoUserPoolId, clientId: keys.cognitoUserPoolWebClientId });
  }

  add({ password, phoneVerified, ...given }: NewStudent): Student {
    const identities = [...(given.identities ?? [])];
    if (password) {
      const { attributes } = this.pool.createUser({
        email: given.email,
        password,
        phone: phoneVerified ? given.phone?.replace(' ', '') : undefined,
      });
      identities.push(attributes.sub);
    }
    const student: Student = {
      id: randomUUID(),
      firstName: '',
      lastName: '',
      phone: '',
      dateOfBirth: '',
      nationalityCode: '',
      funding: '',
      emailVerified: false,
      lastLogin: 'no',
      deletion: 'no',
      preferences: emptyPreferences(),
      ...given,
      identities,
      flags: { ...FLAGS, ...given.flags },
    };
    this.all.push(student);
    return student;
  }

  byEmail(email: string | null | undefined): Student | undefined {
    return this.all.find((student) => student.email.toLowerCase() === email?.toLowerCase());
  }

  /** The student whose sign-in token this is. A signed-in account may not have a student record yet. */
  byToken(token: string): { email: string; student: Student | undefined } | null {
    const user = this.pool.userOfToken(token);
    return user && { email: user.attributes.email, student: this.byEmail(user.attributes.email) };
  }
}

/** State that an area keeps for each student, made when it is first asked for. */
export function perStudent<T>(make: () => T): (student: Student) => T {
  const states = new WeakMap<Student, T>();
  return (student) => {
    if (!states.has(student)) states.set(student, make());
    return states.get(student) as T;
  };
}
