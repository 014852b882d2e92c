export interface RefreshButtonProps {
  isRefreshing: boolean;
  onPress: () => void;
}
