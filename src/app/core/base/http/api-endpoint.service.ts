/*
 * Turns each row of the endpoint table into a method that returns a complete URL. The constructor
 * puts one function per row on the instance, under the row's `builder` name, while the types
 * derive the matching signatures from the same table, so a new row needs no code here. All these
 * functions lead to `urlOf`, which either ends the path with an id or fills a query. The root URL
 * is read at each call, so a change at run time applies to the URLs built after it.
 */
import { inject, Injectable } from '@angular/core';
import { BaseService } from '../configuration/base.service';
import { AwsUriTable } from './aws-uri-table';
import { UrlBuilderService } from './url-builder.service';

type Table = typeof AwsUriTable;
type Row = Table[keyof Table];
/**
 * Derives a builder's parameters from its row. The values of `query`, not its keys, name the
 * members of the argument: `student_uuid: 'studentuuid'` asks for `{ studentuuid }`. A row should
 * not have both `query` and `takesId`, since this type looks at `query` first but `urlOf` at
 * `takesId`.
 */
type Arguments<R extends Row> = R extends { query: infer Query }
  ? [values: { [Field in Query[keyof Query] & string]?: unknown }]
  : R extends { takesId: true }
    ? [id: string | readonly string[]]
    : [];
/**
 * Renames each key to the row's builder, so `loginUri` becomes `getLoginEndpoint()`. Builder names
 * have to be unique: of two rows with the same one, only the later would have a method at run
 * time.
 */
type UrlBuilders = {
  [Key in keyof Table as Table[Key]['builder']]: (...args: Arguments<Table[Key]>) => string;
};

// The rows of the table as typed methods, so that an operation is declared in one place only.
const Catalogue = BaseService as new () => BaseService & UrlBuilders;

/** One URL builder for each row of `AwsUriTable`. */
@Injectable({ providedIn: 'root' })
export class ApiEndpointService extends Catalogue {
  private readonly urls = inject(UrlBuilderService);

  constructor() {
    super();
    // The arrow functions keep `this`, so a builder still works when it is passed on without the
    // service.
    const builders = Object.values(AwsUriTable).map((row) => [
      row.builder,
      (value: unknown) => this.urlOf(row, value),
    ]);
    // These become properties of the instance and win over methods of the prototype, so a row
    // named `filterOptionsEndPoint`, for example, would hide the method below.
    Object.assign(this, Object.fromEntries(builders));
  }

  /** The search filters ask for the same option lists as the profile. */
  filterOptionsEndPoint(): string {
    // This method comes from the `profileOptionType` row of the table; renaming its builder there
    // breaks the compilation here.
    return this.userProfileOptionsEndPoint();
  }

  /**
   * The argument is `unknown` because all rows share this method; callers are checked by the types
   * of the builders instead. It is undefined for rows that take no argument.
   */
  private urlOf(row: Row, value: unknown): string {
    // The presence of the key decides, not its value, which is why `UriRow` allows only `true` for
    // it.
    if ('takesId' in row) {
      return this.urls.createUrlWithPathVariables(
        this.rootUrl,
        row.path,
        value as string | readonly string[],
      );
    }
    // The URL builder adds the question mark only if this callback has pushed something.
    return this.urls.createUrlWithQueryParameters(this.rootUrl, row.path, (query) => {
      const always: Record<string, string> = 'always' in row ? row.always : {};
      // The fixed fields go first, so a label query begins with `siteId=global&language=en`
      // whatever the caller passes.
      for (const [name, fixed] of Object.entries(always)) query.push(name, fixed);
      const fields: Record<string, string> = 'query' in row ? row.query : {};
      // A builder called without an argument gets an empty object, which leaves just the fixed
      // fields.
      const values = (value ?? {}) as Record<string, unknown>;
      // Truthiness decides: 0 and false are left out like null and '', whereas the string '0' is
      // sent. With the `generateOTP` row, `{ student_uuid: 'S 1' }` gives `studentUuid=S%201`.
      for (const [name, field] of Object.entries(fields)) if (values[field]) query.push(name, values[field]);
    });
  }
}
