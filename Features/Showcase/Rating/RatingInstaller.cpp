/*
 * Hands the container the services, openers and listeners of village rating. Nothing calls the
 * binding function directly: a constant registers it by name as a part of the main scene, and it
 * runs when that part is installed.
 */
#include "Engine/Injection/Container.h"
#include "Features/Showcase/Rating/CityRatingGuides.h"
#include "Features/Showcase/Rating/FootprintNoticeListener.h"
#include "Features/Showcase/Rating/Panel/CityRatingPanelOpener.h"
#include "Features/Showcase/Rating/Result/CityRatingResultPanelOpener.h"
#include "Features/Showcase/Rating/Service/CityRatingApiService.h"
#include "Features/Showcase/Rating/Service/CityRatingNewDotFlag.h"
#include "Features/Showcase/Rating/Visit/CityRatingGoToService.h"
#include "Features/Showcase/Rating/Visit/CityRatingVillageModeStarter.h"
#include "Framework/System/Scenes/MainSceneParts.h"

namespace Nimb::Game {

namespace {

void BindCityRating(Container& container) {
    container.BindInterfacesSingle<FootprintNoticeListener>();
    container.BindSingle<CityRatingApiService>();
    // Its Interfaces name IDisposable alone, so whoever wants the flag itself needs it bound under
    // its own type too.
    container.BindInterfacesAndSelfSingle<CityRatingNewDotFlag>();
    container.BindInterfacesSingle<CityRatingVillageModeStarter>();
    container.BindSingle<CityRatingGoToService>();
    container.BindSingle<CityRatingPanelOpener>();
    container.BindSingle<CityRatingResultPanelOpener>();
    container.BindInterfacesSingle<AcquisitionGuideActionProvider_CityRating>();
}

// Constructed during static initialization, before any container is at hand, so it passes on the
// function's address and binds nothing yet.
const Framework::RegisterMainScenePart registeredCityRating("CityRating", &BindCityRating);

}

}
