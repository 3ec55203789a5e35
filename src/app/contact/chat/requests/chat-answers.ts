import type { ChatHistoryAnswer } from '@wire/chat';

export const isHistory = (answer: object | null): answer is ChatHistoryAnswer =>
  answer !== null && 'data' in answer && Array.isArray(answer.data);

/** A group chat has several ambassadors. */
export const joinNames = (names: string | string[] | null | undefined): string =>
  [names ?? []].flat().join(', ');
