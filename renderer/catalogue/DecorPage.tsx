/*
 * Lists the decor through the shared list page. Opening one is a plain navigation to its world,
 * and the callback stays the same as long as `navigate` does.
 */
import { useCallback } from 'react';
import { useNavigate } from 'react-router';
import type { WorldCardRecord } from '../../shared/channels';
import { PATHS } from '../app/navigation/paths';
import { ClockTypePage } from './lists/ClockTypePage';

export function DecorPage() {
  const navigate = useNavigate();
  const open = useCallback(({ id }: WorldCardRecord) => void navigate(PATHS.world(id)), [navigate]);
  return (
    <ClockTypePage
      clockType="decor"
      title="装饰"
      subtitle="为桌面添一点景致"
      emptyTitle="暂无装饰"
      emptyMessage="装饰正在路上。"
      onOpen={open}
    />
  );
}
