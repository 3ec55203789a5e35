/*
 * Answers the user pool's JSON protocol over HTTP. Every operation is a POST to the same path, and
 * a header names it; perform looks it up in a table of handlers, which check the parameters, call
 * the pool and shape its result. Handlers report failure by throwing a Refusal, which the error
 * handler turns into the response the client expects. The small functions at the end read
 * parameters out of the untyped body and throw such refusals themselves.
 */
import { randomUUID } from 'node:crypto';
import type { FastifyInstance } from 'fastify';
import { Refusal } from './refusal';
import { TOKEN_SECONDS, type Tokens } from './sessions';
import type { Attributes, User, VerifiableAttribute } from './user';
import type { UserPool } from './user-pool';

type Body = Record<string, unknown>;

const MEDIA_TYPE = 'application/x-amz-json-1.1';

/** Implements the protocol of Amazon Cognito's user pools, as far as the app uses it. */
export function userPoolRoutes(app: FastifyInstance, pool: UserPool): void {
  // Registering a scope of its own keeps the parser and the error handler below away from the
  // other routes of the app.
  void app.register(async (scope) => {
    // Fastify has no parser for this media type and would answer 415. The two arguments make the
    // parser reject bodies with __proto__ or constructor keys.
    scope.addContentTypeParser(
      MEDIA_TYPE,
      { parseAs: 'string' },
      scope.getDefaultJsonParser('error', 'error'),
    );
    scope.setErrorHandler((error, _request, reply) => {
      // Rethrown errors go on to the handler of the enclosing app.
      if (!(error instanceof Refusal)) throw error;
      // This response imitates one from in front of the pool: it has another status and no __type,
      // so the client can't read it as an ordinary exception.
      if (error.code === 'firewall') return reply.code(429).send({ code: 429, incident_id: randomUUID() });
      return reply.code(400).type(MEDIA_TYPE).send({ __type: error.code, message: error.message });
    });
    // By default Fastify treats a path with a trailing slash as a different route.
    for (const path of ['/user-pool', '/user-pool/']) {
      scope.post<{ Body: Body }>(path, (request, reply) => {
        const answer = perform(pool, String(request.headers['x-amz-target']), request.body);
        return reply.type(MEDIA_TYPE).send(answer);
      });
    }
  });
}

function perform(pool: UserPool, target: string, body: Body): object {
  // A request without the header arrives here as the string 'undefined' and ends as an unknown
  // operation.
  const name = target.replace('AWSCognitoIdentityProviderService.', '');
  // The own-property check keeps a name such as 'toString' from finding an inherited function.
  const operation = Object.hasOwn(OPERATIONS, name) && OPERATIONS[name];
  if (!operation) throw new Refusal('UnknownOperationException', `There is no ${target} here.`);
  // A missing ClientId passes, since requests that carry an access token need not name the client.
  if (body['ClientId'] !== undefined && body['ClientId'] !== pool.clientId) {
    throw new Refusal('ResourceNotFoundException', `User pool client ${body['ClientId']} does not exist.`);
  }
  // Operations without a result are answered with an empty object.
  return operation(pool, body) ?? {};
}

const OPERATIONS: Record<string, (pool: UserPool, body: Body) => object | void> = {
  SignUp(pool, body) {
    const metadata = part(body, 'ClientMetadata');
    // With this flag the account starts out confirmed, and the answer then has no delivery details
    // because no code is awaited.
    const confirmed = metadata['isDravoUser'] === 'true';
    const user = pool.signUp(text(body, 'Username'), text(body, 'Password'), attributesOf(body), confirmed);
    return {
      UserSub: user.attributes.sub,
      UserConfirmed: confirmed,
      ...(!confirmed && { CodeDeliveryDetails: delivery(user, 'email') }),
    };
  },
  ConfirmSignUp: (pool, body) => pool.confirmSignUp(text(body, 'Username'), text(body, 'ConfirmationCode')),
  ResendConfirmationCode(pool, body) {
    const user = pool.resendSignUpCode(text(body, 'Username'));
    return { CodeDeliveryDetails: delivery(user, 'email') };
  },
  InitiateAuth(pool, body) {
    const parameters = part(body, 'AuthParameters');
    const flow = text(body, 'AuthFlow');
    // Renewal shares this operation with sign-in. Its answer carries no refresh token, so the
    // client has to keep the one it sent.
    if (/^REFRESH_TOKEN(_AUTH)?$/.test(flow)) return result(pool.renew(text(parameters, 'REFRESH_TOKEN')));
    if (flow !== 'USER_SRP_AUTH') throw new Refusal('InvalidParameterException', `${flow} is not enabled.`);
    // First half of a sign-in: the client's public key goes in, and the salt, the pool's public
    // key and a secret block come out. The client must send that block back with its proof in
    // RespondToAuthChallenge.
    const signIn = pool.startSignIn(text(parameters, 'USERNAME'), text(parameters, 'SRP_A'));
    return {
      ChallengeName: 'PASSWORD_VERIFIER',
      ChallengeParameters: {
        SALT: signIn.salt,
        SRP_B: signIn.publicKey,
        SECRET_BLOCK: signIn.secretBlock,
        USERNAME: signIn.user.username,
        USER_ID_FOR_SRP: signIn.user.username,
      },
    };
  },
  RespondToAuthChallenge(pool, body) {
    const name = text(body, 'ChallengeName');
    if (name !== 'PASSWORD_VERIFIER') {
      throw new Refusal('InvalidParameterException', `${name} was not asked.`);
    }
    const responses = part(body, 'ChallengeResponses');
    const tokens = pool.finishSignIn(
      text(responses, 'USERNAME'),
      text(responses, 'PASSWORD_CLAIM_SECRET_BLOCK'),
      text(responses, 'TIMESTAMP'),
      text(responses, 'PASSWORD_CLAIM_SIGNATURE'),
    );
    // Only a completed sign-in hands out the refresh token.
    return result(tokens, tokens.refreshToken);
  },
  GetTokensFromRefreshToken: (pool, body) => result(pool.renew(text(body, 'RefreshToken'))),
  GetUser(pool, body) {
    const { username, attributes } = signedIn(pool, body);
    const UserAttributes = Object.entries(attributes).map(([Name, Value]) => ({ Name, Value }));
    return { Username: username, UserAttributes };
  },
  UpdateUserAttributes(pool, body) {
    const user = signedIn(pool, body);
    // The pool returns the names of the attributes that now await verification, and each gets its
    // own delivery details.
    const unproven = pool.updateAttributes(user, attributesOf(body));
    return { CodeDeliveryDetailsList: unproven.map((name) => delivery(user, name)) };
  },
  GetUserAttributeVerificationCode(pool, body) {
    const user = signedIn(pool, body);
    const name = verifiable(body);
    pool.sendAttributeCode(user, name);
    return { CodeDeliveryDetails: delivery(user, name) };
  },
  VerifyUserAttribute: (pool, body) =>
    pool.verifyAttribute(signedIn(pool, body), verifiable(body), text(body, 'Code')),
  ForgotPassword(pool, body) {
    const user = pool.forgotPassword(text(body, 'Username'));
    return { CodeDeliveryDetails: delivery(user, 'email') };
  },
  ConfirmForgotPassword: (pool, body) =>
    pool.resetPassword(text(body, 'Username'), text(body, 'ConfirmationCode'), text(body, 'Password')),
  ChangePassword: (pool, body) =>
    pool.changePassword(signedIn(pool, body), text(body, 'PreviousPassword'), text(body, 'ProposedPassword')),
  GlobalSignOut: (pool, body) => pool.endSessions(signedIn(pool, body)),
  RevokeToken: (pool, body) => pool.revoke(text(body, 'Token')),
};

const signedIn = (pool: UserPool, body: Body) => pool.userOfAccessToken(text(body, 'AccessToken'));

/**
 * An undefined refresh token disappears when the answer is turned into JSON.
 */
function result({ accessToken, idToken }: Tokens, refreshToken?: string) {
  return {
    AuthenticationResult: {
      AccessToken: accessToken,
      IdToken: idToken,
      RefreshToken: refreshToken,
      TokenType: 'Bearer',
      ExpiresIn: TOKEN_SECONDS,
    },
    ChallengeParameters: {},
  };
}

function delivery({ attributes }: User, name: VerifiableAttribute) {
  const recipient = attributes[name] ?? '';
  return name === 'email'
    ? {
        AttributeName: name,
        DeliveryMedium: 'EMAIL',
        Destination: recipient.replace(/(?<=^.|@.).[^@]*/g, '***'),
      }
    : { AttributeName: name, DeliveryMedium: 'SMS', Destination: `+*******${recipient.slice(-4)}` };
}

/**
 * An empty string counts as missing, like a value of another type.
 */
function text(body: Body, name: string): string {
  const value = body[name];
  if (typeof value !== 'string' || !value) {
    throw new Refusal('InvalidParameterException', `Missing parameter ${name}`);
  }
  return value;
}

/**
 * A missing part becomes an empty object, so that the text call after it names the missing
 * parameter instead of failing with a TypeError.
 */
function part(body: Body, name: string): Body {
  return (body[name] ?? {}) as Body;
}

function verifiable(body: Body): VerifiableAttribute {
  const name = text(body, 'AttributeName');
  if (name === 'email' || name === 'phone_number') return name;
  throw new Refusal('InvalidParameterException', `${name} cannot be verified.`);
}

/**
 * Turns the list of Name and Value pairs into a record. A repeated name keeps its last value, and
 * a missing value becomes an empty string.
 */
function attributesOf(body: Body): Attributes {
  const list = (body['UserAttributes'] ?? []) as Body[];
  return Object.fromEntries(list.map((one) => [text(one, 'Name'), String(one['Value'] ?? '')]));
}
