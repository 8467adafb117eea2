import { createElement, useEffect, useImperativeHandle, useState } from 'react'
import { Rokt, type RoktEmbeddedViewProps } from '../../src/native/Rokt'
import type { Phone } from '../Phone'
import { standIn } from '../standIn'

const OFFER = 'Rokt.offer'
const USUAL_HEIGHT = 280

const LOOK = {
  display: 'grid',
  placeContent: 'center',
  gap: 12,
  borderRadius: 12,
  background: '#f3f3f3',
  font: '15px system-ui',
}

const viewOn = (phone: Phone) =>
  function RoktEmbeddedView({ placeholderName, ref }: RoktEmbeddedViewProps) {
    const [height, setHeight] = useState(0)
    useImperativeHandle(ref, () => ({ placeholderName }), [placeholderName])
    useEffect(() => phone.listen(OFFER, setHeight), [])
    if (!height) return null
    const close = createElement('button', { onClick: () => setHeight(0) }, 'No thanks')
    return createElement('div', { style: { ...LOOK, height } }, 'A deal from Rokt', close)
  }

/** The data of the outcome "offer" is its height. */
export const rokt = standIn(
  Rokt,
  (phone) => ({
    initialise() {},
    execute() {
      const { outcome = 'offer', data = USUAL_HEIGHT } = phone.take('Rokt.execute') ?? {}
      if (outcome === 'offer') setTimeout(() => phone.emit(OFFER, Number(data)))
    },
    views: { RoktEmbeddedView: viewOn(phone) },
  }),
  { outcomes: { execute: ['offer', 'noOffer'] } },
)
