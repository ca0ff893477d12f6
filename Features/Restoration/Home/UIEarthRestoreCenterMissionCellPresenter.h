#pragma once

#include <functional>

#include "Base/Records/PlayCondition.h"
#include "Engine/Interface/UIText.h"
#include "Features/Restoration/Fwd.h"
#include "Game/Rules/Fwd.h"

namespace Nimb::Game {

class PlayConditionTextBuilder;

// What the player has to reach before the home can grow.
class UIEarthRestoreCenterMissionCellPresenter : public Component {
public:
    using OnClick = std::function<void(const PlayCondition& condition)>;

    // Without a callback there is no way to where it can be done.
    void LoadContents(const PlayCondition& condition, const PlayConditionProgress& progress,
                      OnClick onClickImmediateMoveButton);
    void HandleOnClickImmediateMoveButton() { _onClickImmediateMoveButton(_condition); }
    static void Describe(ComponentRecord<UIEarthRestoreCenterMissionCellPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<UIText> _titleText;
    Handle<UIText> _progressText;
    Handle<SceneObject> _immediateMoveButton;
    const PlayConditionTextBuilder* _playConditionTextBuilder = nullptr;

    PlayCondition _condition;
    OnClick _onClickImmediateMoveButton;
};

}
