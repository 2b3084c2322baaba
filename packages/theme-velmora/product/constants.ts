/** For a shop whose backend sends no text of its own. */
export const DEFAULT_AUTHENTICITY_HTML =
  "<p>At Velmora, your pet's safety and well-being come first. We buy every product directly from authorised brands and " +
  'manufacturers, which ensures <strong>100% authenticity</strong>. With <strong>24-hour delivery</strong> in 24 cities, ' +
  'we are trusted by over <strong>150,000 pet parents</strong>, and every new member gets a complimentary vet consultation.</p>';

export const SWIPER_TIMEOUT = 1500;

/** Milliseconds before the gallery returns to its first picture. */
export const ZERO_INDEX_TIMEOUT = 300;
