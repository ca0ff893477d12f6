/*
 * Binds what a tour adds to its container: the guide that leads to boxes and the Pipo, and two
 * openers of notices.
 */
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Features/CityTour/Finds/CityTourTrackingGuideService.h"
#include "Features/CityTour/Finds/PickUp/CityTourPickupPipoNoticeOpener.h"
#include "Features/CityTour/Ways/CityTourEntryRewardNotiOpener.h"

namespace Nimb::Game {

namespace {

// Stands on the activity of tours, behind the installer of all walks.
class CityTourModeInstaller : public Component, public IInstaller {
public:
    void InstallBindings(Container& container) override {
        // Eager, because its constructor is what subscribes to the tour's events, while the two
        // openers below have no work until they are called.
        container.BindSingle<CityTourTrackingGuideService>().Eager();
        container.BindSingle<CityTourPickupPipoNoticeOpener>();
        container.BindSingle<CityTourEntryRewardNotiOpener>();
    }
    static void Describe(ComponentRecord<CityTourModeInstaller>&) {}
};

const RegisterComponent<CityTourModeInstaller> registeredCityTourModeInstaller;

}

}
