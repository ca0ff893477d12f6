#pragma once

#include <optional>

#include "Base/Types/BlockKeys.h"
#include "Engine/Core/Event.h"
#include "Engine/Interface/Fwd.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildMode/Blueprints/Fwd.h"

namespace Nimb::Framework {
class UIContentsLoaderBlockMesh;
}

namespace Nimb::Game {

class SelectedTutorialBlockProvider;

// How many blocks of a kind the step has by now: of the one that the player has in hand, or else of the next one.
class SelectedTutorialBlockCounter : public Component {
public:
    void OnStart() override;
    static void Describe(ComponentRecord<SelectedTutorialBlockCounter>& record);

private:
    void Refresh();
    std::optional<BlockKey> FindKind() const;
    void SetProgress(int placed, int all);

    // In seconds.
    float _progressDelay = 0.3f;
    Handle<UIImage> _progress;
    Handle<UIText> _completeRatio;
    Handle<Framework::UIContentsLoaderBlockMesh> _blockMesh;
    SelectedTutorialBlockProvider* _selectedTutorialBlockProvider = nullptr;
    BuildTutorialProgress* _tutorialProgress = nullptr;
    std::optional<BlockKey> _current;
    Subscriptions _subscriptions;
};

}
