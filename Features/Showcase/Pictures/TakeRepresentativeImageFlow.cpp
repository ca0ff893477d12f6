/*
 * Takes a new picture of the player's own village, from choosing the slot to the closing notice.
 * RunAsync checks that the player is at home, and its flow asks the server which slots are filled.
 * From that comes a SlotSelection, which decides whether the slot is chosen before the picture,
 * after it or not at all. TakeAsync then clears the screen and repeats selection and camera mode
 * as long as the player backs out to choose again.
 */
#include "Features/Showcase/Pictures/TakeRepresentativeImageFlow.h"

#include <algorithm>

#include "Base/Types/KeySets.h"
#include "Data/Texts/Keys/BlueprintTextKeys.h"
#include "Engine/Tasks/Await.h"
#include "Features/Showcase/Pictures/RepresentativeImagePopups.h"
#include "Features/Showcase/Pictures/RepresentativeImageRepo.h"
#include "Features/Showcase/Pictures/RepresentativeImageTakeModeStarter.h"
#include "Features/Showcase/Pictures/UIRepresentativeImageTakePanelPresenter.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Game/Flows/Films/HideWorldElements.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Events/GameModes.h"
#include "Model/Records/Players/AccountRecords.h"
#include "World/Land/CleanableSiteFactory.h"

namespace Nimb::Game {

Task<bool> TakeRepresentativeImageFlow::RunAsync(Slot slot) {
    // Failed and Canceled both become false here.
    const TakeRepresentativeResult result = co_await RunAsync(slot, TakingRepresentativeImageSource::UserProfilePopup);
    co_return result.ResultType == TakeRepresentativeResult::Type::Completed;
}

Task<TakeRepresentativeResult> TakeRepresentativeImageFlow::RunAsync(Slot startSlot,
                                                                     TakingRepresentativeImageSource from) {
    // Elsewhere, the picture would show somebody else's village.
    if (_village.Mode.CurrentGameModeKey() != GameModeKeys::MyVillage) {
        _screen.Alert.Pop(TextKey("$client.RepresentativeImage.OnlyAtHome"));
        co_return TakeRepresentativeResult{};
    }
    // Begins as Canceled, which is what the caller gets if the flow does not run the body.
    TakeRepresentativeResult result;
    co_await _flow.Run([&]() -> Task<> {
        // Held until the body ends, so that it covers the question to the server as well as the
        // taking.
        const Subscription uninterrupted = _screen.Interruptions.BeginFlowScope(*this);
        result = co_await TakeAsync(co_await GetSlotSelectionOption(startSlot, from));
    });
    co_return result;
}

Task<TakeRepresentativeImageFlow::SlotSelection> TakeRepresentativeImageFlow::GetSlotSelectionOption(
    Slot startSlot, TakingRepresentativeImageSource from) {
    const std::vector<bool> exist = co_await _repo.ExistUserRepresentativeImageAsync(_user.Mid);
    // The list needs at least one entry and is indexed by the number of the slot. When the first
    // is false, the wished slot and the source no longer count.
    if (!exist.front()) co_return SlotSelection{};
    if (from != TakingRepresentativeImageSource::CompleteBuildAttraction) {
        const bool isTaken = exist.at(static_cast<std::size_t>(startSlot));
        // With {true, false, true}, slot 2 is taken and sets both flags: the popup comes first,
        // and the panel is told to choose afterwards. Slot 1 is free and is used without a
        // question.
        co_return SlotSelection{startSlot, isTaken, isTaken};
    }
    // After a building is completed, the first gap is filled: {true, true, false} gives slot 2.
    // Without a gap the picture is taken first and its slot chosen afterwards.
    const auto empty = std::ranges::find(exist, false);
    if (empty == exist.end()) co_return SlotSelection{.ShouldSelectSlotAfterTakingImage = true};
    co_return SlotSelection{static_cast<Slot>(empty - exist.begin())};
}

Task<TakeRepresentativeResult> TakeRepresentativeImageFlow::TakeAsync(SlotSelection selection) {
    // These three are undone when the coroutine ends, in reverse order and also after an
    // exception: popups first, then the world's elements, then the interface.
    const GlobalUIActiveStackCollectionAllInactiveScope withoutInterface(_screen.GlobalUI, *this);
    const Subscription clean = HideWorldElements(*_village.Elements, _village.Elements->Get(), *this, _village.Dirt);
    const Subscription withoutPopups = HidePopups();
    TakeRepresentativeResult result;
    do {
        if (selection.ShouldSelectSlot) {
            const std::optional<Slot> chosen = co_await SelectSlotAsync(selection.Slot);
            // The result is still Canceled here, either from its default or from the round before,
            // so leaving the popup also ends with the notice of cancelling.
            if (!chosen) break;
            // Kept for the next round, where the popup begins with the slot chosen last.
            selection.Slot = *chosen;
        }
        result = co_await TakeOnceAsync(selection);
    } while (selection.ShouldSelectSlot && result.ResultType == TakeRepresentativeResult::Type::Canceled);
    // Failed gets no notice here; it only reaches the caller through the result.
    if (result.ResultType == TakeRepresentativeResult::Type::Completed)
        _screen.Alert.Pop(RepresentativeImageTextKeys::CompleteUploadImage);
    if (result.ResultType == TakeRepresentativeResult::Type::Canceled)
        _screen.Alert.Pop(RepresentativeImageTextKeys::CancelUploadImage);
    co_return result;
}

Task<TakeRepresentativeResult> TakeRepresentativeImageFlow::TakeOnceAsync(SlotSelection selection) {
    using ChooseSlot = UIRepresentativeImageTakePanelPresenter::ChooseSlot;
    auto* panel = co_await _starter.StartAsync();
    panel->SetTargetSlot(selection.Slot,
                         selection.ShouldSelectSlotAfterTakingImage ? ChooseSlot::Afterwards : ChooseSlot::Now);
    const TakeRepresentativeResult result = co_await panel->WaitForResult();
    _starter.Exit();
    // Exit only asks for the end of the mode. Without this wait, the next selection or the
    // returning popups could appear while the picture mode is still current.
    co_await WaitWhile(
        [this] { return _village.Mode.CurrentGameModeKey() == GameModeKeys::RepresentativeImageTakeMode; });
    co_return result;
}

Task<std::optional<RepresentativeImageSlotType>> TakeRepresentativeImageFlow::SelectSlotAsync(Slot start) {
    auto* popup = co_await PopupViews::OpenAsync<UIRepresentativeImageSelectionPopupPresenter>(
        _screen.Popups, "UIRepresentativeImageSelectionPopup");
    popup->LoadContents(start);
    co_return co_await popup->WaitForResult();
}

// Those that are open now come back at the end.
Subscription TakeRepresentativeImageFlow::HidePopups() const {
    // Handles, because a popup may be destroyed while the picture is being taken; such a one is
    // skipped when the others come back.
    std::vector<Handle<SceneObject>> popups;
    for (const RectTransform* popup :
         Framework::PopupStackUtils::GetAllPopupForActiveInHierarchy(_screen.Popups.PopupStack())) {
        popups.emplace_back(popup->Owner());
    }
    // The list is captured by value, since the subscription runs this after the function has
    // returned.
    const auto setActive = [popups](bool isActive) {
        for (const Handle<SceneObject>& popup : popups) {
            if (popup) popup->SetActive(isActive);
        }
    };
    setActive(false);
    return Subscription([setActive] { setActive(true); });
}

}
