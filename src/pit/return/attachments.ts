import { unset } from '../unset';

/** Forms that the computation produced and attachments that the user chose. */
export const attachmentMembers = () => ({
  aktywnaPit28: false, // the return is a PIT-28
  aktywnaPit36Podatnik: false,
  aktywnaPit36Malzonek: false,
  aktywnaPit36LPodatnik: false,
  aktywnaPit36LMalzonek: false,
  aktywnaPit38Podatnik: false,
  aktywnaPit38Malzonek: false,
  aktywnaPit39Podatnik: false,
  aktywnaPit39Malzonek: false,
  aktywnaPitMPodatnik: false,
  aktywnaPitMMalzonek: false,
  // research and development
  aktywnaPitBRPodatnik: false,
  aktywnaPitBRMalzonek: false,
  // intellectual property at 5%
  aktywnaPitIPPodatnik: false,
  aktywnaPitIPMalzonek: false,
  // related parties; pages store a tick
  aktywnaPitTPPodatnik: unset.tick,
  aktywnaPitTPMalzonek: unset.tick,
  // assets moved abroad for a time
  aktywnaPitPMPodatnik: unset.flag,
  aktywnaPitPMMalzonek: unset.flag,
  // special economic zone
  aktywnaPitSEPodatnik: unset.flag,
  aktywnaPitSEMalzonek: unset.flag,
  // assets in the EU to be taxed
  PITNZIPodatnik: unset.flag,
  PITNZIMalzonek: unset.flag,
  aktywnaPitNZIPodatnik: unset.flag,
  aktywnaPitNZIMalzonek: unset.flag,
  aktywnaPitMITPodatnik: unset.flag,
  aktywnaPitMITMalzonek: unset.flag,
  aktywnaPitDSPodatnik: unset.number,
  aktywnaPitDSMalzonek: unset.number,
  // numbers of PIT/ZG by form
  aktywnaPitZGPit36Podatnik: 0,
  aktywnaPitZGPit36Malzonek: 0,
  aktywnaPitZGPit36LPodatnik: 0,
  aktywnaPitZGPit38Podatnik: 0,
  aktywnaPitZGPit38Malzonek: 0,
  aktywnaPitZGPit39Podatnik: 0,
  aktywnaPitZGPit39Malzonek: 0,
  aktywnaPitK: false,
  aktywnaPitD: false,
  aktywnaNip3Podatnik: false,
  aktywnaNip3Malzonek: false,
  aktywnaNip1Podatnik: 0,
  aktywnaNip1Malzonek: 0,
  aktywnaNipBPodatnik: 0,
  aktywnaNipBMalzonek: 0,
  aktywnaPitO: 0,
  aktywnaPitBPodatnik: 0,
  aktywnaPitBMalzonek: 0,
  aktywnaPit28A: 0,
  aktywnaPit28B: 0,
  aktywnaPitWZ2020Podatnik: unset.flag,
  aktywnaPitWZ2020Malzonek: unset.flag,

  // Numbers of attachments
  liczbaPITO: 0,
  liczbaPITD: 0,
  liczbaPITB: 0,
  liczbaPITB_P: 0,
  liczbaPITB_M: 0,
  liczbaPIT2K: 0,
  liczbaPITM: 0,
  liczbaPITZ: 0,
  liczbaPITZG_36: 0,
  liczbaNIP3: 0,
  liczbaNIP1: 0,
  liczbaNIPB: 0,
  liczbaNIP1i3: 0,
  liczbaSprawozFinans: 0,
  liczbaSSER: 0,
  liczbaSprawozORealiz: 0, // reports on an agreed transfer price
  liczbaCertyfRezyd: 0, // residence certificates
  liczbaPITBR: unset.number,
  liczbaPITDS: unset.number,
  liczbaPITTP: unset.number,
  liczbaPITDS_P: unset.number,
  liczbaPITDS_M: unset.number,
  liczbaPITPM: unset.number,
  liczbaPITSE: unset.number,
  liczbaPITNZI: unset.number,
  liczbaPITMIT: unset.number,
  liczbaPITIP: unset.number,
  liczbaPITWZ: unset.number,

  // Further marks
  pitwz: false, // a PIT/WZ is produced
  zmniejszPITO: unset.flag,
  showPitDS: true, // keeps a ledger for special agricultural production
  pits: 2, // 1: enterprise in inheritance
  poprz_autoPITZG_36Podatnik: unset.number,
  poprz_autoPITZG_36Malzonek: unset.number,
  travelo: false,
});
