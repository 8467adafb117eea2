import { createStackNavigator } from '@react-navigation/stack'
import { useEffect } from 'react'
import { getCurrentUser } from '../store/auth/authOperations'
import { useAppDispatch } from '../store/hooks'
import { page } from './page'

const Stack = createStackNavigator()
const Home = page(() => import('../pages/Home/Home'), 'Home')

export function Main() {
  const dispatch = useAppDispatch()
  useEffect(() => void dispatch(getCurrentUser()), [dispatch])
  return (
    <Stack.Navigator screenOptions={{ headerShown: false }}>
      <Stack.Screen name="Home" component={Home} />
    </Stack.Navigator>
  )
}
