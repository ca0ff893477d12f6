/*
 * Shows how far the player's road has come towards the length a quest asks for. OnStart reads the
 * goal once and ties the sign to the road edit mode; while the sign is active, OnUpdate compares
 * the road count with the goal and refreshes the text.
 */
#include "Features/VillageEdit/Tiles/UIRoadGoal.h"

#include <algorithm>

#include "Base/Scenes/InputUtils.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/SceneObject.h"
#include "Features/VillageEdit/Tiles/RoadTileEditMap.h"
#include "Game/Quests/QuestSystem.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIRoadGoal> registeredUIRoadGoal;

// Returns 0 for no quest, a fulfilled one or one without a road condition, and OnStart's handler
// then keeps the sign hidden.
std::int64_t FindWishedRoad(const QuestProgressModel* quest) {
    if (!quest || quest->IsFulfilled()) return 0;
    const std::vector<PlayCondition>& conditions = quest->QuestMemberInfo.CompleteCondition;
    const auto road = std::ranges::find(conditions, PlayEventType::BuiltRoad, &PlayCondition::Key);
    // Progress entries are matched to conditions by position, so both lists must have the same
    // order.
    return road == conditions.end()
               ? 0
               : quest->ConditionProgressList[static_cast<std::size_t>(road - conditions.begin())].Target;
}

}

void UIRoadGoal::OnStart() {
    _wished = FindWishedRoad(_quests->TryGetProgressModelEvenIfNotActivated());
    _modes = _eventBus->AfterModeChange.Subscribe(
        [this](EditModeType mode) { _sign->SetActive(_wished > 0 && mode == EditModeType::RoadEditMode); });
}

void UIRoadGoal::OnUpdate() {
    if (!_sign->IsActiveSelf()) return;
    const std::int64_t count = _roads->Count();
    // _shownCount starts at -1, so even a count of 0 is written the first time.
    if (count != std::exchange(_shownCount, count)) Show(count);
    // Whoever still draws is not to be interrupted.
    if (!InputUtils::IsTouching()) _reached->SetActive(count >= _wished);
}

void UIRoadGoal::Show(std::int64_t tileCount) {
    // The count is capped at the goal: 12 tiles towards 10 are shown as 10.
    _countText->Text = PlayConditionProgress(std::min(tileCount, _wished), _wished).ToDisplayString();
}

void UIRoadGoal::Describe(ComponentRecord<UIRoadGoal>& record) {
    using Self = UIRoadGoal;
    record.Fields<&Self::_sign, &Self::_reached, &Self::_countText>();
    record.Injects<&Self::_roads, &Self::_quests, &Self::_eventBus>();
}

}
