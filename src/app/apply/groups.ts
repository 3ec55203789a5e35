/** The `groupId` of each kind of application section. */
export const GROUP = {
  personal: 9000,
  address: 8001,
  employment: 7000,
  education: 4000,
  englishTest: 5000,
} as const;

export const isRepeatable = (groupId: number): boolean =>
  groupId === GROUP.employment || groupId === GROUP.education;
