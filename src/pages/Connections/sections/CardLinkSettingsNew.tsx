import { memo } from 'react'
import { Section } from '../../../components/layout/Section'
import { ConnectionErrors } from '../components/ConnectionErrors'
import { useConnectionErrors } from '../shared/useConnectionErrors'
import { AIDataSection } from './AIDataSection'
import { EmailSection } from './EmailSection'
import { ExtensionSection } from './ExtensionSection'
import { HealthSection } from './HealthSection'
import { LocationSection } from './LocationSection'
import { PlaidSection } from './PlaidSection'
import { RetailerSection } from './RetailerSection'

/** The sectioned layout. Each section reads the store itself, so an answer re-renders only the one that it changes. */
export const CardLinkSettingsNew = memo(function CardLinkSettingsNew() {
  return (
    <>
      <ConnectionIssues />
      <PlaidSection />
      <EmailSection />
      <LocationSection />
      <AIDataSection />
      <HealthSection />
      <RetailerSection />
      <ExtensionSection />
    </>
  )
})

function ConnectionIssues() {
  const { errors, hasErrors } = useConnectionErrors()
  if (!hasErrors) return null
  return (
    <Section title="Connection Issues">
      <ConnectionErrors errors={errors} />
    </Section>
  )
}
