/** `ShortlistSheet` draws the courses side by side on one A4 page, so a higher limit makes each card narrower. */
export const MAX_SHARED_COURSES = 3;
