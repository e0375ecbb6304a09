/**
 * Turns a list of doctors, together with the category, collection and location they are listed
 * under, into analytics items; a missing price becomes 0, a missing position null, and a missing
 * doctor list gives undefined instead of an empty array.
 */
type Doctor = {
  id: string | number;
  firstName?: string | null;
  lastName?: string | null;
  minimumPrice?: number | null;
  onlinePrescription?: boolean;
  listPosition?: number | null;
};

type Options = {
  doctors?: Doctor[];
  categoryId?: string | number;
  categorySlug?: string;
  collectionSlug?: string;
  location?: string;
};

/**
 * Passes undefined through, because `String(undefined)` would send the text "undefined". The check
 * is not for falsy values, so the id 0 still becomes "0".
 */
const toOptionalString = (id?: string | number) => (id === undefined ? undefined : String(id));

export const GA4DataMapper = {
  /** Converts doctors to the item format of Google Analytics 4, which is made for products. */
  mapDoctorsToGA4Items: ({ doctors, location = 'Tehran', ...listInfo }: Options) =>
    doctors?.map(({ id, firstName, lastName, minimumPrice, onlinePrescription, listPosition }) => ({
      item_id: String(id),
      item_name: `${firstName ?? ''} ${lastName ?? ''}`.trim(),
      item_category: listInfo.categorySlug,
      item_category_id: toOptionalString(listInfo.categoryId),
      item_brand: 'Mirvela Clinic',
      item_collection: listInfo.collectionSlug,
      doctor_gender: null,
      location,
      experience_years: null,
      visit_type: 'online',
      price: minimumPrice ?? 0,
      currency: 'IRR',
      insurance_accepted: onlinePrescription,
      Item_list_position: listPosition ?? null,
    })),
};
