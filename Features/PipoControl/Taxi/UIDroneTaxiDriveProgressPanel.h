#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Engine/Tweens/Tween.h"
#include "Features/PipoControl/Fwd.h"

namespace Nimb::Game {

// How far the taxi has come, and the way to be there at once.
class UIDroneTaxiDriveProgressPanel : public Component {
public:
    void SetProgressTween(float nextRatio);
    Task<> WaitForClickSkip() const { return _skip.GetTask(); }
    void HandleOnClickSkip() { _skip.TrySetResult(); }

    void OnDestroy() override;
    static void Describe(ComponentRecord<UIDroneTaxiDriveProgressPanel>& record);

private:
    Handle<SlicedFilledImage> _fullProgressBar;
    Tween _filling;
    CompletionSource<> _skip;
};

}
