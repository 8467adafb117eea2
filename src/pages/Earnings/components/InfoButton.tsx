import { IconButton, type IconButtonProps } from '../../../components/buttons/IconButton'

export function InfoButton(props: Omit<IconButtonProps, 'name' | 'label'>) {
  return <IconButton name="information-circle-outline" label="How PTS work" {...props} />
}
