// The 32 printable ASCII characters that are neither letters, digits nor the space.
const PUNCTUATION = /[!-/:-@[-`{-~]/;

/** The patterns are shared, so none may have the "g" flag, which keeps `lastIndex` between tests. */
export const RegexPatterns = {
  alphaNeumeric: /^[^a-z0-9]+$/i,
  // The separator is required in each group: an optional one causes exponential backtracking.
  emailValidation: /^\w+([.-]\w+)*@\w+([.-]\w+)*(\.\w{2,3})+$/,
  numbersOnly: /^[0-9]+$/,
  validSpecialChar: PUNCTUATION,
  invalidCharacters: /^[!-~]*$/,
  lowerCase: /[a-z]/,
  uppercase: /[A-Z]/,
  digit: /[0-9]/,
  numericPhoneNum: /^[0-9 ()+-]*$/,
  uuid: /^[0-9a-f]{8}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{4}-[0-9a-f]{12}$/i,
  alphabetsWithSpace: /^[a-z ]*$/i,
  checkSpecialCharacters: /^[a-z0-9]*$/i,
  checkSpaceInName: /^\s/,
  checkAllSpecialCharacters: PUNCTUATION,
  checkNumberInString: /[0-9]/,
  checkForUpperAndLowerAlpha: /[a-z]/i,
  checkAllSpecialCharactersExceptDotComma: /[!-+\-/:-@[-`{-~]/,
} as const;
