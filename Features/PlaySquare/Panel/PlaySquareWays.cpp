/*
 * Leads to the square from two sides: a multiplayer play event gets a way to the Room tab, and an
 * entry of the acquisition guide gets an action for the tab that it names. Neither touches the
 * opener until the function that it returned is run.
 */
#include "Features/PlaySquare/Panel/PlaySquareWays.h"

#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Core/EnumNames.h"
#include "Engine/Injection/Container.h"
#include "Features/PlaySquare/Panel/PlaySquarePanelOpener.h"

namespace Nimb::Game {

std::vector<Way> PlaySquareWays::GetWays() {
    return {{{PlayEventType::MultiPlayCount, PlayEventType::Event_MultiPlayCount},
             [](const PlayCondition&) { return true; },
             [this](const PlayCondition&) { return _square->OpenAsync(PlaySquareTabType::Room); }}};
}

TextKey AcquisitionGuideActionProvider_PlaySquare::ActionButtonTextKey() const {
    return AcquisitionGuideTextKeys::ActionButtonText_PlaySquare;
}

std::optional<IAcquisitionGuideActionProvider::Action> AcquisitionGuideActionProvider_PlaySquare::TryGetAction(
    const AcquisitionGuideEntry& entry) {
    const auto tab = ParseEnum<PlaySquareTabType>(entry.Value);
    // A value that names no tab gives no action, rather than one for some default tab.
    if (!tab) return {};
    return [this, tab] { return _square->OpenAsync(*tab); };
}

}
