/*
 * Runs the question about the Pipo from the popup to the reward. RunAsync gathers what it needs
 * from the container of the tour and starts AskAsync without waiting for it. AskAsync then goes in
 * a fixed order: popup, dialogue that fits the answer, reward, and last the news of the changed
 * status. The tour may end during any of these waits, so its parts are held by handles and the
 * event bus is checked again after each stage.
 */
#include "Features/CityTour/Finds/PickUp/CityTourPickupPipoFlow.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Pipos/PerkPipoTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Await.h"
#include "Features/CityTour/Finds/CityTourBoxCatalog.h"
#include "Features/CityTour/Finds/CityTourModeEventBus.h"
#include "Features/CityTour/Finds/CityTourModeInputModel.h"
#include "Features/CityTour/Finds/PickUp/UICityTourPickupPipoPopupPresenter.h"
#include "Features/CityTour/Finds/UICityTourBoxRewardLongTakePopupPresenter.h"
#include "Features/Dialogues/Characters/CharacterRegistry.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Game/Flows/Films/LongTake.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Openers/Flows.h"
#include "Model/Records/Cities/CityTourRecords.h"

namespace Nimb::Game {

// What the flow keeps of the tour across its waits. The handles do not keep their objects alive.
struct CityTourPickupPipoFlow::Tour {
    // Of the place in which the player walks.
    Handle<Container> Mode;
    // Shared, so it can still be written when the tour's own objects are gone.
    std::shared_ptr<CityTourRecord> Record;
    Handle<CityTourModeEventBus> EventBus;
    Handle<const CityTourBoxCatalog> Boxes;
    // Copied before the popup opens, because ShowRewardAsync needs the old status and the record
    // is read afresh at the end.
    CityTourPerkPipoStatus Before;
};

Task<> CityTourPickupPipoFlow::RunAsync() {
    if (_services.Modes.CurrentGameModeKey() != GameModeKeys::CityTour || !_services.Modes.HasActivity()) {
        throw KeyNotFoundException("The player is on no tour.");
    }
    const SceneObject& activity = *_services.Modes.CurrentGameModeEnvironment()->GetActivity();
    Container& services = activity.GetComponent<ObjectContext>()->GetContainer();
    const auto record = services.Resolve<CityTourModeInputModel>().CityTourRecord;
    AskAsync(_services, {services, record, services.Resolve<CityTourModeEventBus>(),
                         services.Resolve<CityTourBoxCatalog>(), record->PerkPipoStatus});
    // The task returned here is already complete, though AskAsync may still be running.
    return {};
}

Task<> CityTourPickupPipoFlow::AskAsync(Services services, Tour tour) {
    const Subscription uninterrupted = services.Interruptions.BeginFlowScope("The Pipo of a tour");
    // Both scopes last until this coroutine ends, by return or by exception. Opening this one
    // makes the guide drop an arrow to the Pipo, and its end raises OnEndPickupPipoFlow if the bus
    // still lives.
    const Subscription flow = tour.EventBus->RunPickupPipoFlow();
    const PerkKey pipo = tour.Record->PickUpPerkPipoKey.value();
    static constexpr const char* address = "UICityTourPipoPickupPopup";
    const SceneObject* opened = co_await services.Popups.OpenAsync(address, *tour.Mode);
    auto& popup = PopupViews::Find<UICityTourPickupPipoPopupPresenter>(opened, address);
    popup.LoadContents(pipo, tour.Before);
    const PickupPipoPopupResult result = co_await popup.WaitForAcceptAsync();
    // The popup sets its result before it starts its exit, or while it is being destroyed. One
    // frame lets that get under way before anyone speaks.
    co_await NextFrame();
    // The popup has ended with the tour, and nobody is left to say a word.
    if (!tour.EventBus) co_return;
    co_await TryPlayAsync(PlayDialogueAfterClosePickupPopup(services, result));
    // Or his words have.
    if (!tour.EventBus) co_return;
    co_await TryPlayAsync(ShowRewardAsync(services, tour, result));
    // Reached after a refusal too, but not when the tour ended before the reward stage.
    tour.Record->HasMetInThisSessionPerkPipo = true;
    // The reward may outlast the tour, hence one more check of the bus.
    if (tour.EventBus) tour.EventBus->OnChangedPerkPipoStatus(tour.Record->PerkPipoStatus);
}

Task<> CityTourPickupPipoFlow::PlayDialogueAfterClosePickupPopup(Services services, PickupPipoPopupResult result) {
    const PerkPipoDetailInfo& pipo = services.Pipos[result.PerkKey];
    const PipoControlTourDialogueInfo& words = pipo.Dialogue.PipoControlTour;
    const auto say = [&](const std::string& story) {
        return services.Stories.PlayAsync(story, services.Characters[services.Texts[pipo.Name]]);
    };
    switch (result.Type) {
        case PickupPipoPopupResultType::Refuse: return say(words.Refuse);
        case PickupPipoPopupResultType::GetNewPipo: return say(words.New);
        case PickupPipoPopupResultType::LevelUp: return say(words.LevelUp);
        case PickupPipoPopupResultType::IsMaxLevel: return say(words.MaxLevel);
        // The player is on his way to a shop, so nothing is said.
        case PickupPipoPopupResultType::MoveAcquisition: return {};
    }
    ThrowOutOfRange("type", static_cast<int>(result.Type));
}

Task<> CityTourPickupPipoFlow::ShowRewardAsync(Services services, Tour tour, PickupPipoPopupResult result) {
    if (result.Type == PickupPipoPopupResultType::Refuse || result.RewardGroup.IsEmpty()) return {};
    // The result is copied, since this function returns before the reward need be shown. The
    // rewards flow is bound to the service itself, not to the parameter, and so stays valid as
    // well.
    const auto show = [&rewards = services.Rewards, result] {
        return rewards.OpenRewardPopupAsync(result.RewardGroup, {});
    };
    // Decided by the status before the popup. A Pipo who had just been raised to his highest level
    // still gets the plain reward popup, and one who was there already gets the long take with a
    // silver box.
    if (tour.Before != CityTourPerkPipoStatus::IsMaxLevel) return show();
    return UICityTourBoxRewardLongTakePopupPresenter::ShowAsync(services.Popups, tour.Boxes, CityTourRewardTier::Silver,
                                                                show);
}

}
