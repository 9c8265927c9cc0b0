/** What the edition says that works with the demonstration servers of the national invoice system. */
export class KsefTexts {
  static readonly KSEF_DEMO_PROFILE_INFO = 'Dane zapisane w profilu w wersji DEMO nie będą widoczne w pełnej wersji programu.';
  static readonly DEMO_PROFILE_EDIT_LOCKED =
    'Edycja profilu jest niedostępna w aplikacji KSeF DEMO. Jeżeli chcesz pracować na profilu z innymi danymi, załóż nowy profil.';
}
