/** Looks of the wizard's list of public-benefit organisations. */
export class OppExperiment {
  static readonly OPP_EXPERIMENT_1 = 'exp1_opp';
  static readonly OPP_EXPERIMENT_2 = 'exp2_opp';
  static readonly OPP_EXPERIMENT_3 = 'exp3_opp';
  static readonly OPP_DEFAULT = 'exp0_opp';
}
