import { DataFormatter } from '#util/DataFormatter';
import { grosze, money } from '../../tax/amounts';

/** An amount in złote as articles write it. */
export const zl = (amount: number) => money(grosze(amount));

/** A rate or a share. */
export const percent = (value: number) => `${DataFormatter.dotToComa(value)}%`;
