/*
 * Shows a photo and turns what the player does with it into one awaited result. LoadContents sets
 * the picture and starts waiting for it to be shared, and WaitForResult hands out the task that
 * sharing or a button completes.
 */
#include "Features/CityTour/Photos/UICityTourTakingImageResultPanelPresenter.h"

#include "Engine/Tasks/IfAlive.h"
#include "Features/Showcase/Pictures/ShareImageBehaviour.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityTourTakingImageResultPanelPresenter> registeredUICityTourTakingImageResultPanelPresenter;
}

void UICityTourTakingImageResultPanelPresenter::LoadContents(std::shared_ptr<Texture2D> screenShot) {
    _screenShot = std::move(screenShot);
    // The image gets a bare pointer, so _screenShot must keep the texture alive while it is shown.
    _resultImage->Texture = _screenShot.get();
    EndWhenSharedAsync();
}

Task<UICityTourTakingImageResultPanelPresenter::Result> UICityTourTakingImageResultPanelPresenter::WaitForResult() {
    // A completed source takes no second result, so each wait needs a new one.
    _tcs = {};
    return _tcs.GetTask();
}

Task<> UICityTourTakingImageResultPanelPresenter::EndWhenSharedAsync() {
    if (co_await IfAlive(*this, _shareImageBehaviour->WaitForSharingAsync())) _tcs.TrySetResult(Result::Shared);
}

void UICityTourTakingImageResultPanelPresenter::Describe(
    ComponentRecord<UICityTourTakingImageResultPanelPresenter>& record) {
    using Self = UICityTourTakingImageResultPanelPresenter;
    record.Fields<&Self::_resultImage, &Self::_shareImageBehaviour>();
    record.Operations<&Self::HandleOnClickCloseButton, &Self::HandleOnClickRetakingButton>();
}

}
