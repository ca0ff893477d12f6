/*
 * Loads a village picture through the repo and shows it, keeping hold of it while it is on
 * display. Every new request passes through Begin, which raises a token; an answer that returns
 * with an older token is dropped. The remembered key and address decide whether a further request
 * has to load at all, and a replaced picture is loaded again through the repo's event.
 */
#include "Features/Showcase/Pictures/UIRepresentativeImage.h"

#include "Engine/Objects/RectTransform.h"
#include "Engine/Tasks/IfAlive.h"
#include "Engine/Tweens/Tween.h"
#include "Features/Showcase/Pictures/RepresentativeImageRepo.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIRepresentativeImage> registeredUIRepresentativeImage;

void FadeIn(RawImage& image) {
    constexpr float seconds = 0.2f;
    // An older fade would go on writing the same alpha beside the new one.
    Tweens::Kill(image);
    image.Color.a = 0;
    const Handle shown(&image);
    TweenValue<float>([shown] { return shown->Color.a; }, [shown](float alpha) { shown->Color.a = alpha; }, 1, seconds)
        .SetTarget(image)
        .SetUnscaled();
}

}

void UIRepresentativeImage::OnAwake() {
    // A picture may have been requested before this runs, and must not be blanked.
    if (!_loadedRepresentativeImageKey) SetTextureAndSize(nullptr);
    if (!_representativeImageRepo) return;
    _replacements = _representativeImageRepo->OnReplace.Subscribe([this](const RepresentativeImageKey& key) {
        // Goes past LoadContents, which would do nothing for the same key without an address.
        if (_loadedRepresentativeImageKey == key) SetImageAsync(key, {});
    });
}

void UIRepresentativeImage::OnDestroy() { _replacements.Dispose(); }

void UIRepresentativeImage::Load(const RepresentativeImageKey& key, const std::string& url) {
    url.empty() ? LoadContentsAsNotExists(key) : LoadContents(key, url);
}

void UIRepresentativeImage::LoadContents(const RepresentativeImageKey& key, std::string url) {
    // An empty address counts as unchanged, so that only a different key or a different, known
    // address loads again.
    const bool isNew = !url.empty() && url != _loadedUrl;
    if (isNew || _loadedRepresentativeImageKey != key) SetImageAsync(key, std::move(url));
}

void UIRepresentativeImage::LoadContentsAsNotExists(const RepresentativeImageKey& key) { Show(key, nullptr); }

void UIRepresentativeImage::Show(const RepresentativeImageKey& key, Texture* image) {
    Begin(key);
    SetTextureAndSize(image);
    // Let go only after the image has stopped pointing to it. The picture passed in is not held
    // here.
    _held.reset();
}

// Whatever is on its way comes too late from now on.
void UIRepresentativeImage::Begin(const RepresentativeImageKey& key, std::string url) {
    ++_token;
    _loadedRepresentativeImageKey = key;
    _loadedUrl = std::move(url);
    ShowLoading(false);
}

Task<> UIRepresentativeImage::SetImageAsync(RepresentativeImageKey key, std::string url) {
    Begin(key, url);
    if (!_representativeImageRepo) co_return;
    const int token = _token;
    const auto loading = _representativeImageRepo->GetImageAsync(std::move(key), std::move(url));
    // A picture that is at hand replaces the old one directly; only one that has to be waited for
    // blanks the place, shows the indicator and fades in.
    const bool comesLater = !loading.IsCompleted();
    if (comesLater) {
        SetTextureAndSize(nullptr);
        ShowLoading(true);
    }
    std::shared_ptr<Texture2D> picture = co_await IfAlive(*this, loading);
    // If a second request comes while the first waits with token 1, the token is 2 by now, and the
    // first must not touch the view.
    if (token != _token) co_return;
    ShowLoading(false);
    SetTextureAndSize(picture.get());
    if (comesLater && picture && _image) FadeIn(*_image);
    _held = std::move(picture);
    // So that the next time tries again.
    if (!_held) _loadedRepresentativeImageKey.reset();
}

void UIRepresentativeImage::SetTextureAndSize(Texture* texture) {
    if (!_image) return;
    _image->Texture = texture;
    _image->Color.a = texture ? 1 : 0;
    if (!texture) return;
    RectTransform& place = _image->Rectangle();
    const float height = place.Size().y;
    // The height stays and the width follows the texture: at a height of 200, a picture of 1200 by
    // 800 becomes 300 wide.
    place.SetSize({height * static_cast<float>(texture->Width()) / static_cast<float>(texture->Height()), height});
}

void UIRepresentativeImage::ShowLoading(bool isLoading) const {
    if (_loadingIndicator) _loadingIndicator->SetActive(isLoading);
}

void UIRepresentativeImage::Describe(ComponentRecord<UIRepresentativeImage>& record) {
    using Self = UIRepresentativeImage;
    record.Fields<&Self::_image, &Self::_loadingIndicator>();
    record.Injects<&Self::_representativeImageRepo>();
}

}
