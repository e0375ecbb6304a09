import type { PAGES, PageName } from './pages';

/** A yes or no. Out of an address it comes as text: `toBoolean` reads it. */
type Flag = boolean | string;
type Id = number | string;

/** What screens take beyond the places in their paths, and places that hold something else than an id. */
type Special = {
  AddSymptoms: { date?: string };
  Browser: { type: string; url?: string };
  BrowserLink: { url: string };
  /** Who comes from a collection has no category. */
  DoctorDetail: { id: Id; categoryId?: Id; collectionSlug?: Id };
  DoctorSearch: { query?: string; categoryId?: Id };
  ECommerceSaved: { type?: 'WishList' | 'RemindMe' };
  EditCalendar: {
    isStartPeriod?: Flag;
    calendarType?: string;
    initialYear?: Id;
    initialMonthIndex?: Id;
  };
  NoInternet: { errorMsg?: string };
  Onboarding: { isFirst?: Flag };
  /** The order is one of the shop's sort keys. */
  Products: { type: 'collection' | 'category' | 'brand'; id: Id; sort?: string };
  /** The filter is a facet's name, a colon and its value. */
  ProductSearch: { query?: string; facetFilter?: string };
  Verify: {
    data: string;
    inputType: 'email' | 'phone';
    actionType?: 'add' | 'delete' | 'login';
    /** What waits for the contact. */
    categoryId?: Id;
    doctorVisitType?: Id;
    doctorId?: Id;
    productId?: Id;
    isECommerce?: Flag;
  };
};

type Places<Path extends string> = Path extends `${string}/:${infer Place}/${infer Rest}`
  ? Place | Places<`/${Rest}`>
  : Path extends `${string}/:${infer Place}`
    ? Place
    : never;
type InPath<Path extends string> = {
  [Place in Places<Path> as Place extends `${string}?` ? never : Place]: Id;
} & { [Place in Places<Path> as Place extends `${infer Name}?` ? Name : never]?: Id };

type Tabs = (typeof PAGES)['MAIN_TAB']['STACK'];
type Entries = (typeof PAGES)[keyof typeof PAGES] | Tabs[keyof Tabs];
type PathOf<Name extends PageName> = Extract<Entries, { COMPONENT: Name }>['PATH'];
type SpecialOf<Name> = Name extends keyof Special ? Special[Name] : object;

/** The parameters of a screen, by its name. */
export type ScreenParams<Name extends PageName> = Omit<InPath<PathOf<Name>>, keyof SpecialOf<Name>> &
  SpecialOf<Name>;

/** They follow the screen's name in a call. Where none is needed they can be left out. */
export type ScreenParamsArgs<Name extends PageName> = keyof ScreenParams<Name> extends never
  ? []
  : object extends ScreenParams<Name>
    ? [params?: ScreenParams<Name>]
    : [params: ScreenParams<Name>];
