/*
 * Decides whether a trigger's condition holds, from the arguments of the event just raised or from
 * the account. Check sorts the condition by its key: some events suffice by themselves, some
 * compare text or a number, and the rest go to the account checker. CheckNonVolatile takes the
 * account path alone.
 */
#include "Features/Dialogues/Triggers/TriggerConditionChecker.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Core/EnumNames.h"
#include "Game/Rules/Events/IAccountConditionChecker.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger triggerConditionLogger("TriggerConditionChecker");
}

bool TriggerConditionChecker::Check(const PlayCondition& condition,
                                    const std::optional<Framework::PlayEventArgs>& args) const {
    // Missing arguments and missing text both become an empty string, so the comparisons below
    // need no null checks.
    const std::string about = args ? args->ArgStr0.value_or("") : "";
    switch (condition.Key) {
        using enum PlayEventType;
        // For these the event itself is enough; the condition's values are not looked at.
        case Init:
        case PanelContextChanged:
        case PutRoad:
        case PutMannequin:
        case OpenRequirementItemPopup:
        case CityTourExitFlowEnd:
        case StartCleanSite:
        case StartPlayerLevelUp:
        case GetCityTourBoxReward: return true;
        // An empty Value1 accepts the closing of any popup.
        case PopupClosed: return condition.Value1.empty() || condition.Value1 == about;
        // Text and number must both match, and without arguments it never holds.
        case BuildTutorialGuideEnd:
            return args && condition.Value1 == about && PlayConditionUtils::GetValue2AsInt(condition) == args->ArgInt0;
        default: break;
    }
    if (PlayConditionTypeUtils::IsVolatile(condition.Key)) return condition.Value1 == about;
    return _accountConditionChecker.IsFulfilled(condition);
}

bool TriggerConditionChecker::CheckNonVolatile(const PlayCondition& condition) const {
    if (PlayConditionTypeUtils::IsNonVolatile(condition.Key)) return _accountConditionChecker.IsFulfilled(condition);
    triggerConditionLogger.Error("주어진 조건은 비휘발성 이벤트가 아니기 때문에 체크될 수 없습니다: " +
                                 EnumName(condition.Key));
    return false;
}

}
