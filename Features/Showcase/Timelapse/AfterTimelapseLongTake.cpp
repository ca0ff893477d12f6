/*
 * Fills the closing card of a film and copies it into the film's texture as a single still. Setup
 * has to come before PlayAsync, which shows the card for a frame, takes its picture, hides it
 * again and lets the picture stand.
 */
#include "Features/Showcase/Timelapse/AfterTimelapseLongTake.h"

#include "Base/Types/Constants.h"
#include "Engine/Core/Format.h"
#include "Engine/Rendering/Graphics.h"
#include "Engine/Rendering/RenderTexture.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/Sharing/QRCodeImage.h"
#include "Game/Hud/Profiles/UIMypoProfileImageWithNamePresenter.h"
#include "Game/Previews/Pictures/CameraPictures.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<AfterTimelapseLongTake> registeredAfterTimelapseLongTake;
}

void AfterTimelapseLongTake::Setup(const UserInfoRecord& user, const std::string& link) {
    _user->LoadContents(user);
    _nameTag->Text = FormatText(Const::Text::SerialTagFormat, user.User.SerialTag.GetValue());
    _qrCode->SetQRCode(link);
}

Task<> AfterTimelapseLongTake::PlayAsync(RenderTexture& film) {
    constexpr double seconds = 3;
    const Handle target(&film);
    Owner().SetActive(true);
    // Now it has its place on the screen.
    co_await IfAlive(*this, NextFrame());
    {
        // Owned by this block, so the captured texture is freed right after the copy and not kept
        // through the wait below.
        const Owned<Texture2D> card = _camera->Capture(2);
        Graphics::Blit(card.get(), target.Get());
    }
    Owner().SetActive(false);
    // The card is hidden by now; these three seconds are its still picture.
    co_await IfAlive(*this, Delay(seconds));
}

void AfterTimelapseLongTake::Describe(ComponentRecord<AfterTimelapseLongTake>& record) {
    using Self = AfterTimelapseLongTake;
    record.Fields<&Self::_camera, &Self::_user, &Self::_nameTag, &Self::_qrCode>();
}

}
