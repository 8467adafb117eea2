import { createElement, useEffect, useImperativeHandle, useState } from 'react'
import { Rokt, type RoktEmbeddedViewProps } from '../../src/native/Rokt'
import type { Phone } from '../Phone'
import { standIn } from '../standIn'

const OFFER = 'Rokt.offer'
const USUAL_HEIGHT = 280

const LOOK = { display: 'grid', placeItems: 'center', borderRadius: 12, background: '#f3f3f3', font: '15px system-ui' }

const viewOn = (phone: Phone) =>
  function RoktEmbeddedView({ placeholderName, ref }: RoktEmbeddedViewProps) {
    const [height, setHeight] = useState(0)
    useImperativeHandle(ref, () => ({ placeholderName }), [placeholderName])
    useEffect(() => phone.listen(OFFER, setHeight), [])
    return height ? createElement('div', { style: { ...LOOK, height } }, 'A deal from Rokt') : null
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
