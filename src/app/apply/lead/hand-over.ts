/** The query that opens the intake page. */
export interface SamIntakeQuery {
  courseId?: string;
  courseName?: string;
  /** "true" when the course is on the shortlist. */
  activity_name?: string;
  opportunity_id?: string;
  uvo_provider_id?: string;
  list_id?: string;
  list_type_id?: string;
  isAdvertiserFlag?: string;
  algorithm_name?: string;
  recommended_position?: string;
  /** "Y" when opened from an offer message. */
  isInbox?: string;
  applicationId?: string;
}

/** The query of the personal-details form and of the success page. */
export interface SamGenericFormQuery extends Omit<SamIntakeQuery, 'isInbox'> {
  institutionName?: string;
  /** The intake's availability id, not a year. */
  intakeYear?: string;
  inTakeDesc?: string;
  intakeLocation?: string;
}
