/*
 * Keeps accounts in memory and runs the flows around them: sign-up, sign-in in two steps, token
 * renewal, and changes of attributes and passwords. Methods that take a user name resolve it
 * through `named`, which accepts the name or the e-mail and also raises a planned failure. Methods
 * that take a `User` look nothing up and rely on the caller to have found the right one. The first
 * sign-in step leaves a pending proof under a random block, and the second takes it out and
 * exchanges it for tokens. Codes are filed under user name and purpose, so a code is asked for and
 * used with the same pair.
 */
import { randomBytes, randomUUID } from 'node:crypto';
import { Codes, type Purpose } from './codes';
import { Refusal, wrongPassword } from './refusal';
import { Sessions, type Tokens } from './sessions';
import { isSafeKey, matches, newVerifier, SignInProof, type Verifier } from './srp';
import { type Attributes, checkAttributes, checkPassword, type User, type VerifiableAttribute } from './user';

export type { User };

interface NewUser {
  email: string;
  password: string;
  name?: string;
  phone?: string;
  /** If false, the user has to enter the code that is sent, as after a sign-up. */
  confirmed?: boolean;
}

interface Settings {
  /** The part after "_" goes into each password proof: the app must be configured with the same id. */
  id?: string;
  clientId?: string;
  /** Called for each code that is sent, for the developer's log. */
  onCode?: (email: string, code: string) => void;
}

/**
 * Applies in both directions. The comparison is strict, so a clock that is exactly 300,000 ms off
 * is already refused.
 */
const CLOCK_TOLERANCE_MS = 5 * 60_000;

/** A user pool that lives as long as the process. */
export class UserPool {
  readonly id: string;
  readonly clientId: string;
  private readonly onCode: Settings['onCode'];
  private readonly users: User[] = [];
  private readonly codes = new Codes();
  /**
   * Pending sign-ins by secret block. An entry serves one attempt to finish, whatever the outcome.
   */
  private readonly signIns = new Map<string, { user: User; proof: SignInProof }>();
  private readonly sessions: Sessions;
  /**
   * Keyed by lower-cased e-mail, with one failure each: a second `failNext` for the same address
   * replaces the first.
   */
  private readonly failures = new Map<string, Refusal>();

  constructor({ id = 'local_Students', clientId = 'local-app', onCode }: Settings = {}) {
    this.id = id;
    this.clientId = clientId;
    this.onCode = onCode;
    this.sessions = new Sessions(id, clientId);
  }

  /** A confirmed user has a verified phone number too. */
  createUser({ email, password, name, phone, confirmed = true }: NewUser): User {
    // An empty or missing name or phone adds no key at all. An empty phone passed on as it is
    // would fail the format check in `checkAttributes`.
    const attributes = { email, ...(name && { name }), ...(phone && { phone_number: phone }) };
    const user = this.add(email, password, attributes, confirmed);
    // Has to follow `add`, which sets this flag to "false" and refuses incoming attributes that
    // end in "_verified".
    if (phone) user.attributes['phone_number_verified'] = String(confirmed);
    return user;
  }

  findByEmail(email: string): User | undefined {
    return this.users.find((user) => same(user.attributes.email, email));
  }

  /**
   * Unlike `userOfAccessToken`, this answers null instead of throwing and leaves a planned failure
   * in place.
   */
  userOfToken(idToken: string): User | null {
    return this.sessions.bearer(idToken, 'id');
  }

  lastCode(email: string): string | undefined {
    const user = this.findByEmail(email);
    // Looked up by user name, which stays the same when the e-mail changes.
    return user && this.codes.last(user.username);
  }

  /** Makes the next call for the e-mail fail with the named exception, or with a firewall's answer: "firewall". */
  failNext(email: string, exception: string): void {
    this.failures.set(email.toLowerCase(), new Refusal(exception));
  }

  signUp(username: string, password: string, attributes: Attributes, confirmed: boolean): User {
    // A client may send its e-mail only as the user name. If it sends a name without "@" and no
    // e-mail, the name lands here and fails the format check in `add`.
    const email = attributes['email'] ?? username;
    this.failIfAsked(email);
    return this.add(username, password, { ...attributes, email }, confirmed);
  }

  confirmSignUp(username: string, code: string): void {
    const user = this.named(username);
    if (user.confirmed) {
      const message = 'User cannot be confirmed. Current status is CONFIRMED';
      throw new Refusal('NotAuthorizedException', message);
    }
    // Throws before the flags below change if the code is refused. The status is tested first, so
    // a confirmed user's call never gets as far as the codes.
    this.codes.use(user.username, 'sign-up', code);
    user.confirmed = true;
    user.attributes['email_verified'] = 'true';
  }

  resendSignUpCode(username: string): User {
    const user = this.named(username);
    if (user.confirmed) throw new Refusal('InvalidParameterException', 'User is already confirmed.');
    this.send(user, 'sign-up', user.attributes.email);
    return user;
  }

  startSignIn(username: string, clientKey: string) {
    const user = this.named(username);
    // Tested before the proof is built from the key, so a refused key leaves no pending sign-in
    // behind.
    if (!isSafeKey(clientKey)) throw new Refusal('InvalidParameterException', 'SRP_A is not valid.');
    // Uses the stored user name, not the one typed: whoever signs in with an e-mail may have a
    // generated name, and the client has to compute its proof with that same name.
    const proof = new SignInProof(this.identity(user.username), user.password, clientKey);
    const secretBlock = randomBytes(64).toString('base64');
    this.signIns.set(secretBlock, { user, proof });
    return { user, secretBlock, publicKey: proof.publicKey, salt: user.password.salt.toString(16) };
  }

  finishSignIn(username: string, secretBlock: string, timestamp: string, signature: string): Tokens {
    const user = this.named(username);
    const signIn = this.signIns.get(secretBlock);
    // Removed before any check, so a wrong password or a stale timestamp also uses the block up
    // and the client has to start again.
    this.signIns.delete(secretBlock);
    // The day has no leading zero: "5" passes and "05" does not. The text is signed as it stands,
    // so the client has to send exactly what it signed.
    if (!/^\w{3} \w{3} [1-9]\d? \d\d:\d\d:\d\d UTC \d{4}$/.test(timestamp)) {
      throw new Refusal(
        'InvalidParameterException',
        'TIMESTAMP format should be EEE MMM d HH:mm:ss z yyyy in english.',
      );
    }
    // Names that fit the pattern but form no date parse to NaN, which compares as false and so
    // counts as not fresh.
    const isFresh = Math.abs(Date.now() - Date.parse(timestamp)) < CLOCK_TOLERANCE_MS;
    // An unknown block gives undefined, which differs from the user, so it is refused like a block
    // that was started for somebody else. All these cases get the same answer as a wrong password.
    if (signIn?.user !== user || !isFresh || !signIn.proof.accepts(signature, secretBlock, timestamp)) {
      throw wrongPassword();
    }
    // Comes after the proof, so only someone who knows the password learns that the account is
    // unconfirmed.
    if (!user.confirmed) throw new Refusal('UserNotConfirmedException', 'User is not confirmed.');
    return this.sessions.issueTokens(this.sessions.start(user));
  }

  renew(refreshToken: string): Tokens {
    const session = this.sessions.byRefreshToken(refreshToken);
    if (!session) throw new Refusal('NotAuthorizedException', 'Invalid Refresh Token');
    this.failIfAsked(session.user.attributes.email);
    // Issues tokens for the session found and starts no new one.
    return this.sessions.issueTokens(session);
  }

  userOfAccessToken(accessToken: string): User {
    const user = this.sessions.bearer(accessToken, 'access');
    if (!user) throw new Refusal('NotAuthorizedException', 'Invalid Access Token');
    this.failIfAsked(user.attributes.email);
    return user;
  }

  /** Returns the attributes that have to be verified again; a code is sent for each. */
  updateAttributes(user: User, attributes: Attributes): VerifiableAttribute[] {
    checkAttributes(attributes);
    const { email } = attributes;
    // If nobody has the e-mail, `?? user` makes the comparison equal, as it is when the user
    // already owns it. Only another user's e-mail is refused.
    if (email && (this.findByEmail(email) ?? user) !== user) {
      throw new Refusal('AliasExistsException', 'An account with the given email already exists.');
    }
    // An attribute needs a code if it is given and is either new or not yet verified. Sending the
    // same verified e-mail again needs none; sending the same unverified phone number does.
    const unproven = (['email', 'phone_number'] as const).filter((name) => {
      const isProven =
        user.attributes[`${name}_verified`] === 'true' && attributes[name] === user.attributes[name];
      return attributes[name] && !isProven;
    });
    // Runs before the attributes are replaced: the code goes to the new value, while `onCode`
    // still reports the old e-mail. If sending throws, the user is unchanged.
    for (const name of unproven) this.send(user, name, attributes[name]);
    Object.assign(user.attributes, attributes);
    for (const name of unproven) user.attributes[`${name}_verified`] = 'false';
    return unproven;
  }

  sendAttributeCode(user: User, name: VerifiableAttribute): void {
    this.send(user, name, user.attributes[name]);
  }

  verifyAttribute(user: User, name: VerifiableAttribute, code: string): void {
    this.codes.use(user.username, name, code);
    user.attributes[`${name}_verified`] = 'true';
  }

  forgotPassword(username: string): User {
    const user = this.named(username);
    if (user.attributes['email_verified'] !== 'true') {
      const message =
        'Cannot reset password for the user as there is no registered/verified email or phone_number';
      throw new Refusal('InvalidParameterException', message);
    }
    this.send(user, 'password', user.attributes.email);
    return user;
  }

  resetPassword(username: string, code: string, newPassword: string): void {
    const user = this.named(username);
    // Built before the code is used, so a password that breaks the rules does not cost the user
    // the code.
    const password = this.verifier(user.username, newPassword);
    this.codes.use(user.username, 'password', code);
    user.password = password;
    this.endSessions(user);
  }

  changePassword(user: User, oldPassword: string, newPassword: string): void {
    // The old password is checked first, so a caller who gets it wrong learns nothing about the
    // new one.
    if (!matches(this.identity(user.username), oldPassword, user.password)) throw wrongPassword();
    user.password = this.verifier(user.username, newPassword);
  }

  endSessions(user: User): void {
    this.sessions.endAll(user);
  }

  revoke(refreshToken: string): void {
    this.sessions.end(refreshToken);
  }

  private add(
    name: string,
    password: string,
    attributes: Attributes & { email: string },
    confirmed: boolean,
  ): User {
    checkAttributes(attributes);
    // The name is compared with user names and e-mails, then the e-mail attribute with e-mails,
    // because the two can differ. Two spellings that differ only in case count as the same.
    if (this.find(name) ?? this.findByEmail(attributes.email)) {
      throw new Refusal('UsernameExistsException', 'An account with the given email already exists.');
    }
    const sub = randomUUID();
    // An e-mail can change and a user name can't, so a user who signs up with an e-mail gets a generated name.
    const username = name.includes('@') ? sub : name;
    const user: User = {
      username,
      attributes: { ...attributes, sub, email_verified: String(confirmed) },
      password: this.verifier(username, password),
      confirmed,
    };
    if (attributes['phone_number']) user.attributes['phone_number_verified'] = 'false';
    // The user is stored only after this, so an account whose code can't be sent is not kept. A
    // weak password has already thrown while the object was built.
    if (!confirmed) this.send(user, 'sign-up', attributes.email);
    this.users.push(user);
    return user;
  }

  private send(user: User, purpose: Purpose, recipient: string | undefined): void {
    if (!recipient) throw new Refusal('InvalidParameterException', `The user has no ${purpose}.`);
    const code = this.codes.send(user.username, purpose, recipient);
    // Gets the user's e-mail even if the code goes to a phone number, so the log has one key per
    // user.
    this.onCode?.(user.attributes.email, code);
  }

  private find(name: string): User | undefined {
    // A match on the user name wins over a match on an e-mail.
    return this.users.find((user) => same(user.username, name)) ?? this.findByEmail(name);
  }

  private named(name: string): User {
    const user = this.find(name);
    // Comes before the test for a missing user, so a failure can also be planned for an e-mail
    // without an account.
    this.failIfAsked(user?.attributes.email ?? name);
    if (!user) throw new Refusal('UserNotFoundException', 'User does not exist.');
    return user;
  }

  private failIfAsked(email: string): void {
    const failure = this.failures.get(email.toLowerCase());
    // Taken out before it is thrown, so it hits one call and the next goes through.
    this.failures.delete(email.toLowerCase());
    if (failure) throw failure;
  }

  private verifier(username: string, password: string): Verifier {
    checkPassword(password);
    return newVerifier(this.identity(username), password);
  }

  /** The identity in a password proof: the pool's short name and the user's. */
  private identity(username: string): string {
    // Drops everything up to the last underscore: "local_Students" and user "ann" give
    // "Studentsann". An id without an underscore is used whole.
    return this.id.replace(/^.*_/, '') + username;
  }
}

const same = (one: string, other: string) => one.toLowerCase() === other.toLowerCase();
