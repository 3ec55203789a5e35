/*
 * Two template pipes narrow a list to the entries that match a typed string. Both leave the
 * matching to the search functions and turn an empty result into a list of one marker object, so a
 * template can loop over either outcome but has to tell the marker from a real entry. Both are
 * pure: Angular runs them again only when an argument changes by identity, so a list that is
 * mutated in place keeps its old result.
 */
import { Pipe, type PipeTransform } from '@angular/core';
import { findOptions, findSubjects, type SearchOption, type SearchSubject } from './option-search';

/**
 * The options for a search string. No match gives a single "no matches" entry; an empty string gives none unless
 * `keepAll`.
 */
@Pipe({ name: 'searchFilter' })
export class SearchFilterPipe implements PipeTransform {
  transform<Option extends SearchOption>(
    options: Option[] | null | undefined,
    text: string | null | undefined,
    keepAll = false,
  ): Option[] | [{ emptyMsg: string }] | null {
    // A list that is not there stays null instead of becoming the marker entry, so no failed
    // search is reported before there is something to search.
    if (!options) return null;
    // Undefined is not treated like null or '': it returns the whole list, whatever `keepAll`
    // says, while the other two go on to the next check.
    if (text === undefined) return options;
    if (!text) return keepAll ? options : null;
    // A text of blanks gets this far, and `findOptions` trims it to '', which every label starts
    // with. The result is then the first hundred options in alphabetical order, not null.
    const found = findOptions(options, text);
    return found.length ? found : [{ emptyMsg: 'No results found' }];
  }
}

/**
 * Without a text this one returns the full list, where the option pipe returns null by default.
 * Matches keep the order of the list and are not capped at a hundred.
 */
@Pipe({ name: 'searchSubject' })
export class SearchSubjectPipe implements PipeTransform {
  transform<Subject extends SearchSubject>(
    subjects: Subject[],
    text: string,
  ): Subject[] | [{ noMatchesFound: true }] {
    if (!text) return subjects;
    const found = findSubjects(subjects, text);
    // The marker has another key than `emptyMsg` above, so a template written for one pipe does
    // not recognise the empty result of the other.
    return found.length ? found : [{ noMatchesFound: true }];
  }
}
