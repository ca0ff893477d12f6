#pragma once

#include "Engine/Core/Event.h"
#include "Engine/Objects/Component.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"

namespace Nimb::Engine {
class UIText;
}

namespace Nimb::Game {

class QuestSystem;

// How much there is of the road that somebody asks for, while the player draws roads.
class UIRoadGoal : public Component {
public:
    void OnStart() override;
    void OnUpdate() override;
    void OnDestroy() override { _modes.Dispose(); }
    static void Describe(ComponentRecord<UIRoadGoal>& record);

private:
    void Show(std::int64_t tileCount);

    // The second one is shown at the end of a stroke that has made the road long enough.
    Handle<SceneObject> _sign, _reached;
    Handle<UIText> _countText;
    const RoadTileEditMap* _roads = nullptr;
    const QuestSystem* _quests = nullptr;
    VillageEditModeEventBus* _eventBus = nullptr;

    // 0 when nobody asks for one.
    std::int64_t _wished = 0;
    std::int64_t _shownCount = -1;
    Subscription _modes;
};

}
