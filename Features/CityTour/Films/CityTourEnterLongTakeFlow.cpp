/*
 * Plays the film of a journey to another village while the caller does its own work around it.
 * PlayAsync covers the screen, runs onStartTransition, creates the film behind the cover, uncovers
 * it and waits for its end; the exit animation then removes the film and runs onEndTransition.
 * Locks, cover, film and the playing flag hang on subscriptions in the coroutine, so they are
 * undone on a throw as well.
 */
#include "Features/CityTour/Films/CityTourEnterLongTakeFlow.h"

#include "Base/Types/Hold.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Features/CityTour/Films/CityTourEnterLongTake.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Framework/System/Scenes/MainSceneParts.h"
#include "Framework/System/Scenes/SceneTransitioner.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Flows/Films/LongTake.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Roaming/Visits/VillageMoveAnimationService.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Pipos/PipoAppearanceServiceCollection.h"

namespace Nimb::Game {

namespace {

const Framework::RegisterMainScenePart registeredCityTourFilms("CityTourFilms", [](Container& container) {
    container.BindSingle<CityTourEnterLongTakeFlow>();
});

}

// The name is taken by value, so that it lives in the coroutine across its suspensions.
Task<> CityTourEnterLongTakeFlow::PlayAsync(std::string cityOwnerName, Step onStartTransition, Step onEndTransition,
                                            CancellationToken token) {
    const Subscription flow = _interruptionLock.BeginFlowScope(*this);
    const Subscription withoutBackKey = Hold(_backKey, *this);
    _isPlaying = true;
    // Goes through a handle, because the flow may be destroyed before the coroutine ends.
    Subscription playing([self = Handle(this)] {
        if (self) self->_isPlaying = false;
    });
    co_await Framework::SceneTransitioner::Instance().PlayForwardAsync(1);
    Subscription cover([] { Framework::SceneTransitioner::Instance().PlayBackwardAsync(1); });
    if (onStartTransition) co_await onStartTransition();
    Handle<CityTourEnterLongTake> film;
    // Declared after the film handle it refers to, so it runs before that handle goes. After a
    // normal end the film is already destroyed and the check skips it.
    const Subscription shown([&film] {
        if (film) Destroy(&film->Owner());
    });
    // Kept in a named variable, since the coroutine uses the captures of the lambda after its
    // first suspension.
    const auto play = [&]() -> Task<> {
        film = co_await ShowAsync(cityOwnerName);
        cover.Dispose();
        co_await film->PlayAsync(token);
    };
    co_await TryPlayAsync(play());
    // A cancelled token leaves here by a throw, before the exit animation and onEndTransition.
    token.ThrowIfRequested();
    // Matters when the film failed before it could uncover the screen.
    cover.Dispose();
    co_await _moveAnimations.PlayExitAsync([&]() -> Task<> {
        if (film) Destroy(&film->Owner());
        if (onEndTransition) co_await onEndTransition();
        playing.Dispose();
    });
}

Task<Handle<CityTourEnterLongTake>> CityTourEnterLongTakeFlow::ShowAsync(const std::string& cityOwnerName) const {
    const auto* films =
        co_await AssetCatalog::Instance().LoadAsync<CityTourEnterLongTakeCatalog>("CityTourEnterLongTakeList");
    auto& film = films->CreateRandomLongTake(_layers[Framework::UILayerType::UITransition]);
    // Null if the player has no costume appearance.
    const auto* costume = _mypo.PipoCostumeAppearance ? &*_mypo.PipoCostumeAppearance : nullptr;
    film.Init(_appearances, _randomAppearances, _appearances.ToPipoAppearance(costume),
              TextRepoUtils::Format(_textRepo, CityTourTextKeys::EnterLongTakeArriveMessageFormat, cityOwnerName));
    co_return film;
}

}
