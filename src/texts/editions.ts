import { iloscDrukowBrisko } from './documents';

// Handing a task over to another edition of the product.

export const bazaZelvoConfirm =
  'Wypełnienie tego formularza jest możliwe w kreatorze Zelvo. Jeśli chcesz - możesz również pobrać Program ${p0} na pulpit, aby wypełnić aktywną deklarację.';
export const bazaPityPlatnikaConfirm =
  'Wypełnianie formularzy: <b>PIT-11, 8C, 4R, 8AR, R, IFT</b> jest możliwe w programie Zelvo Płatnika.<br>W programie Zelvo Płatnika <b>3 deklaracje za darmo!</b><br>Za darmo i bez limitu w Zelvo Płatnika wystawisz także wszystkie deklaracje roczne:<br>PIT-37, PIT-36, PIT-36S, PIT-36L, PIT-36LS, PIT-28, PIT-28S, PIT-38, PIT-39.';
export const bazaPityOnlineConfirm =
  'Wypełnianie deklaracji rocznych <b>PIT-37, PIT-38, PIT-39, PIT-36, PIT-36L, PIT-28 wraz z załącznikami</b> jest możliwe za darmo i bez limitu w Programie Zelvo online.';
export const bazaPityMobileConfirm =
  'Wypełnianie deklaracji rocznych <b>PIT-37, PIT-38, PIT-39, PIT-36, PIT-36L, PIT-28 wraz z załącznikami</b> jest możliwe za darmo i bez limitu w Programie Zelvo mobile. Pobierz Zelvo mobile z ${p0}';
export const cloudOpenInDesktop =
  'Aby modyfikować lub wysłać tę deklarację - przejdź do programu na pulpit, a następnie zaloguj się na nim do dysku.';
export const bazaBriskoConfirm =
  'Znajdź formularz w programie brisko w bazie ponad <b>' +
  iloscDrukowBrisko +
  '</b> druków, formularzy, faktur, umów i wzorów pism!<br/><b>Wypełnij, zapisz i wydrukuj każdy z nich w jednym miejscu.</b>';
export const helpBriskoHomePageBazaFormularzy =
  'Na tej liście znajdują się puste formularze, które możesz wypełnić w naszym programie.';
export const helpBriskoHomePageFeaturedForms =
  'Na tej liście znajdują się najnowsze formularze, które możesz wypełnić w naszym programie.';
export const helpBriskoHomePageForms = 'Na tej liście znajdują się dokumenty, które zostały zapisane.';
export const bazaZelvoZap3Nip7Confirm =
  'Formularz ${p0} należy wypełnić, wydrukować a następnie dostarczyć osobiście lub pocztą do właściwego Urzędu Skarbowego.';
export const brakFunkcji =
  'Niestety nie możesz dodać tej ulgi w programie Zelvo online. Jeśli chcesz - możesz pobrać Program Zelvo na pulpit, aby wypełnić aktywną deklarację';
