import type { PictureName } from '../../components/pictures/pictures'

export type LaunchSlide = { heading: string; text: string; main: PictureName; companions: PictureName[] }

export const LAUNCH_SLIDES: LaunchSlide[] = [
  {
    heading: 'Earn Cash On Everything',
    text: 'From purchases and receipts to games and surveys - earn on everything.',
    main: 'money',
    companions: ['joypad', 'bags', 'coinPurple'],
  },
  {
    heading: 'Cash Out \nInstantly',
    text: 'Cash out instantly to PayPal, Amazon giftcards and more',
    main: 'cash',
    companions: ['giftCard', 'bolt', 'coin'],
  },
  {
    heading: 'Unlock Automatic Cash Back',
    text: 'Link cards and accounts to earn rewards on every single purchase.',
    main: 'card',
    companions: ['coin', 'cart', 'sparkles'],
  },
  {
    heading: 'Scan Any \nReceipt',
    text: 'Scan any receipt - from any store - faster than any other app.',
    main: 'receipt',
    companions: ['camera', 'coin', 'sparkles'],
  },
  {
    heading: 'Play Fun Games \nTo Earn More',
    text: 'Earn rewards for playing and hitting levels in your favorite games',
    main: 'joypad',
    companions: ['trophy', 'die', 'star'],
  },
]
