#include "Features/MapEditor/Editing/Settings/PlayMapImageCapturePanelPresenter.h"

#include <algorithm>

#include "Base/Interface/WorldScreenShotService.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceCollection.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Panels/PanelExits.h"

namespace Nimb::Game {

void PlayMapImageCapturePanelPresenter::OnStart() {
    _things = _instances;
    HideAreas(true);
    HandleClickExitConfirm();
}

// Players do not see them.
void PlayMapImageCapturePanelPresenter::HideAreas(bool isHidden) const {
    if (!_things) return;
    const PlaySceneEdited& scene = *_scenes->CurrentScene().Get();
    for (const PlayMapInstanceEdited* instance : _things->Instances()) {
        const IPlayStockEdited* stock = scene.FindStock(instance->Instance->StockId);
        if (stock && stock->Type() == PlayStockType::Area) instance->Owner().SetActive(!isHidden);
    }
}

void PlayMapImageCapturePanelPresenter::HandleClickTakeScreenShot() {
    const Owned<Texture2D> whole = _screenShots->TakeScreenShotTexture2D();
    _screenShot = MakeOwned<Texture2D>(CropTexture(whole->Pixels()), Mipmaps::Generate);
    _screenShotImage->Texture = _screenShot.get();
    _fsmController->SetStateWithoutTransition(1);
}

void PlayMapImageCapturePanelPresenter::HandleClickExitConfirm() { _fsmController->SetStateWithoutTransition(0); }

void PlayMapImageCapturePanelPresenter::HandleClickRegisterButton() {
    if (!_screenShot || _result.IsCompleted()) return;
    const Vector2Int size = _multiPlaySettings->PlayMapImageResolution;
    const std::shared_ptr<Texture2D> picture(
        new Texture2D(ScaleTexture(_screenShot->Pixels(), size.x, size.y), Mipmaps::Generate), Retirement());
    _panelExit->ExitAsync();
    _result.TrySetResult(picture);
}

Image PlayMapImageCapturePanelPresenter::CropTexture(const Image& source) {
    const int side = std::min(source.Width, source.Height);
    const int left = (source.Width - side) / 2, bottom = (source.Height - side) / 2;
    Image square(side, side);
    for (int y = 0; y < side; ++y) {
        for (int x = 0; x < side; ++x) square.At(x, y) = source.At(left + x, bottom + y);
    }
    return square;
}

Image PlayMapImageCapturePanelPresenter::ScaleTexture(const Image& source, int targetWidth, int targetHeight) {
    Image target(targetWidth, targetHeight);
    const auto mean = [&](int x, int y) {
        const int left = x * source.Width / targetWidth, bottom = y * source.Height / targetHeight;
        const int right = std::max(left + 1, (x + 1) * source.Width / targetWidth);
        const int top = std::max(bottom + 1, (y + 1) * source.Height / targetHeight);
        Color sum{0, 0, 0, 0};
        for (int row = bottom; row < top; ++row) {
            for (int column = left; column < right; ++column) sum = sum + Color(source.At(column, row));
        }
        return Color32(sum * (1.0f / static_cast<float>((right - left) * (top - bottom))));
    };
    for (int y = 0; y < targetHeight; ++y) {
        for (int x = 0; x < targetWidth; ++x) target.At(x, y) = mean(x, y);
    }
    return target;
}

void PlayMapImageCapturePanelPresenter::OnDestroy() {
    _result.TrySetCancelled();
    HideAreas(false);
}

void PlayMapImageCapturePanelPresenter::Describe(ComponentRecord<PlayMapImageCapturePanelPresenter>& record) {
    using Self = PlayMapImageCapturePanelPresenter;
    record.Fields<&Self::_screenShotImage, &Self::_fsmController>();
    record.Injects<&Self::_screenShots, &Self::_multiPlaySettings, &Self::_panelExit, &Self::_instances,
                   &Self::_scenes>();
    record.Operations<&Self::HandleClickTakeScreenShot, &Self::HandleClickExitConfirm,
                      &Self::HandleClickRegisterButton>();
}

namespace {
const RegisterComponent<PlayMapImageCapturePanelPresenter> registeredPlayMapImageCapturePanelPresenter;
}

}
