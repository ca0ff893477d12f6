/*
 * Opens the film of a box, plays it, and shows the reward when the film gives the sign. ShowAsync
 * waits for _playRewardPopup, which is completed by the film's own call, by the end of PlayAsync
 * or by OnDestroy, whichever comes first.
 */
#include "Features/CityTour/Finds/UICityTourBoxRewardLongTakePopupPresenter.h"

#include "Base/Scenes/Directors.h"
#include "Base/Scenes/Tasks.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Timelines/Director.h"
#include "Features/CityTour/Finds/CityTourBoxCatalog.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UICityTourBoxRewardLongTakePopupPresenter> registeredUICityTourBoxRewardLongTakePopupPresenter;

using BoxFilm = UICityTourBoxRewardLongTakePopupPresenter;

// Null when there is none.
Task<Handle<BoxFilm>> StartBoxFilmAsync(Framework::PopupOpener& popupOpener, Handle<const CityTourBoxCatalog> catalog,
                                        CityTourRewardTier tier) {
    Handle<BoxFilm> film;
    try {
        film = co_await PopupViews::OpenAsync<BoxFilm>(popupOpener, "UICityTourBoxRewardLongTakePopup");
        // Not awaited, so that ShowAsync can wait for the lid while the film is still playing.
        if (catalog) film->PlayAsync(tier, *catalog);
    } catch (...) {
        // A popup that fails to open is logged and leaves the handle null, and the player still
        // gets to see his reward.
        LogFailureUnlessCancelled(std::current_exception());
    }
    co_return film;
}

}

Task<> BoxFilm::ShowAsync(Framework::PopupOpener& popupOpener, Handle<const CityTourBoxCatalog> catalog,
                          CityTourRewardTier tier, std::function<Task<>()> showReward) {
    const Handle<BoxFilm> film = co_await StartBoxFilmAsync(popupOpener, catalog, tier);
    // Runs when ShowAsync is left, also when showReward throws. The handle is tested again, as the
    // film may be gone by then.
    const Subscription closes([film] {
        if (film) film->ExitAsync();
    });
    if (film) co_await film->WaitPlayRewardPopupAsync();
    co_await showReward();
}

Task<> BoxFilm::PlayAsync(CityTourRewardTier tier, const CityTourBoxCatalog& catalog) {
    // Gives the sign on each way out of PlayAsync, so a missing box or a failing film does not
    // keep the reward waiting.
    const Subscription ended([self = Handle(this)] {
        if (self) self->HandlePlayGainFlowAsync();
    });
    const Handle<SceneObject>* box = catalog.UITemplates.Find(tier);
    if (!box) co_return;
    Templates::Instantiate(**box, _stageRoot.Get());
    // The tier's number is used as the state, so the controller's states must follow the numbering
    // of the tiers.
    _tierController->SetStateWithoutTransition(static_cast<int>(tier));
    co_await Base::ReplayAsync(*_director);
}

Task<> BoxFilm::ExitAsync() { return _popupExit->ExitAsync(); }

void BoxFilm::Describe(ComponentRecord<BoxFilm>& record) {
    using Self = BoxFilm;
    record.Fields<&Self::_tierController, &Self::_director, &Self::_stageRoot>();
    record.Injects<&Self::_popupExit>();
    record.Operations<&Self::HandlePlayGainFlowAsync>();
}

}
