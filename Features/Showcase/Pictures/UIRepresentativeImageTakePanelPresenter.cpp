/*
 * Lets the player photograph the view, look at the shot and either retake it or register it. The
 * state controller switches between 0, looking for a view, and 1, looking at the shot in
 * _screenShot. Registering goes straight to the slot given by SetTargetSlot, or through a popup
 * where the slot is chosen afterwards. Both ways end in _result, which closing or destroying the
 * panel fills with an empty answer if nothing else has.
 */
#include "Features/Showcase/Pictures/UIRepresentativeImageTakePanelPresenter.h"

#include <algorithm>

#include "Base/Interface/WorldScreenShotService.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/Tween.h"
#include "Features/Showcase/Pictures/RepresentativeImageFlowServant.h"
#include "Features/Showcase/Pictures/UIRepresentativeImageRegisterPopupPresenter.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Screens/Popups/PopupOpener.h"
#include "Framework/Sound/SoundPlayer.h"
#include "Game/Flows/PopupViews.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIRepresentativeImageTakePanelPresenter> registeredUIRepresentativeImageTakePanelPresenter;
}

void UIRepresentativeImageTakePanelPresenter::SetTargetSlot(RepresentativeImageSlotType slot, ChooseSlot choose) {
    _targetSlotType = slot;
    _chooseSlot = choose;
}

// Begins in state 0, the same one that discarding a shot leads back to.
void UIRepresentativeImageTakePanelPresenter::OnStart() { HandleClickExitConfirm(); }

// Around what the picture will show, on any screen.
void UIRepresentativeImageTakePanelPresenter::OnUpdate() {
    if (!_frame) return;
    const Vector2 screen = _frame->Parent()->Owner().GetRectTransform().Size();
    const Vector2Int pixels = _servant->Resolution();
    const Vector2 picture{static_cast<float>(pixels.x), static_cast<float>(pixels.y)};
    // The smaller ratio keeps the whole picture on the screen with its proportions. A screen of
    // 2000 by 1000 and a picture of 800 by 800 give 2.5 and 1.25, so the frame becomes 1000 by
    // 1000.
    _frame->SetSize(picture * std::min(screen.x / picture.x, screen.y / picture.y));
}

void UIRepresentativeImageTakePanelPresenter::HandleClickTakeScreenShot() {
    // While a registration runs the shot must stay as it is, since RegisterAsync still reads
    // _screenShot after waiting for the popup to open.
    if (_registering.IsRunning()) return;
    _screenShot = _servant->ResizeTexture(*_screenShotService->TakeScreenShotTexture2D());
    _screenShotImage->Texture = _screenShot.get();
    _fsmController->SetStateWithoutTransition(1);
    _soundPlayer->PlayOneShot("event:/se/shooting_mode/shutter");
    Flash();
}

void UIRepresentativeImageTakePanelPresenter::Flash() const {
    constexpr float seconds = 0.4f;
    if (!_flash) return;
    // An older fade would go on lowering the alpha that is set next, so a quick second shot would
    // flash weakly.
    Tweens::Kill(*_flash);
    _flash->Color.a = 1;
    TweenValue<float>([flash = _flash] { return flash->Color.a; },
                      [flash = _flash](float alpha) { flash->Color.a = alpha; }, 0, seconds)
        .SetTarget(*_flash);
}

void UIRepresentativeImageTakePanelPresenter::HandleClickExitConfirm() {
    if (!_registering.IsRunning()) _fsmController->SetStateWithoutTransition(0);
}

void UIRepresentativeImageTakePanelPresenter::HandleClickRegisterButton() {
    // Needs a shot, and a result that is still open: once it has been answered, another
    // registration would have nobody to tell.
    if (_screenShot && !_result.IsCompleted()) _registering.Run([this] { return RegisterAsync(); });
}

Task<> UIRepresentativeImageTakePanelPresenter::RegisterAsync() {
    if (_chooseSlot == ChooseSlot::Now) {
        const auto result = co_await IfAlive(*this, _servant->RegisterImageAsync(_targetSlotType, _screenShot));
        // After a failure he may try again.
        if (result.ResultType == TakeRepresentativeResult::Type::Completed) _result.TrySetResult(result);
        // After a failure _result stays open, which keeps HandleClickRegisterButton usable with
        // the same shot.
        co_return;
    }
    auto* popup = co_await IfAlive(*this, PopupViews::OpenAsync<UIRepresentativeImageRegisterPopupPresenter>(
                                              *_popupOpener, "UIRepresentativeImageRegisterPopup"));
    // Here _targetSlotType is just the page the popup begins with; the slot that counts is the one
    // it shows when the player registers.
    popup->LoadContents(_targetSlotType, _screenShot);
    // The popup registers the picture itself, so its answer is passed on as it is, an empty one
    // included.
    _result.TrySetResult(co_await IfAlive(*this, popup->WaitForResult()));
}

void UIRepresentativeImageTakePanelPresenter::HandleClickClose() { _result.TrySetResult(TakeRepresentativeResult()); }
void UIRepresentativeImageTakePanelPresenter::OnDestroy() { HandleClickClose(); }

void UIRepresentativeImageTakePanelPresenter::Describe(
    ComponentRecord<UIRepresentativeImageTakePanelPresenter>& record) {
    using Self = UIRepresentativeImageTakePanelPresenter;
    record.Fields<&Self::_screenShotImage, &Self::_flash, &Self::_frame, &Self::_fsmController>();
    record.Injects<&Self::_screenShotService, &Self::_popupOpener, &Self::_servant, &Self::_soundPlayer>();
    record.Operations<&Self::HandleClickTakeScreenShot, &Self::HandleClickExitConfirm, &Self::HandleClickRegisterButton,
                      &Self::HandleClickClose>();
}

}
