/*
 * Restores the daily number of gifts when a new day begins for a player who is on a visit or in
 * the city rating at that moment. The timer is set for one day only, so its callback sets the next
 * one itself.
 */
#include "Features/Profiles/Visits/Gifts/SomeoneVillageSendingGiftAvailableCountResetDaemon.h"

#include "Base/Time/Calendar.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Game/Modes/ModeParts.h"
#include "Model/Records/Village/GiftRecords.h"

namespace Nimb::Game {

void SomeoneVillageSendingGiftAvailableCountResetDaemon::WaitForTomorrow() {
    _tomorrow.Set(*_scheduler, _calendar->GetBeginTimeOfTomorrow(), [this] {
        _available->DailyRemainSendingGiftAvailableCount =
            _generalSettings->SpecialBlockGift.DefaultDailySpecialBlockGiftLimit;
        // Tomorrow is asked for anew here and is now a day later; without this a stay over two
        // midnights would get only the first reset.
        WaitForTomorrow();
    });
}

void SomeoneVillageSendingGiftAvailableCountResetDaemon::Describe(
    ComponentRecord<SomeoneVillageSendingGiftAvailableCountResetDaemon>& record) {
    using Self = SomeoneVillageSendingGiftAvailableCountResetDaemon;
    record.Injects<&Self::_scheduler, &Self::_calendar, &Self::_generalSettings, &Self::_available>();
}

namespace {
const RegisterModePart<SomeoneVillageSendingGiftAvailableCountResetDaemon> giftsOfVisitors(
    GameModeKeys::SomeoneVillage);
const RegisterModePart<SomeoneVillageSendingGiftAvailableCountResetDaemon> giftsOfRaters(GameModeKeys::CityRating);
}

}
