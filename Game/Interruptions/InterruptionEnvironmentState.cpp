/*
 * Decides from the present values of the state whether an interruption of a given type may begin.
 * The two flags are asked first and refuse every type while either is set. After that the type
 * decides: some need nothing more, the others need the own village with a permitted panel on top,
 * no popup and nothing loading.
 */
#include "Game/Interruptions/InterruptionEnvironmentState.h"

#include <algorithm>

#include "Base/Types/KeySets.h"
#include "Base/Types/Value.h"
#include "Model/Events/GameModes.h"

namespace Nimb::Game {

namespace {
constexpr std::string_view roamingBasePanelName = "UIMainPanel";
}

bool InterruptionEnvironmentState::IsMyVillageFree(std::initializer_list<std::string_view> panels) const {
    return CurrentGameModeKey == GameModeKeys::MyVillage &&
           std::ranges::find(panels, TopMostPanelName) != panels.end() && PanelLoadingFlag == 0 &&
           PopupLoadingFlag == 0 && !IsAnyPopupOpened;
}

bool InterruptionEnvironmentState::IsMyVillageRoaming() const { return IsMyVillageFree({roamingBasePanelName}); }

bool InterruptionEnvironmentState::CheckIsAvailable(InterruptionType interruptionType) const {
    if (ForceLockInterruptionFlag || OnGoingFlowFlag) return false;
    switch (interruptionType) {
        using enum InterruptionType;
        case VeskMasterLevelUp: return IsMyVillageFree({roamingBasePanelName, "UIBuildingDetailPanel_Attraction"});
        case DeepLink:
        case PurchaseRestored:
        case TriggerBehaviourDialogue: return true;
        case NewPublishedBlueprint:
        case Announcement:
        case CashShopAdvertisement:
        case TimeDealDetailPopup:
        case AchievementBoardPopup:
        case QuestProceed:
        case OneShot: return IsMyVillageRoaming();
    }
    // Reached by a value without a case. InterruptionLock asks for each value up to OneShot, so a
    // new type needs a case here.
    ThrowOutOfRange("type", static_cast<int>(interruptionType));
}

}
