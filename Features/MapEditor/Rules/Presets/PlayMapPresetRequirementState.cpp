/*
 * Tracks how far a map loaded from a preset meets the placement counts which that preset asks for.
 * Update recounts after changes to instances, scenes or stock and fires a signal when a count
 * differs. Once a required scene or stock is gone, EndTracking stops this for the rest of the
 * object's life.
 */
#include "Features/MapEditor/Rules/Presets/PlayMapPresetRequirementState.h"

#include "Base/Collections/Lists.h"
#include "Engine/Injection/SignalBus.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"

namespace Nimb::Game {

PlayMapPresetRequirementState::PlayMapPresetRequirementState(
    const PlayMapEdited& playMapEdited, const PlayMapPresetTable& presetTable,
    const PlayMapPresetRequirementTable& presetRequirementTable, SignalBus& signalBus,
    const PlayMapCreateSourceInfo& playMapCreateSourceInfo)
    : _playMapEdited(playMapEdited),
      _signalBus(signalBus),
      _requirementExists(playMapCreateSourceInfo.Source == PlayMapCreateSource::LoadPreset) {
    // For other sources SourceDetail is not read as a preset key, and nothing is subscribed.
    if (!_requirementExists) return;
    const PlayMapPresetKey key(playMapCreateSourceInfo.SourceDetail);
    _presetName = presetTable[key].Name;
    _requirements = presetRequirementTable.GetRequirements(key);
    // Starts every count at zero, so PlacedCount has a valid entry for each requirement and the
    // first Update fires only if something is placed already.
    _progress.resize(_requirements.size());
    _subscriptions += signalBus.Subscribe<AfterUpdateInstanceSignal>([this](const auto&) { Update(); });
    _subscriptions += signalBus.Subscribe<AfterUpdateSceneSignal>([this](const auto&) { Update(); });
    _subscriptions += signalBus.Subscribe<AfterUpdateStockSignal>([this](const auto&) { Update(); });
    // Comes after the subscriptions because it may end tracking, which has to dispose them.
    Update();
}

void PlayMapPresetRequirementState::Update() {
    if (!_requirementExists) return;
    std::vector<int> progress;
    for (const PlayMapPresetRequirementInfo& requirement : _requirements) {
        const auto placed = CountPlaced(requirement);
        if (!placed) return EndTracking();
        progress.push_back(*placed);
    }
    // The new counts are copied in, not moved, as they are still needed for the comparison. Going
    // from 1, 0 to 1, 1 fires; a recount with the same result does not.
    if (std::exchange(_progress, progress) != progress) _signalBus.Fire<AfterPlayMapPresetStateChangedSignal>();
}

// Nothing means that the scene or stock is gone and ends tracking, while zero only means that no
// instance is placed yet.
std::optional<int> PlayMapPresetRequirementState::CountPlaced(const PlayMapPresetRequirementInfo& requirement) const {
    const auto* scene = TryGet(_playMapEdited.Scenes, requirement.SceneIndex);
    if (!scene || !(*scene)->FindStock(requirement.StockId)) return std::nullopt;
    return static_cast<int>(std::ranges::count_if(
        (*scene)->Instances, [&](const auto& instance) { return instance->StockId == requirement.StockId; }));
}

// With minimums 3 and 1 and placed counts 2 and 4, this gives 1 of 2. Without requirements it
// gives 0 of 0, so Met equal to Total does not prove that there were any.
PlayMapPresetRequirementState::Status PlayMapPresetRequirementState::GetStatus() const {
    if (!_requirementExists) return {};
    Status status{0, Count(_requirements)};
    for (int i = 0; i < status.Total; ++i) {
        if (PlacedCount(i) >= _requirements[static_cast<std::size_t>(i)].MinCount) ++status.Met;
    }
    return status;
}

void PlayMapPresetRequirementState::HandleSceneDeleted(int index) {
    const bool isNeeded =
        std::ranges::any_of(_requirements, [&](const auto& requirement) { return requirement.SceneIndex == index; });
    if (isNeeded) return EndTracking();
    // When scene 1 goes, requirements for scenes 0, 2 and 3 become 0, 1 and 2. An Update before
    // this shift would count in the wrong scenes.
    for (PlayMapPresetRequirementInfo& requirement : _requirements) {
        if (requirement.SceneIndex > index) --requirement.SceneIndex;
    }
}

void PlayMapPresetRequirementState::EndTracking() {
    // Cleared before the signal, so that its listeners already find RequirementExists false.
    _requirementExists = false;
    _subscriptions.Dispose();
    _signalBus.Fire<AfterPlayMapPresetStateChangedSignal>();
}

}
