#include "Features/CityTour/Photos/UICityTourTakingImageResultPanelPresenter.h"

#include "Features/Sharing/ShareUtils.h"
#include "Framework/Screens/Notices/Alert.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UICityTourTakingImageResultPanelPresenter> registeredUICityTourTakingImageResultPanelPresenter;
}

void UICityTourTakingImageResultPanelPresenter::LoadContents(std::shared_ptr<Texture2D> screenShot) {
    _screenShot = std::move(screenShot);
    _resultImage->Texture = _screenShot.get();
}

Task<UICityTourTakingImageResultPanelPresenter::Result> UICityTourTakingImageResultPanelPresenter::WaitForResult() {
    _tcs = {};
    return _tcs.GetTask();
}

void UICityTourTakingImageResultPanelPresenter::HandleOnClickShareButton() {
    if (_tcs.IsCompleted()) return;
    ShareUtils::SaveTexture(*_screenShot, *_alert);
    _tcs.SetResult(Result::Shared);
}

void UICityTourTakingImageResultPanelPresenter::Describe(
    ComponentRecord<UICityTourTakingImageResultPanelPresenter>& record) {
    using Self = UICityTourTakingImageResultPanelPresenter;
    record.Fields<&Self::_resultImage>();
    record.Injects<&Self::_alert>();
    record.Operations<&Self::HandleOnClickCloseButton, &Self::HandleOnClickRetakingButton,
                      &Self::HandleOnClickShareButton>();
}

}
