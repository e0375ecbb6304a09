import type { PAGES, PageName } from './pages';

/** A boolean parameter is a string when the screen was opened by its URL. Read it with `toBoolean`. */
type BooleanParam = boolean | string;
type Id = number | string;

/** Parameters that aren't part of a screen's path, and path parameters that aren't ids. */
type ExtraParams = {
  AddSymptoms: { date?: string };
  Browser: { type: string; url?: string };
  BrowserLink: { url: string };
  /** `categoryId` is missing when the user opens a doctor from a collection. */
  DoctorDetail: { id: Id; categoryId?: Id; collectionSlug?: Id };
  DoctorSearch: { query?: string; categoryId?: Id };
  ECommerceSaved: { type?: 'WishList' | 'RemindMe' };
  EditCalendar: {
    isStartPeriod?: BooleanParam;
    calendarType?: string;
    initialYear?: Id;
    initialMonthIndex?: Id;
  };
  NoInternet: { errorMsg?: string };
  Onboarding: { isFirst?: BooleanParam };
  /** `sort` is one of the sort keys of the shop server. */
  Products: { type: 'collection' | 'category' | 'brand'; id: Id; sort?: string };
  /** `facetFilter` has the form "facetName:value". */
  ProductSearch: { query?: string; facetFilter?: string };
  Verify: {
    /** The phone number or e-mail address that the user verifies. */
    data: string;
    inputType: 'email' | 'phone';
    actionType?: 'add' | 'delete' | 'login';
    /** The remaining parameters say what to continue with after the phone number or e-mail is verified. */
    categoryId?: Id;
    doctorVisitType?: Id;
    doctorId?: Id;
    productId?: Id;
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
  [ParamName in PathParamNames<Path> as ParamName extends `${string}?` ? never : ParamName]: Id;
} & { [ParamName in PathParamNames<Path> as ParamName extends `${infer Name}?` ? Name : never]?: Id };

type Tabs = (typeof PAGES)['MAIN_TAB']['STACK'];
type ScreenEntry = (typeof PAGES)[keyof typeof PAGES] | Tabs[keyof Tabs];
type PathOf<Name extends PageName> = Extract<ScreenEntry, { COMPONENT: Name }>['PATH'];
type ExtraParamsOf<Name> = Name extends keyof ExtraParams ? ExtraParams[Name] : object;

/** The parameters of the screen `Name`. Those in `ExtraParams` override those of the path. */
export type ScreenParams<Name extends PageName> = Omit<PathParams<PathOf<Name>>, keyof ExtraParamsOf<Name>> &
  ExtraParamsOf<Name>;

/** The arguments after the screen's name in `goTo(name, params)`. `params` is optional if no parameter is required. */
export type ScreenParamsArgs<Name extends PageName> = keyof ScreenParams<Name> extends never
  ? []
  : object extends ScreenParams<Name>
    ? [params?: ScreenParams<Name>]
    : [params: ScreenParams<Name>];
