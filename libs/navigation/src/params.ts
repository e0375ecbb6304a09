import type { PAGES, PageName } from './pages';

/** A boolean parameter is a string when the screen was opened by its URL. Read it with `parseBooleanParam`. */
type BooleanParam = boolean | string;
type NumberOrString = number | string;

/**
 * The types of parameters that aren't in the screen's path. Also contains parameters from the path that need a more
 * exact type than `NumberOrString`.
 */
type ParamOverrides = {
  AddSymptoms: { date?: string };
  Browser: { type: string; url?: string };
  BrowserLink: { url: string };
  /** `categoryId` is missing when the user opens a doctor from a collection. */
  DoctorDetail: { id: NumberOrString; categoryId?: NumberOrString; collectionSlug?: NumberOrString };
  DoctorSearch: { query?: string; categoryId?: NumberOrString };
  ECommerceSaved: { type?: 'WishList' | 'RemindMe' };
  EditCalendar: {
    isStartPeriod?: BooleanParam;
    calendarType?: string;
    initialYear?: NumberOrString;
    initialMonthIndex?: NumberOrString;
  };
  NoInternet: { errorMsg?: string };
  Onboarding: { isFirst?: BooleanParam };
  /** `sort` is one of the sort keys of the shop server. */
  Products: { type: 'collection' | 'category' | 'brand'; id: NumberOrString; sort?: string };
  /** `facetFilter` has the form "facetName:value". */
  ProductSearch: { query?: string; facetFilter?: string };
  Verify: {
    /** The phone number or e-mail address that the user verifies. */
    data: string;
    inputType: 'email' | 'phone';
    actionType?: 'add' | 'delete' | 'login';
    /** The parameters below say which screen opens after the verification. */
    categoryId?: NumberOrString;
    doctorVisitType?: NumberOrString;
    doctorId?: NumberOrString;
    productId?: NumberOrString;
    isECommerce?: BooleanParam;
  };
};

/** The parameter names in a path, with a "?" after optional ones: `'id' | 'date?'`. */
type PathParamNames<Path extends string> = Path extends `${string}/:${infer ParamName}/${infer RemainingPath}`
  ? ParamName | PathParamNames<`/${RemainingPath}`>
  : Path extends `${string}/:${infer ParamName}`
    ? ParamName
    : never;
type PathParams<Path extends string> = {
  [ParamName in PathParamNames<Path> as ParamName extends `${string}?` ? never : ParamName]: NumberOrString;
} & {
  [ParamName in PathParamNames<Path> as ParamName extends `${infer Name}?` ? Name : never]?: NumberOrString;
};

type Tabs = (typeof PAGES)['MAIN_TAB']['STACK'];
type ScreenEntry = (typeof PAGES)[keyof typeof PAGES] | Tabs[keyof Tabs];
type PathOf<Name extends PageName> = Extract<ScreenEntry, { COMPONENT: Name }>['PATH'];
type ParamOverridesOf<Name> = Name extends keyof ParamOverrides ? ParamOverrides[Name] : object;

/** The parameters of the screen `Name`. Those in `ParamOverrides` override those of the path. */
export type ScreenParams<Name extends PageName> = Omit<
  PathParams<PathOf<Name>>,
  keyof ParamOverridesOf<Name>
> &
  ParamOverridesOf<Name>;

/** The arguments after the screen's name in `goTo(name, params)`. `params` is optional if no parameter is required. */
export type ScreenParamsArgs<Name extends PageName> = keyof ScreenParams<Name> extends never
  ? []
  : object extends ScreenParams<Name>
    ? [params?: ScreenParams<Name>]
    : [params: ScreenParams<Name>];
