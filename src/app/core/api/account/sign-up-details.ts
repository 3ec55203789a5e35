/** What the sign-up screens fill in and pass to each other. */
export interface SignUpDetails {
  username?: string;
  password?: string;
  email?: string;
  notificationFlag?: 'yes' | 'no';
  termsFlag?: 'yes' | 'no';
  termsVersion?: string;
}
