/** A referral link is this host, a slash and the code of the user who invites. */
const REFERRAL_HOST = process.env.EXPO_PUBLIC_REFERRAL_HOST || 'invite.zuvi.example'

export const referralLinkOf = (code: string) => `https://${REFERRAL_HOST}/${code}`

/** Empty without a link, and for a link on another host. */
export const getCode = (link: string | null | undefined) => link?.split(`${REFERRAL_HOST}/`)[1] ?? ''
