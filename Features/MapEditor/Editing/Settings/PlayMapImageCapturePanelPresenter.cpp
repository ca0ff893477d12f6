/*
 * Takes a square picture of the map and hands it to whoever waits for the result. The border and
 * the areas are hidden from the start, so that they stay out of the shot. A new shot replaces the
 * one before and is kept as cropped; registering scales it to the configured size and completes
 * the result. When the panel goes, a result still open is cancelled, and the marks come back
 * unless the scene itself is ending.
 */
#include "Features/MapEditor/Editing/Settings/PlayMapImageCapturePanelPresenter.h"

#include <algorithm>

#include "Base/Interface/WorldScreenShotService.h"
#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Injection/Container.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/Flow.h"
#include "Features/MapEditor/Editing/Areas/PlayMapBorder.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceCollection.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Panels/PanelExits.h"
#include "Game/Previews/Pictures/PictureSizes.h"

namespace Nimb::Game {

void PlayMapImageCapturePanelPresenter::OnStart() {
    // Must come before HideMarks, which does nothing while this handle is empty.
    _things = _instances;
    HideMarks(true);
    HandleClickExitConfirm();
}

void PlayMapImageCapturePanelPresenter::HideMarks(bool isHidden) const {
    if (!_things) return;
    _border->IsHidden = isHidden;
    const PlaySceneEdited& scene = *_scenes->CurrentScene().Get();
    for (const PlayMapInstanceEdited* instance : _things->Instances()) {
        const IPlayStockEdited* stock = scene.FindStock(instance->Instance->StockId);
        // Props stay visible, as they belong in the picture. An instance whose stock is not found
        // is left as it is.
        if (stock && stock->Type() == PlayStockType::Area) instance->Owner().SetActive(!isHidden);
    }
}

void PlayMapImageCapturePanelPresenter::HandleClickTakeScreenShot() {
    const Owned<Texture2D> whole = _screenShots->TakeScreenShotTexture2D();
    // This lets go of the shot before, which the image still shows, so the image has to get the
    // new texture right after.
    _screenShot = MakeOwned<Texture2D>(CropTexture(whole->Pixels()), Mipmaps::Generate);
    _screenShotImage->Texture = _screenShot.get();
    _fsmController->SetStateWithoutTransition(1);
}

void PlayMapImageCapturePanelPresenter::HandleClickExitConfirm() { _fsmController->SetStateWithoutTransition(0); }

void PlayMapImageCapturePanelPresenter::HandleClickRegisterButton() {
    // Nothing happens before the first shot, nor on a second click once the result is set.
    if (!_screenShot || _result.IsCompleted()) return;
    const Vector2Int size = _multiPlaySettings->PlayMapImageResolution;
    // Retirement() takes the place of a plain delete when the last owner lets go of the picture.
    const std::shared_ptr<Texture2D> picture(
        new Texture2D(ScaleTexture(_screenShot->Pixels(), size.x, size.y), Mipmaps::Generate), Retirement());
    _panelExit->ExitAsync();
    _result.TrySetResult(picture);
}

Image PlayMapImageCapturePanelPresenter::CropTexture(const Image& source) {
    // A shot of 1920 by 1080 gives a side of 1080, cut from (420, 0). When the difference is odd,
    // the division rounds down and the spare pixel is lost on the far side.
    const int side = std::min(source.Width, source.Height);
    return PictureSizes::Crop(source, {(source.Width - side) / 2, (source.Height - side) / 2}, {side, side});
}

Image PlayMapImageCapturePanelPresenter::ScaleTexture(const Image& source, int targetWidth, int targetHeight) {
    return PictureSizes::Scale(source, {targetWidth, targetHeight});
}

void PlayMapImageCapturePanelPresenter::OnDestroy() {
    // Changes nothing once a picture has been registered.
    _result.TrySetCancelled();
    // What the scene has made goes in any order when it ends.
    if (!Scenes::Active().GetContainer().GetLifetime()->IsOver()) HideMarks(false);
}

void PlayMapImageCapturePanelPresenter::Describe(ComponentRecord<PlayMapImageCapturePanelPresenter>& record) {
    using Self = PlayMapImageCapturePanelPresenter;
    record.Fields<&Self::_screenShotImage, &Self::_fsmController>();
    record.Injects<&Self::_screenShots, &Self::_multiPlaySettings, &Self::_panelExit, &Self::_instances, &Self::_scenes,
                   &Self::_border>();
    record.Operations<&Self::HandleClickTakeScreenShot, &Self::HandleClickExitConfirm,
                      &Self::HandleClickRegisterButton>();
}

namespace {
const RegisterComponent<PlayMapImageCapturePanelPresenter> registeredPlayMapImageCapturePanelPresenter;
}

}
