/**
 * A failure that comes from outside the app and is no programming error: an unusable response, a refusal of the user
 * pool or of the device. Its message is logged, so it must hold no personal data.
 */
export class ExpectedFailure extends Error {}
