import '../../../../renderer/restReminder/art/carriedPick';
