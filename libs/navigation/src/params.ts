import type { PAGES, PageName } from './pages';

/** A boolean parameter is a string when the screen was opened by its URL. Read it with `parseBooleanParam`. */
type BooleanParam = boolean | string;
type ParamValue = number | string;

/**
 * The types of parameters that aren't in the screen's path. Also contains parameters from the path that need a more
 * exact type than `ParamValue`.
 */
type ExplicitParams = {
  AddSymptoms: { date?: string };
  Browser: { type: string; url?: string };
  BrowserLink: { url: string };
  /** `categoryId` is missing when the user opens a doctor from a collection. */
  DoctorDetail: { id: ParamValue; categoryId?: ParamValue; collectionSlug?: ParamValue };
  DoctorSearch: { query?: string; categoryId?: ParamValue };
  ECommerceSaved: { type?: 'WishList' | 'RemindMe' };
  EditCalendar: {
    isStartPeriod?: BooleanParam;
    calendarType?: string;
    initialYear?: ParamValue;
    initialMonthIndex?: ParamValue;
  };
  NoInternet: { errorMsg?: string };
  Onboarding: { isFirst?: BooleanParam };
  /** `sort` is one of the sort keys of the shop server. */
  Products: { type: 'collection' | 'category' | 'brand'; id: ParamValue; sort?: string };
  /** `facetFilter` has the form "facetName:value". */
  ProductSearch: { query?: string; facetFilter?: string };
  Verify: {
    /** The phone number or e-mail address that the user verifies. */
    data: string;
    inputType: 'email' | 'phone';
    actionType?: 'add' | 'delete' | 'login';
    /** The parameters below say which screen opens after the verification. */
    categoryId?: ParamValue;
    doctorVisitType?: ParamValue;
    doctorId?: ParamValue;
    productId?: ParamValue;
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
  [ParamName in PathParamNames<Path> as ParamName extends `${string}?` ? never : ParamName]: ParamValue;
} & { [ParamName in PathParamNames<Path> as ParamName extends `${infer Name}?` ? Name : never]?: ParamValue };

type Tabs = (typeof PAGES)['MAIN_TAB']['STACK'];
type ScreenEntry = (typeof PAGES)[keyof typeof PAGES] | Tabs[keyof Tabs];
type PathOf<Name extends PageName> = Extract<ScreenEntry, { COMPONENT: Name }>['PATH'];
type ExplicitParamsOf<Name> = Name extends keyof ExplicitParams ? ExplicitParams[Name] : object;

/** The parameters of the screen `Name`. Those in `ExplicitParams` override those of the path. */
export type ScreenParams<Name extends PageName> = Omit<
  PathParams<PathOf<Name>>,
  keyof ExplicitParamsOf<Name>
> &
  ExplicitParamsOf<Name>;

/** The arguments after the screen's name in `goTo(name, params)`. `params` is optional if no parameter is required. */
export type ArgsAfterScreenName<Name extends PageName> = keyof ScreenParams<Name> extends never
  ? []
  : object extends ScreenParams<Name>
    ? [params?: ScreenParams<Name>]
    : [params: ScreenParams<Name>];
