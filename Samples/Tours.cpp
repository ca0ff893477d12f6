/*
 * Registers two samples: a random city tour film, and a scene that begins in the player's own
 * village and opens the city tour entry panel there. Both take what they need from the container
 * they are handed.
 */
#include "Engine/Assets/AssetCatalog.h"
#include "Features/CityTour/Films/CityTourEnterLongTake.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Openers/CityTours.h"
#include "Game/Rules/Pipos/VariousRandomPipoAppearanceProvider.h"
#include "Samples/GameScreens.h"
#include "Samples/OwnVillage.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

// Tours, and travellers on their way to one.
namespace Nimb::Samples {

using namespace Game;

namespace {

const RegisterGameScreens tourFilm("tour-film", [](Container& container) {
    const auto* films = AssetCatalog::Instance().Load<CityTourEnterLongTakeCatalog>("CityTourEnterLongTakeList");
    auto& film =
        films->CreateRandomLongTake(container.Resolve<Framework::UILayerManager>()[Framework::UILayerType::Marker]);
    const auto& appearances = container.Resolve<PipoAppearanceServiceCollection>();
    // Init hands the film its figures and its text before PlayAsync starts it. Nothing waits for
    // the playback, so the builder returns at once.
    film.Init(appearances, *container.Instantiate<VariousRandomPipoAppearanceProvider>(),
              appearances.ToPipoAppearance(nullptr), "Welcome to Nia Calloway");
    film.PlayAsync({});
});

// Leads from the player's own village to all others.
const RegisterScene tours("game-tours", [](Scene&) {
    BeginInOwnVillage([](Container& game) { game.Resolve<ICityTourEntryPanelOpener>().OpenAsync(); });
});

}

}
