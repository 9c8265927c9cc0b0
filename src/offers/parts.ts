/** What the application uses of this folder; it comes together, with the first that is needed. */
export { BriskoRatingService } from './BriskoRatingService';
export { GenerateJPKAction } from './GenerateJPKAction';
export { PartnerBanner } from './PartnerBanner';
export { PobierzZelvoDesktopAction } from './PobierzZelvoDesktopAction';
export { PrzejdzDoBriskoAction } from './PrzejdzDoBriskoAction';
export { PrzejdzDoBriskoDesktopAction } from './PrzejdzDoBriskoDesktopAction';
export { PrzejdzDoLotwenOnlineAction } from './PrzejdzDoLotwenOnlineAction';
export { PrzejdzDoZelvoDesktopAction } from './PrzejdzDoZelvoDesktopAction';
export { PrzejdzDoZelvoMobileAction } from './PrzejdzDoZelvoMobileAction';
export { PrzejdzDoZelvoOnlineAction } from './PrzejdzDoZelvoOnlineAction';
export { PrzejdzDoZelvoPlatnikaAction } from './PrzejdzDoZelvoPlatnikaAction';
export { RatingService } from './RatingService';
export { ShowAdvertDialogAction } from './ShowAdvertDialogAction';
export { ShowBusinessAdvertAction } from './ShowBusinessAdvertAction';
export { ShowConversionDialogAction } from './ShowConversionDialogAction';
