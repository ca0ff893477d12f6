#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/PlaySquare/Fwd.h"

namespace Nimb::Framework {
struct IPanelExit;
}

namespace Nimb::Game {

// Shown while a room is made. Its bar gets slower and slower, until somebody says that the room is there.
class UIPlaySquareWaitCreateRoomLoadingPresenter : public Component {
public:
    void SetFinish() { _isFinish = true; }
    // Ends when the bar is full, or as cancelled with the screen.
    Task<> WaitFinish() const { return _tcs.GetTask(); }
    // Closes it.
    void SetCancel();

    void OnUpdate() override;
    void OnDestroy() override { _tcs.TrySetCancelled(); }
    static void Describe(ComponentRecord<UIPlaySquareWaitCreateRoomLoadingPresenter>& record);

private:
    void SetProgress(float progress);

    Handle<SlicedFilledImage> _slider;
    // Seconds in which it covers half of what is left.
    float _speed = 3;
    Framework::IPanelExit* _panelExit = nullptr;
    bool _isFinish = false;
    float _time = 0;
    float _progress = 0;
    CompletionSource<> _tcs;
};

}
