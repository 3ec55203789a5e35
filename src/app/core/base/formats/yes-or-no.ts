/** A consent as the backend takes it. */
export const yesOrNo = (isGiven: boolean | undefined): 'yes' | 'no' => (isGiven ? 'yes' : 'no');
