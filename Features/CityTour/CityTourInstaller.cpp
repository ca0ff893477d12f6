/*
 * Binds the classes of the city tour as single instances in the container of the main scene.
 * BindCityTours is not called here but handed to a static registration object.
 */
#include "Engine/Injection/Container.h"
#include "Features/CityTour/Finds/PickUp/CityTourPickupPipoFlow.h"
#include "Features/CityTour/Ways/CityTourModeExitHandler.h"
#include "Features/CityTour/Ways/CityTourModeStartFlow.h"
#include "Features/CityTour/Ways/CityTourResultPopupOpener.h"
#include "Features/CityTour/Ways/CityTourTransitioner.h"
#include "Features/CityTour/Ways/Entry/CityTourEntryPanelOpener.h"
#include "Features/CityTour/Ways/Entry/CityTourRedDotFlag.h"
#include "Features/CityTour/Ways/Entry/CityTourTickets.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindCityTours(Container& container) {
    container.BindInterfacesSingle<CityTourEntryPanelOpener>();
    // Bound under its own type as well as its interfaces, unlike the entry panel opener above.
    container.BindInterfacesAndSelfSingle<CityTourRedDotFlag>();
    container.BindSingle<CityTourTickets>();
    container.BindSingle<CityTourModeStartFlow>();
    container.BindSingle<CityTourModeStarter>();
    container.BindSingle<CityTourTransitioner>();
    container.BindSingle<CityTourResultPopupOpener>();
    container.BindInterfacesSingle<CityTourPickupPipoFlow>();
}

// Its constructor runs during static initialization, so the part is registered before any
// container is filled.
const Framework::RegisterMainScenePart registeredCityTours("CityTours", &BindCityTours);

}

}
