/** An address that the maps service has found. What it does not know is null. */
export type PlaceSuggestion = {
  /** Empty when the service gave no coordinates. */
  position: { latitude?: number; longitude?: number };
  formattedAddress: string;
  feature: string | null;
  streetNumber: string | null;
  /** The name of the street. */
  route: string | null;
  postalCode: string | null;
  locality: string | null;
  country: string | null;
  /** Two letters. */
  countryCode: string | null;
  adminArea: string | null;
  subAdminArea: string | null;
  subLocality: string | null;
};

/** An address as somebody typed it. What was left empty is an empty text. */
export type ManualAddress = {
  title: string;
  addressLine1: string;
  addressLine2: string;
  zipCode: string;
  city: string;
  country: string;
  /** Three letters. */
  countryISO: string;
};

/** Where a home lies, as far as that is known. */
export type HomeAddress = Partial<Omit<ManualAddress, 'title'>>;

/** Whether the street has a picture. An empty record: nobody has asked yet. */
export type StreetViewMetadata = { status?: string; location?: { lat: number; lng: number } };

type OnSuggestion = (suggestion: PlaceSuggestion | null) => void | Promise<void>;

export type ManualProps = {
  visible: boolean;
  /** The search is over; `address` is the text as typed. */
  onFinish: (found: { suggestion: PlaceSuggestion | null; address: string }) => void;
  onSkip: () => void;
  /** Gets the address before `onFinish`. When this fails, the search does not end. */
  updateSuggestionAndMetadata: OnSuggestion;
  /** A text for which there is no address at all does not end the search. */
  mustBeFound?: boolean;
  /** That of the home which is moved. The form begins with it, and what is typed there is not looked up. */
  current?: HomeAddress;
  /** Without it the address cannot be typed by hand. */
  handleCreateManualWithoutSuggestion?: (address: ManualAddress) => void;
};

export type AddressSuggestionsProps = {
  visible: boolean;
  onClose: () => void;
  current: HomeAddress;
  updateSuggestionAndMetadata: OnSuggestion;
  /** Gets what was typed, without what was left as it is. */
  createAddressWithoutSuggestion?: (changes: Partial<ManualAddress>) => void;
};
