import type { ReactNode } from 'react'
import { ConsentPage } from '../shared/ConsentPage'
import { DataUsesCard, MARKET_RESEARCH, PERSONALIZED_ADS } from '../shared/DataUsesCard'
import { LearnMoreLink } from '../shared/LearnMoreLink'
import { BUSINESSES } from '../shared/prose'

const WORDINGS = {
  optIn: {
    opening: ['Earn bonus points when you opt in to sharing your data with ', BUSINESSES, ' for:'],
    research: MARKET_RESEARCH,
    ads: PERSONALIZED_ADS,
  },
  gate: {
    opening: 'With Data Dividends, get bonus points when your data is used for:',
    research: { ...MARKET_RESEARCH, title: 'Anonymous Market Research' },
    ads: { ...PERSONALIZED_ADS, details: 'On platforms like Facebook and TikTok.' },
  },
}

type Props = {
  header?: ReactNode
  title: string
  wording: keyof typeof WORDINGS
  /** Strikes the ads out. */
  isAnonymizedOnly?: boolean
  link: { label: string; onPress: () => void }
  /** The buttons. */
  children: ReactNode
}

/** A page that asks for Data Dividends. */
export function OptInPage({ header, title, wording, isAnonymizedOnly, link, children }: Props) {
  const { opening, research, ads } = WORDINGS[wording]
  return (
    <ConsentPage
      header={header}
      pictures={isAnonymizedOnly ? ['shield', 'lock', 'chart'] : ['shield', 'lock', 'chart', 'megaphone']}
      title={title}
      footer={
        <>
          <LearnMoreLink {...link} />
          {children}
        </>
      }
    >
      <DataUsesCard opening={opening} rows={[research, { ...ads, isOff: isAnonymizedOnly }]} />
    </ConsentPage>
  )
}
