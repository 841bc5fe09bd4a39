/** What a household notes about its home, section by section. What nobody has answered is null. */

type Answers<Fields> = { [Field in keyof Fields]?: Fields[Field] | null } | null;
/**
 * Each key is required here. It becomes optional and nullable only once Answers is wrapped around
 * it.
 */
type Texts<Field extends string> = Record<Field, string>;
/** A choice from a list, and the household's own words for when none fits. */
type Choices<Field extends string> = Texts<Field | `${Field}AdditionalText`>;

/**
 * The value may arrive as a number or as text, so convert it before calculating. Unit and value
 * can be missing independently of each other.
 */
export type Measure = { unit?: string | null; value?: number | string | null };
export type ApproximateDate = { date?: string | null; granularity?: string | null };

/**
 * A section can be absent, null or partly filled, so a reader has to allow for a gap both at the
 * section and at the field.
 */
export type HomeFacts = {
  settings?: Answers<Texts<'currency' | 'unit' | 'timeZone'>>;
  basicInfo?: Answers<Texts<'homeType' | 'ownership' | 'usage'> & { partOfSociety: boolean }>;
  property?: Answers<{ designation: string; plotSize: Measure }>;
  buildingSocietyInfo?: Answers<Texts<'societyName' | 'societyNumber' | 'societyURL'>>;
  roomsAndFloors?: Answers<
    Record<'livingArea' | 'ancillaryArea' | 'totalArea', Measure> &
      Record<'floors' | 'bedrooms' | 'bathrooms' | 'separateWC' | 'otherRooms' | 'totalRooms', number> &
      Record<'basement' | 'attic', boolean>
  >;
  /**
   * Choices doubles its keys: 'foundation' gives both foundation and foundationAdditionalText.
   */
  construction?: Answers<
    Choices<'foundation' | 'frame' | 'facade' | 'roofing' | 'windowType'> &
      Texts<'ventilationType' | 'company' | 'model'> & {
        constructionDate: ApproximateDate;
        byManufacturer: boolean;
      }
  >;
  electricity?: Answers<
    Choices<'electricityCompany'> & Texts<'fuseSize' | 'electricityBoxID' | 'electricityCustomerID'>
  >;
  heatingAndCooling?: Answers<
    Texts<'heatingSystem' | 'heatPumpType' | 'boilerType' | 'stoveType' | 'coolingSystem'>
  >;
  waterAndSewer?: Answers<Texts<'waterSource' | 'waterSupplier' | 'sewage'> & { waterHardness: Measure }>;
  securityAndInsurance?: Answers<
    Choices<'securityCompany' | 'insuranceCompany'> & Texts<'insuranceCustomerID' | 'insurancePackage'>
  >;
  mortgage?: Answers<
    Choices<'mortgageCompany'> &
      Texts<'refinancingDateUpcoming' | 'refinancingDateFollowing'> & { interestRate: number }
  >;
  /**
   * Unlike the other sections this is a list, and an entry may itself be null. showLeftFacts lays
   * the first entry of an edit over the last stored one.
   */
  valuation?: Answers<{ purchasePrice: Measure; purchaseDate: ApproximateDate }>[] | null;
};
