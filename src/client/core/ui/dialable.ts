/**
 * What the phone may be asked to dial: any number, however an office writes it. A dialling code could divert the user's
 * calls; it has a "*" or "#", perhaps in full width or hidden behind a "%".
 */
export const dialable = /^(?=[\s\S]*[\d０-９])[^*#%＊＃％﹡﹟﹪]+$/;
