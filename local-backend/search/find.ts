/*
 * Runs one request's search over courses, institutions, scholarships, articles and subject guides.
 * Courses start from the student's recommendations and pass through the structured filters;
 * institutions and scholarships build on that result and add matches on the text. Articles and
 * guides are matched by text directly. Each method computes its result anew and changes neither
 * the criteria nor the student.
 */
import type { ComponentKeyAttributes } from '../../src/wire/component-data';
import type { SearchCriteria } from '../../src/wire/search-criteria';
import { type Article, articles, subjectGuides, topicsOf } from '../content/library';
import { scholarships } from '../engagement/scholarships';
import { type Course, type Institution, institutions, mentions } from '../courses/catalogue';
import { recommendedFor } from '../courses/recommendation';
import type { Student } from '../students';

/** Fees are compared in pounds. */
const POUNDS_PER_UNIT = { GB: 1, CA: 0.55, AU: 0.5, US: 0.78, IE: 0.85, NZ: 0.46 };

/**
 * Converts to a common currency: a US fee of 20000 counts as 15600. A missing fee counts as 0.
 */
const feeOf = ({ fee = 0, institution }: Course) => fee * POUNDS_PER_UNIT[institution.country];
/**
 * Gives 1 when only the first course lacks a fee, -1 when only the second does, and 0 otherwise,
 * so the comparison can move on to the fees.
 */
const missingFeeLast = (a: Course, b: Course) => Number(!a.fee) - Number(!b.fee);
/**
 * A finite number is needed here: two unranked institutions then differ by 0, whereas Infinity
 * minus Infinity would be NaN.
 */
const rankOf = ({ ranking }: Institution) => ranking ?? Number.MAX_SAFE_INTEGER;

/** Any other sort keeps the order of the student's recommendations, which is the best match. */
const ORDERS: Record<string, (a: Course, b: Course) => number> = {
  fees_low_to_high: (a, b) => missingFeeLast(a, b) || feeOf(a) - feeOf(b),
  // A missing fee counts as 0 and so already falls to the end in this direction.
  fees_high_to_low: (a, b) => feeOf(b) - feeOf(a),
  popularity_high_to_low: (a, b) => b.popularity - a.popularity,
  rank_best_to_worst: (a, b) => rankOf(a.institution) - rankOf(b.institution),
};

const NO_CRITERIA: SearchCriteria = { subject_keyword: '', subjects: [] };

/** An empty filter lets everything through. */
const allows = (wanted: (string | undefined)[] | undefined, ...values: string[]) =>
  !wanted?.length || values.some((value) => wanted.includes(value));

/** One request's search through the catalogue and the library. */
export class Search {
  readonly criteria: SearchCriteria;
  /** The keyword, or the name of the subject or institution. */
  readonly text: string;

  constructor(
    private readonly keys: ComponentKeyAttributes,
    private readonly student: Student,
  ) {
    this.criteria = keys.search_criteria ?? NO_CRITERIA;
    // An empty string falls through to the next choice, so the institution's name wins over the
    // first subject, and that over the keyword.
    this.text =
      keys.institution_name || this.criteria.subjects[0]?.subject_name || this.criteria.subject_keyword;
  }

  courses(): Course[] {
    const { subject_keyword, subjects, qualification, scholarship, internship, on_campus_accommodation } =
      this.criteria;
    const { institution_id, sort_option = '' } = this.keys;
    const subjectId = subjects[0]?.subject_id;
    const levelIds = qualification?.map(({ study_level_id }) => study_level_id);
    // filter makes a new array, so sorting in place leaves the recommendations untouched. The sort
    // is stable: courses that compare as equal, or an unknown sort option, keep the recommended
    // order.
    return recommendedFor(this.student)
      .filter(
        (course) =>
          mentions(course, subject_keyword) &&
          (!subjectId || course.subjectIds.includes(subjectId)) &&
          (!institution_id || course.institution.id === institution_id) &&
          this.allowsCountry(course.institution.country) &&
          allows(levelIds, course.levelId) &&
          (scholarship !== 'Y' || course.scholarship) &&
          (internship !== 'Y' || course.internship) &&
          (on_campus_accommodation !== 'Y' || course.accommodation),
      )
      .sort(ORDERS[sort_option] ?? (() => 0));
  }

  /** Those that the text names, and those that teach what it names. */
  institutions(): Institution[] {
    // The teaching institutions have passed the course filters. One that the text names is
    // included even when none of its courses did.
    const teaching = this.courses().map(({ institution }) => institution);
    return institutions
      .filter((one) => teaching.includes(one) || this.occursIn(one.name, one.city))
      .sort((a, b) => rankOf(a) - rankOf(b));
  }

  scholarships(): typeof scholarships {
    // Collects the subjects of courses whose title contains the text, so a scholarship for such a
    // subject is found even if its own name does not mention it.
    const areas = this.courses()
      .filter(({ title }) => this.occursIn(title))
      .map(({ subject }) => subject);
    return scholarships.filter(
      ({ name, institution, subject = '' }) =>
        this.occursIn(name, institution.name, subject) || areas.includes(subject),
    );
  }

  articles(): Article[] {
    return articles.filter(
      (article) =>
        this.occursIn(article.title, article.teaser, ...topicsOf(article)) &&
        allows(this.criteria.topic, ...topicsOf(article)) &&
        this.allowsCountry(...article.countries),
    );
  }

  subjectGuides(): typeof subjectGuides {
    return subjectGuides.filter(({ title, subjectArea }) => this.occursIn(title, subjectArea));
  }

  private occursIn(...texts: string[]): boolean {
    // An empty or blank text occurs in each string, so a search without criteria is not narrowed
    // by text.
    return texts.some((text) => text.toLowerCase().includes(this.text.trim().toLowerCase()));
  }

  private allowsCountry(...codes: string[]): boolean {
    // A chosen country carries its code under one of two keys, depending on the entry, so both are
    // tried.
    const wanted = this.criteria.country?.map((one) => one.country_id ?? one.destination_country_id);
    return allows(wanted, ...codes);
  }
}
