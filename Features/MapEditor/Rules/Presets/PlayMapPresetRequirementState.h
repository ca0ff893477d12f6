#pragma once

#include <vector>

#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/PlayMaps/PlayMapTables.h"
#include "Engine/Core/Event.h"
#include "Engine/Injection/Hooks.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/MapEditor/Rules/Fwd.h"

namespace Nimb::Base {
struct PlayMapCreateSourceInfo;
}

namespace Nimb::Game {

// A map made from a preset can be played once the player has placed enough of each of its things. When he deletes one
// of them or its scene, the map is his own from then on, until he opens the editor again.
class PlayMapPresetRequirementState : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    struct Status {
        int Met = 0, Total = 0;
        bool operator==(const Status&) const = default;
    };

    PlayMapPresetRequirementState(const PlayMapEdited& playMapEdited, const PlayMapPresetTable& presetTable,
                                  const PlayMapPresetRequirementTable& presetRequirementTable, SignalBus& signalBus,
                                  const PlayMapCreateSourceInfo& playMapCreateSourceInfo);

    // False for any other map.
    bool RequirementExists() const { return _requirementExists; }
    // Of the preset.
    const TextKey& PresetName() const { return _presetName; }
    const std::vector<PlayMapPresetRequirementInfo>& Requirements() const { return _requirements; }
    // How many are placed of what this one asks for.
    int PlacedCount(int index) const { return _progress.at(static_cast<std::size_t>(index)); }
    Status GetStatus() const;

    void Update();
    // The scenes behind it have other numbers now. To be called before the editor hears of it.
    void HandleSceneDeleted(int index);
    void Dispose() override { _subscriptions.Dispose(); }

private:
    std::optional<int> CountPlaced(const PlayMapPresetRequirementInfo& requirement) const;
    void EndTracking();

    const PlayMapEdited& _playMapEdited;
    SignalBus& _signalBus;
    TextKey _presetName;
    std::vector<PlayMapPresetRequirementInfo> _requirements;
    std::vector<int> _progress;
    bool _requirementExists = false;
    Subscriptions _subscriptions;
};

}
