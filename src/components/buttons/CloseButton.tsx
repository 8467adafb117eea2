import { IconButton, type IconButtonProps } from './IconButton'

export function CloseButton(props: Omit<IconButtonProps, 'name' | 'label'>) {
  return <IconButton name="close" label="Close" size={30} {...props} />
}
