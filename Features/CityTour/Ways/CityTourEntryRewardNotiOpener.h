#pragma once

#include <memory>

#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Framework {
class PopupStack;
}

namespace Nimb::Game {

class UICityTourEntryRewardNotiPresenter;

enum class CityTourNotice { Arrival, Completion };

// Says what waits in the village, and later that all of it is found.
class CityTourEntryRewardNotiOpener : public Object {
public:
    CityTourEntryRewardNotiOpener(Framework::PopupStack& popupStack, const CityTourModeInputModel& tour);

    // Gives the notice, which goes by itself. Null when there is none.
    Task<UICityTourEntryRewardNotiPresenter*> OpenAsync(CityTourNotice notice) const;

private:
    Framework::PopupStack& _popupStack;
    const std::shared_ptr<const CityTourRecord> _cityTourRecord;
};

}
