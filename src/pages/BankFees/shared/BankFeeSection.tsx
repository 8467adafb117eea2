import { Section } from '../../../components/layout/Section'
import { useAppSelector } from '../../../store/hooks'
import { useFeature } from '../../Savings/shared/useFeature'
import { BankCards } from '../components/BankCards'

/** The fees that each bank has charged, for users to whom the server offers refunds. */
export function BankFeeSection({ hideTitle }: { hideTitle?: boolean }) {
  const hasBanks = useAppSelector(({ bankFees }) => bankFees.allBankFeeData.length > 0)
  const feature = useFeature('BankFee')
  if (!hasBanks || !feature) return null
  return (
    <Section title="Bank Fees" hideTitle={hideTitle}>
      <BankCards />
    </Section>
  )
}
