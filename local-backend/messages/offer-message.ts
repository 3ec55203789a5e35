/*
 * Writes the HTML of an inbox message in one of three forms: a usable offer, an ended offer, or a
 * reminder of a course. The status picks the form, and whether the student can apply matters only
 * for a usable offer. The small helpers build the parts that the forms share, and all of them take
 * their facts from the course passed in.
 */
import { type Course } from '../courses/catalogue';
import { COUNTRIES } from '../courses/countries';
import type { Student } from '../students';

/** Statuses of an offer that the student can still use. */
const GOOD = ['OIP_ISSUED', 'OIP_ISSUED_CONDITIONS', 'OIP_VERIFIED'];
/**
 * A status in neither list, the empty one included, gets the reminder of the course.
 */
const OVER = ['OIP_EXPIRED', 'OIP_CANCELLED', 'VERIFICATION_CANCELLED', 'OIP_VERIFIED_FAILED'];

/**
 * The look is a CSS class; all buttons but the one for similar courses use the default.
 */
const button = (id: string, text: string, look = 'inbox-detail-nav-btn') =>
  `<div class="link-center"><ion-button id="${id}" class="${look}">${text}</ion-button></div>`;

/**
 * Depends on neither student nor course, so one string serves every message.
 */
const similar = button('simialr-courses-link', 'See similar courses', 'sams-inbox-detail-nav-btn');

/**
 * Goes under the two messages about an offer; the reminder makes no promise that needs it.
 */
const smallPrint = ({ institution }: Course) => `
  <p class="terms-txt mt30">An offer in principle is not yet a place on the course. Our
    <a id="terms">terms</a> and <a id="policy">privacy policy</a> apply, and the
    <a id="univ-terms" href="https://www.example.com/admissions">admission policy</a> and
    <a id="univ-policy" href="https://www.example.com/privacy">privacy policy</a> of ${institution.name}.</p>`;

/**
 * Only the first intake is shown. A caller with a certain intake in mind has to put it first, and
 * an empty list would print 'undefined' as the start.
 */
const facts = ({ title, institution, intakes: [start] }: Course) => `
  <ul class="list-item">
    <li>Course: <b>${title}</b></li>
    <li>Where: <b>${institution.city}, ${COUNTRIES[institution.country].name}</b></li>
    <li>Start: <b>${start}</b></li>
  </ul>`;

/** The inbox message about an offer in principle, or about a course when there is no offer. */
export function offerMessage(student: Student, course: Course, status: string, canApply: boolean): string {
  const greeting = `<div class="card-title">Hello ${student.firstName}</div>`;
  const { institution } = course;
  // Applying and tracking exclude each other: the first button is for a student who can still
  // apply, the second for everybody else.
  if (GOOD.includes(status)) {
    return `${greeting}
      <h2 class="oip-heading">You have an offer in principle!</h2>
      <div class="oip-uni-info">${institution.name} would be glad to have you.</div>
      ${facts(course)}
      <div class="list-item"><div class="list-hd">What happens next</div>
        <ol>
          <li>Apply and tell us when you want to start.</li>
          <li>Upload your certificates.</li>
          <li>${institution.name} confirms your place.</li>
        </ol>
      </div>
      ${canApply ? button('apply-uvo-link', 'Apply with Uvo') : button('continue-link', 'Track your application')}
      ${similar}${smallPrint(course)}`;
  }
  if (OVER.includes(status)) {
    return `${greeting}
      <h2 class="oip-heading">Your offer has ended</h2>
      <div class="card-desc">
        <p>Your offer in principle for ${title(course)} can no longer be used.</p>
        <p>There are other courses that suit you just as well.</p>
      </div>
      ${similar}${smallPrint(course)}`;
  }
  // Reached without a known status, so the text mentions no offer and leads back to the course.
  return `${greeting}
    <div class="main-text">You were looking at ${title(course)}.</div>
    ${facts(course)}
    <div class="txt-bold">Could you get in?</div>
    <div class="card-desc"><p>Answer a few questions, and you know at once.</p></div>
    ${button('continue-link', 'Back to the course')}`;
}

/**
 * Defined below its users, which works because they run only after the module has loaded. Inside
 * the facts, the same name means the bare title of the course.
 */
const title = (course: Course) => `${course.title} at ${course.institution.name}`;
