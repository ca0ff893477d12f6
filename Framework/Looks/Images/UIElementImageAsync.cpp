/*
 * Shows a sprite at once or when a task delivers it, with a placeholder meanwhile and a fallback
 * for null or failure. Each request raises a shared version number, and a finished task shows its
 * sprite only if the number is still the one it started with.
 */
#include "Framework/Looks/Images/UIElementImageAsync.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Log.h"

namespace Nimb::Framework {

namespace {

// Without a sprite, it would be a white spot.
void Show(UIImage& image, Sprite* sprite) {
    // Compares with the old sprite, so this must come before the assignment. Replacing one sprite
    // by another leaves the enabled state alone.
    if (!sprite || !image.Sprite) image.SetEnabled(sprite != nullptr);
    image.Sprite = sprite;
}

}

void UIElementImageAsync::OnAwake() {
    if (!_placeholder) _placeholder = _image->Sprite;
}

void UIElementImageAsync::SetSpriteImage(Sprite* sprite) { Show(*_image, sprite ? sprite : _fallbackSprite.Get()); }

void UIElementImageAsync::SetSprite(Sprite* sprite) {
    ++_version;
    SetSpriteImage(sprite);
}

Task<> UIElementImageAsync::SetSpriteAsync(Task<Sprite*> sprite, Placeholder placeholder) {
    const int version = ++_version;
    // A sprite that is already there skips the placeholder, which would only flicker.
    if (sprite.Status() != TaskStatus::Succeeded && placeholder == Placeholder::Shown) {
        Show(*_image, _placeholder.Get());
    }
    Sprite* loaded = nullptr;
    try {
        loaded = co_await sprite;
    } catch (...) {
        // The sprite stays null after a failure, which leads to the fallback below.
        Log::Exception(std::current_exception(), this);
    }
    // While the task ran, the component may have been destroyed or a newer request made.
    if (IsAlive() && version == _version) SetSpriteImage(loaded);
}

Task<> UIElementImageAsync::SetCataloguedSpriteAsync(std::string address, Placeholder placeholder) {
    // An empty address gives a finished task, so neither the catalogue nor the placeholder is
    // used.
    return SetSpriteAsync(address.empty() ? Task<Sprite*>::FromResult(_fallbackSprite.Get())
                                          : AssetCatalog::Instance().LoadAsync<Sprite>(std::move(address)),
                          placeholder);
}

void UIElementImageAsync::Describe(ComponentRecord<UIElementImageAsync>& record) {
    using Self = UIElementImageAsync;
    record.Fields<&Self::_image, &Self::_placeholder, &Self::_fallbackSprite>();
}

namespace {
const RegisterComponent<UIElementImageAsync> registeredUIElementImageAsync;
}

}
