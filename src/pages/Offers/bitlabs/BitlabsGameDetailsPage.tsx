import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { BitlabsGameOffer } from '../../../api/records/offers'
import { FormButton } from '../../../components/buttons/FormButton'
import { Page } from '../../../components/layout/Page'
import { useCatchSecondTap } from '../../../components/layout/SecondTapGuard'
import { CustomText } from '../../../components/text/CustomText'
import { LinkText } from '../../../components/text/LinkText'
import { useParams } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { openOutside } from '../../../native/openInApp'
import { cardStyles } from '../components/cardStyles'
import { GoalList } from '../details/GoalTimeline'
import { TitleRow } from '../details/OfferHeader'
import { Topic, topicStyles } from '../details/Topic'
import { lowerCasePts } from '../offerTexts'
import { openBitlabsGame } from '../shared/openBitlabsGame'
import { TextList } from '../shared/TextList'
import { usePlaytimeGate } from '../shared/usePlaytimeGate'
import { goalAmount, pointsText, requirementLines, startHint } from './bitlabsRules'

/** One BitLabs game, from the record that its card passes. */
export function BitlabsGameDetailsPage() {
  const { offer, offerPosition, source } = useParams<'BitlabsGameDetailsPage'>()
  const navigation = useNavigation()
  const press = useOnePress()
  const pressClose = useOnePress()
  const catchSecondTap = useCatchSecondTap()
  const passesGate = usePlaytimeGate()

  const game = offer && { icon: offer.icon_url, name: offer.anchor, subtitle: startHint(offer) }
  const header = (
    <View style={styles.header}>
      <TitleRow game={game} onClose={pressClose(() => navigation.goBack())} />
    </View>
  )
  if (!offer) return <Page header={header} />

  async function earn() {
    catchSecondTap()
    if (await passesGate({ type: 'bitlabs', offer, offerPosition }))
      void openBitlabsGame(offer, { offerPosition, source })
  }

  function openSupport() {
    const { id: offerId, anchor: offerName, support_url: link } = offer
    catchSecondTap()
    analytics.trackWithProperties('[BitlabsAPI] Support link clicked', { offer, offerId, offerName, link })
    if (link) void openOutside(link)
  }

  const footer = offer.inProgress ? (
    <View style={cardStyles.noteBox}>
      <CustomText style={cardStyles.note}>
        To continue playing and earning, open the {offer.anchor} app directly
      </CustomText>
    </View>
  ) : (
    <FormButton isPrimary title={`Earn ${pointsText(offer)}`} onPress={press(earn)} />
  )

  return (
    <Page header={header} footer={footer} fade={150} contentStyle={styles.content}>
      <Topics offer={offer} onSupport={press(openSupport)} />
    </Page>
  )
}

function Topics({ offer, onSupport }: { offer: BitlabsGameOffer; onSupport: () => void }) {
  const requirements = requirementLines(offer)
  const goals = (offer.events ?? []).map((goal) => {
    const amount = goalAmount(goal)
    return { name: goal.name, completed: goal.completed, points: amount > 0 ? lowerCasePts(amount) : undefined }
  })

  return (
    <>
      <Topic title="What is it?">
        <CustomText style={topicStyles.text}>{offer.description}</CustomText>
      </Topic>
      <Topic title="Goal Progress">
        <GoalList goals={goals} />
      </Topic>
      {requirements.length > 0 && (
        <Topic title="Requirements">
          <TextList lines={requirements} textStyle={topicStyles.text} />
        </Topic>
      )}
      <Topic title="Disclaimer">
        <CustomText style={topicStyles.text}>
          You'll receive your rewards upon completion, but in some cases it may take up to 48 hrs. This offer is powered
          by Bitburst. In order to get support, please{' '}
          <LinkText onPress={onSupport} style={topicStyles.link}>
            submit a ticket
          </LinkText>{' '}
          to the Bitburst team
        </CustomText>
      </Topic>
    </>
  )
}

const styles = StyleSheet.create({
  header: { paddingHorizontal: 20, paddingTop: 12, paddingBottom: 8 },
  content: { gap: 20, paddingTop: 8 },
})
