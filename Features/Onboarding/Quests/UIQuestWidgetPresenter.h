/*
 * Declares the passive side of the quest widget: its owner pushes state and rate in, and clicks go
 * out through a callback.
 */
#pragma once

#include <functional>
#include <vector>

#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/UIText.h"
#include "Features/Onboarding/Fwd.h"

namespace Nimb::Game {

// The quest of the moment in the head-up display.
class UIQuestWidgetPresenter : public Component {
public:
    enum class ProgressState { New, OnProgress, Completable };

    std::function<void()> OnClick;

    void HandleOnClick() {
        // Calling an empty std::function throws, so a click that comes before a callback is
        // assigned is dropped here.
        if (OnClick) OnClick();
    }
    void SetProgressState(ProgressState state);
    // From 0 to 1.
    void SetProgress(float rate);
    static void Describe(ComponentRecord<UIQuestWidgetPresenter>& record);

private:
    Handle<SlicedFilledImage> _progressFill;
    Handle<UIText> _percentageText;
    std::vector<Handle<SceneObject>> _showOnCompleteGroup, _showOnNewGroup;
};

}
