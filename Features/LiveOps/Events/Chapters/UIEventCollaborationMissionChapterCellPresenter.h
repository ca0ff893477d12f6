/*
 * Declares a chapter cell that keeps what it was last loaded with and gives it back on a tap.
 */
#pragma once

#include <functional>

#include "Base/Types/ProgressKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Events/Fwd.h"

namespace Nimb::Game {

// Leads to a chapter.
class UIEventCollaborationMissionChapterCellPresenter : public Component {
public:
    // The value goes to the state controller as its number, Progress as 0 up to Locked as 4, so a
    // new order here changes which look a chapter gets.
    enum class State { Progress, SelectedWithProgress, Completed, SelectedWithCompleted, Locked };
    // The number begins with 0.
    using OnClick = std::function<void(const EventGroupKey& eventGroupKey, State state, int chapterNumber)>;

    void LoadContents(const EventGroupKey& eventGroupKey, int chapterNumber, State state, OnClick onClick);
    void HandleOnClick();
    static void Describe(ComponentRecord<UIEventCollaborationMissionChapterCellPresenter>& record);

private:
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<UIText> _chapterNumberText;

    EventGroupKey _eventGroupKey;
    State _state{};
    int _chapterNumber = 0;
    OnClick _onClick;
};

}
