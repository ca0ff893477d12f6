/*
 * Shows a freshly taken picture against the ones the player already has and sends it off for the
 * slot he picks. LoadContents hands the old pictures to the list in _base, whose CurrentSlot is
 * read when registering begins. OnUpdate watches the compare button and fades the new picture in
 * or out over the list. A completed registration fills _result, which WaitForResult hands out, and
 * then the popup closes itself.
 */
#include "Features/Showcase/Pictures/UIRepresentativeImageRegisterPopupPresenter.h"

#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/Tween.h"
#include "Features/Showcase/Pictures/RepresentativeImageFlowServant.h"
#include "Framework/Screens/Popups/PopupExits.h"
#include "Framework/Sound/SoundEventNames.h"
#include "Framework/Sound/SoundPlayer.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIRepresentativeImageRegisterPopupPresenter>
    registeredUIRepresentativeImageRegisterPopupPresenter;
}

void UIRepresentativeImageRegisterPopupPresenter::LoadContents(RepresentativeImageSlotType showSlotType,
                                                               std::shared_ptr<Texture2D> newImageTexture) {
    _newImageTexture = std::move(newImageTexture);
    // The image gets a bare pointer, so _newImageTexture has to hold the texture for as long as it
    // is shown.
    _newImage->Texture = _newImageTexture.get();
    _newImage->Owner().SetActive(false);
    _base->LoadContents(showSlotType, _servant->BuildGetMyImageTasks());
}

void UIRepresentativeImageRegisterPopupPresenter::OnUpdate() {
    const bool isHeld = _compareButton && _compareButton->IsPressed();
    // Acts on a change alone; otherwise the fade and its sound would start anew on every frame of
    // a long press.
    if (isHeld != _isComparing) SetActiveNewImageWithTween(isHeld);
}

void UIRepresentativeImageRegisterPopupPresenter::SetActiveNewImageWithTween(bool isShown) {
    constexpr float seconds = 0.3f;
    _isComparing = isShown;
    _soundPlayer->PlayOneShot(isShown ? SoundEventNames::RepresentativeImageComparePressdown
                                      : SoundEventNames::RepresentativeImageComparePressup);
    RawImage& image = *_newImage;
    // A fade that is still running must go first, or its OnComplete could hide the picture in the
    // middle of a new press.
    Tweens::Kill(image);
    // The object has to be active for both directions, as a fade-out is also seen; OnComplete
    // switches it off after that one.
    image.Owner().SetActive(true);
    image.Color.a = isShown ? 0.0f : 1.0f;
    TweenValue<float>([&image] { return image.Color.a; }, [&image](float alpha) { image.Color.a = alpha; },
                      isShown ? 1.0f : 0.0f, seconds)
        .SetTarget(image)
        .OnComplete([&image, isShown] { image.Owner().SetActive(isShown); });
}

void UIRepresentativeImageRegisterPopupPresenter::HandleClickRegisterImage() {
    _registering.Run([this] { return RegisterAsync(); });
}

Task<> UIRepresentativeImageRegisterPopupPresenter::RegisterAsync() {
    const auto result = co_await IfAlive(*this, _servant->RegisterImageAsync(_base->CurrentSlot, _newImageTexture));
    // After a failure he may try again.
    if (result.ResultType != TakeRepresentativeResult::Type::Completed) co_return;
    // The answer is set before the exit, because OnDestroy offers an empty one and must come too
    // late.
    _result.TrySetResult(result);
    co_await _popupExit->ExitAsync();
}

void UIRepresentativeImageRegisterPopupPresenter::Describe(
    ComponentRecord<UIRepresentativeImageRegisterPopupPresenter>& record) {
    using Self = UIRepresentativeImageRegisterPopupPresenter;
    record.Fields<&Self::_newImage, &Self::_compareButton, &Self::_base>();
    record.Injects<&Self::_popupExit, &Self::_servant, &Self::_soundPlayer>();
    record.Operations<&Self::HandleClickRegisterImage>();
}

}
