/** Pictures that several of the theme's screens show, each a source for `Image`. */
import bluetooth from './pictures/devices/bluetooth.svg';
import phoneFrame from './pictures/devices/phone-frame.svg';
import ripples from './pictures/devices/ripples.svg';
import tracker from './pictures/devices/tracker.svg';
import circles from './pictures/grounds/circles.svg';
import glow from './pictures/grounds/glow.svg';
import gradient from './pictures/grounds/gradient.svg';
import splash from './pictures/grounds/splash.svg';
import splashSelected from './pictures/grounds/splash-selected.svg';
import wordmark from './pictures/grounds/wordmark.svg';
import locationRound from './pictures/location/location-round-green.svg';
import pointPress from './pictures/location/point-press.svg';
import logoRound from './pictures/location/velmora-rounded.svg';
import gift from './pictures/offers/gift.svg';
import giftBox from './pictures/offers/gift-box.svg';
import offer from './pictures/offers/offer.svg';
import promise from './pictures/offers/promise.svg';
import arrivedEarly from './pictures/orders/arrived-early.svg';
import cancellation from './pictures/orders/cancellation.svg';
import lightning from './pictures/orders/lightning.svg';
import noItems from './pictures/orders/no-items.svg';
import note from './pictures/orders/note.svg';
import parcel from './pictures/orders/parcel.svg';
import refund from './pictures/orders/refund.svg';
import rescheduled from './pictures/orders/rescheduled.svg';
import dog from './pictures/pets/dog.svg';
import dogAndCat from './pictures/pets/dog-and-cat.svg';
import face from './pictures/pets/face.svg';
import noPets from './pictures/pets/no-pets.svg';
import paw from './pictures/pets/paw.svg';
import petCard from './pictures/pets/pet-card.svg';
import landmark from './pictures/places/landmark.svg';
import marker from './pictures/places/marker.svg';
import pin from './pictures/places/pin.svg';
import separateDeliveries from './pictures/places/separate-deliveries.svg';
import close from './pictures/signs/close.svg';
import closeDark from './pictures/signs/close-dark.svg';
import edit from './pictures/signs/edit.svg';
import more from './pictures/signs/more.svg';
import phone from './pictures/signs/phone.svg';
import phoneGrey from './pictures/signs/phone-grey.svg';
import rightArrow from './pictures/signs/right-arrow.svg';
import search from './pictures/signs/search.svg';
import success from './pictures/signs/success.svg';
import thumb from './pictures/signs/thumb.svg';
import ticked from './pictures/signs/ticked.svg';
import unticked from './pictures/signs/unticked.svg';

/**
 * The keys are what the screens use, and they do not follow the file names: `Device` is the
 * tracker, `exampleCard` the pet card and `VelmoraVeryLightGrayLarge` the wordmark. To swap a
 * drawing, change the path of its import and leave the key alone. Some keys form pairs, such as
 * `SplashUnselected` and `SplashSelected`, whose drawings have to match. `MapPin` and
 * `mapMarkerImage` are two different files, so one cannot stand in for the other.
 */
export const png = {
  BluetoothLogo: bluetooth,
  FaceIcon: face,
  Device: tracker,
  RippleCircle: ripples,
  SearchIcon: search,
  ThumbImage: thumb,
  dogProf: dog,
  exampleCard: petCard,
  OfferIcon: offer,
  RightArrow: rightArrow,
  EditIcon: edit,
  MapPin: pin,
  mapMarkerImage: marker,
  landMarkIcon: landmark,
  gradientBackground: gradient,
  CrossButton1: closeDark,
  GiftIcon: gift,
  VelmoraPromiseBanner: promise,
  VelmoraVeryLightGrayLarge: wordmark,
  WhySeparateDeliveriesMap: separateDeliveries,
  SplashUnselected: splash,
  SplashSelected: splashSelected,
  VelmoraRounded: logoRound,
  LocationRoundGreen: locationRound,
  PointPress: pointPress,
};

/**
 * A second set, apart from `png`, so look in both before adding a picture. Close names can mean
 * different files: `crossButton` here is close.svg, while `CrossButton1` in `png` is
 * close-dark.svg, and `giftBox` is not `GiftIcon`. The ticked box is `cheched` and the empty one
 * `checkBox`; the spelling is part of the key, so it can change only together with its users.
 * `giftBox` takes its key from the import's name, so renaming that import would rename the key,
 * too.
 */
export const image = {
  crossButton: close,
  ArrivedEarlyIcon: arrivedEarly,
  LighteningIcon: lightning,
  CancellationReasons: cancellation,
  NoteIcon: note,
  RefundIcon: refund,
  PhoneIcon: phone,
  unfocusedPhoneIcon: phoneGrey,
  RescheduleSuccess: rescheduled,
  successIcon: success,
  moreOptions: more,
  sampleCancelledItem: parcel,
  petNameIcon: paw,
  NoItemsImage: noItems,
  giftBox,
  NoPetsAdded: noPets,
  DogCatImage: dogAndCat,
  BgCircles: circles,
  MobileFrame: phoneFrame,
  cheched: ticked,
  checkBox: unticked,
  blurOrnament: glow,
};

/**
 * The same parcel as `image.sampleCancelledItem`: another file at that import changes both, so
 * give the placeholder its own import if only one is to change.
 */
export const ImagePath = {PLACEHOLDER: parcel};
