import { afterEach, expect, jest, test } from '@jest/globals'
import { NavigationContext } from '@react-navigation/native'
import { configureStore } from '@reduxjs/toolkit'
import { act, cleanup, fireEvent, render, renderHook, screen, waitFor } from '@testing-library/react-native/pure'
import { createElement, type ContextType, type PropsWithChildren } from 'react'
import { Provider } from 'react-redux'
import { AiSurveyEmbed } from '../../src/pages/Surveys/components/AiSurveyEmbed'
import { openBitlabsWallIfAvailable } from '../../src/pages/Surveys/openPartners'
import { BitLabsSurvey } from '../../src/pages/Surveys/shared/BitLabsSurvey'
import { TapResearchProvider, useTapResearch } from '../../src/pages/Surveys/shared/TapResearchProvider'

// What the run through the pages does not reach: no page uses the first two, and no browser shows the third.

let mockReportReady: (() => void) | undefined
jest.mock('../../src/pages/Surveys/openPartners', () => ({ openBitlabsWallIfAvailable: jest.fn() }))
jest.mock('../../src/pages/Surveys/components/TapResearchHost', () => ({
  TapResearchHost: ({ onReady }: { onReady: () => void }) => void (mockReportReady = onReady),
}))

const state = { auth: { jwt: 'token', currentUser: { id: 7 } } }
const store = configureStore({ reducer: () => state })
const navigation = { isFocused: () => true } as ContextType<typeof NavigationContext>

function wrapper({ children }: PropsWithChildren) {
  const page = createElement(NavigationContext, { value: navigation }, children)
  return createElement(Provider, { store } as never, createElement(TapResearchProvider, null, page))
}

afterEach(cleanup)

test('useTapResearch reports when the SDK is ready, and needs its provider', async () => {
  const { result } = renderHook(useTapResearch, { wrapper })
  await waitFor(() => expect(mockReportReady).toBeDefined(), { timeout: 60_000 })
  expect(result.current.isSdkReady).toBe(false)
  act(() => mockReportReady!())
  expect(result.current.isSdkReady).toBe(true)

  expect(() => renderHook(useTapResearch)).toThrow('must be used within a TapResearchProvider')
})

test("the BitLabs row asks for the user's surveys", async () => {
  render(createElement(BitLabsSurvey, { description: 'BitLabs', details: 'Short surveys' }), { wrapper })
  for (const text of ['1K', 'PTS', 'BitLabs', 'Short surveys']) expect(screen.queryByText(text)).not.toBeNull()
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Start' })))
  expect(jest.mocked(openBitlabsWallIfAvailable).mock.calls).toEqual([[navigation, '7']])
})

test('an AI survey is heard on each site that it moves to, but a frame inside its page is not', () => {
  const onSubmit = jest.fn()
  render(createElement(AiSurveyEmbed, { url: 'https://survey.example/start?id=1', onSubmit }), { wrapper })
  const page = screen.getByLabelText('Survey')
  const submitFrom = (url: string) => fireEvent(page, 'message', { nativeEvent: { url, data: 'onSubmit' } })

  fireEvent(page, 'navigationStateChange', { url: 'https://panel.example/questions' })
  submitFrom('https://ads.example')
  expect(onSubmit).not.toHaveBeenCalled()
  submitFrom('https://panel.example')
  expect(onSubmit).toHaveBeenCalledTimes(1)
})
