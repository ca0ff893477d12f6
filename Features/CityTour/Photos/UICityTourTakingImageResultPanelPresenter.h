/*
 * Declares the panel for a finished photo, whose endings all meet in one completion source: both
 * buttons give Cancel, sharing gives Shared, and destruction cancels the task. They use Try calls,
 * so the first ending counts and later ones change nothing.
 */
#pragma once

#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/CityTour/Fwd.h"

namespace Nimb::Game {

// Shows the photo that was taken. The player keeps it, or takes another.
class UICityTourTakingImageResultPanelPresenter : public Component {
public:
    enum class Result { Cancel, Shared };

    void LoadContents(std::shared_ptr<Texture2D> screenShot);
    Task<Result> WaitForResult();

    void HandleOnClickCloseButton() { _tcs.TrySetResult(Result::Cancel); }
    void HandleOnClickRetakingButton() { _tcs.TrySetResult(Result::Cancel); }

    // Without this, a caller's task would stay open after the panel is gone.
    void OnDestroy() override { _tcs.TrySetCancelled(); }
    static void Describe(ComponentRecord<UICityTourTakingImageResultPanelPresenter>& record);

private:
    Task<> EndWhenSharedAsync();

    Handle<RawImage> _resultImage;
    Handle<ShareImageBehaviour> _shareImageBehaviour;
    std::shared_ptr<Texture2D> _screenShot;
    CompletionSource<Result> _tcs;
};

}
