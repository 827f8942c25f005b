/*
 * Lists the calendar worlds through the shared list page and hands over the one that is opened.
 */
import { ClockTypePage } from './lists/ClockTypePage';
import { useHandOverWorld } from './world/useHandOverWorld';

export function CalendarPage() {
  const open = useHandOverWorld();
  return (
    <ClockTypePage
      clockType="calendar"
      title="日历"
      subtitle="桌上的一页月历"
      emptyTitle="暂无日历世界"
      emptyMessage="日历世界正在路上。"
      onOpen={open}
    />
  );
}
